// The tutorial: chains of steps, each pointing at a button that its panel has named. It is silent as yet.
#pragma once
#include "core/panels/BaseBehaviour.h"

class GuideManager : public BaseBehaviour {
public:
    enum Dir { UP, DOWN, LEFT, RIGHT }; // of the arrow, seen from the button
    bool isGuide = false;               // a chain runs

    void bind(const Ref<Button>&, const std::vector<int>& /*steps*/, Vec2 /*offset*/ = {}, Dir = UP,
        bool /*noClick*/ = false) {}
    void unbind(const Ref<Button>&, int /*step*/ = 0) {}
    void bindFinish(int /*step*/, Handler<> /*action*/) {} // whenever that step ends
    void checkShow(std::string_view /*trigger*/) {}        // "level:12", "quest:101", "fight:3", "main:3:1"
    void showGuide(int /*step*/) {}
    void checkNext() {} // a panel says that its step is done
    void checkGuide() {}
    void onUpdate() override { checkGuide(); }
};
