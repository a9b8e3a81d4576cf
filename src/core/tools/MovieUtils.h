// Short animations that panels and fights share.
#pragma once
#include "engine/tree/Motion.h"
#include "engine/widgets/Widgets.h"

struct MovieUtils {
    template <class T> static T& getComponent(Node& object) { return object.need<T>(); }

    // Waits on the object's own fading: whatever it was doing, it ends visible when the call runs.
    static void delayCall(Node& object, float delayTime, Handler<> callback);
    static void addCallback(Tween& tween, Handler<> callback) { tween.only(std::move(callback)); }
    static void setObjectAlpha(Node& object, float alpha); // or of the first thing in it that draws

    // Knocks it aside count + 1 times. With backInit each knock starts from the given place, where it also comes to
    // rest.
    static void shake(Node& object, int count, float init_x, float init_y, int gap, float duration, bool backInit,
        Handler<> shakeBack = {});
    static void LookAt(Node& from, Vec2 target);                                // a place on the canvas
    static void sortY(const std::vector<Ref<Sprite>>& sortList, int initDepth); // what stands lower is drawn later
};
