// Short animations that panels and fights share.
#pragma once
#include "engine/tree/Motion.h"
#include "engine/widgets/Widgets.h"

struct MovieUtils {
    template <class T> static T& getComponent(Node& object) { return object.need<T>(); }

    // Calls back after delayTime seconds. The waiting replaces a fading of the object, which is fully visible when the
    // call comes.
    static void delayCall(Node& object, float delayTime, Handler<> callback);
    static void addCallback(Tween& tween, Handler<> callback) { tween.only(std::move(callback)); }
    static void setObjectAlpha(Node& object, float alpha); // of the object, or of the first thing in it that draws

    // Makes something tremble as if it was struck, less and less, until it rests in its place. It can be moved
    // meanwhile.
    //   MovieUtils::shake(*bowl, 5);            // at first 5 units to the side
    //   MovieUtils::shake(*field, 15, .3f);     // for .3 seconds
    static void shake(Node& part, float far, float seconds = .4f);
    // The same for something that hangs: it swings to and fro.
    static void swing(Node& part, float degrees = 9, float seconds = 2.3f);
    static void LookAt(Node& from, Vec2 target);                                // target: a place on the canvas
    static void sortY(const std::vector<Ref<Sprite>>& sortList, int initDepth); // lower sprites come in front
};
