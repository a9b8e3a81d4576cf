// A bar that slides in from the left, slightly too far, and back.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class Wow3WorkanimationPanel : public BaseBehaviour {
public:
    Field<Sprite> itembar1{this, "itembar1"};
    Field<Moves> moves{this, ""};
    void onCreate() override {
        moves->play({{itembar1, Motion::Place, Vec2{-926, 0}, Vec2{-28, 0}, .2f}})
            .then({{itembar1, Motion::Place, Vec2{-28, 0}, Vec2{0, 0}, .3f}});
    }
};
