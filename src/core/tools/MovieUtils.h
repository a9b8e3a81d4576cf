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

    // What was struck trembles, less and less, and rests where it stood. Whoever moves it meanwhile need not know.
    //   MovieUtils::shake(*bowl, 5);            so far aside at first
    //   MovieUtils::shake(*field, 15, .3f);     in so many seconds
    static void shake(Node& part, float far, float seconds = .4f);
    // The same for what hangs: it swings to and fro.
    static void swing(Node& part, float degrees = 9, float seconds = 2.3f);
    static void LookAt(Node& from, Vec2 target);                                // a place on the canvas
    static void sortY(const std::vector<Ref<Sprite>>& sortList, int initDepth); // what stands lower is drawn later
};
