// A place in the group photograph: somebody stands there, or is missing and leaves a gap in their own shape.
//   place->show("keke", {0, -128}, 268, PhotoPlace::Missing);   // feet, and how tall
//   place->come();                                              // leaps into the picture
#pragma once
#include "core/panels/BaseBehaviour.h"

class PhotoPlace : public BaseBehaviour {
public:
    enum State { Missing, Ready, Here }; // Ready: has come and waits for the player
    Field<Sprite> shadow{this, "shadow", Hidden};
    Fields<Animation> edge{this, "edge#", 8}; // of the gap
    Field<Animation> model{this, "model"};
    Field<Label> whoTxt{this, "whoTxt"};
    Color behind{62, 50, 122}; // what shimmers through a gap
    void show(const std::string& who, Vec2 feet, float high, State state);
    void come();
    void cheer() { model->play("cheer"); }
    State state() const { return state_; }

private:
    State state_ = Missing;
};
