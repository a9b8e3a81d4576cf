// A place in the group photograph: a friend stands there, or a gap in the shape of the missing friend.
//   place->show("keke", {0, -128}, 268, PhotoPlace::Missing);   // position of the feet, and height
//   place->come();                                              // the friend jumps into the picture
#pragma once
#include "core/panels/BaseBehaviour.h"

class PhotoPlace : public BaseBehaviour {
public:
    enum State { Missing, Ready, Here }; // Ready: the task is done, but not claimed yet
    Field<Sprite> shadow{this, "shadow", Hidden};
    Fields<Animation> edge{this, "edge#", 8}; // outline of the gap
    Field<Animation> model{this, "model"};
    Field<Label> whoTxt{this, "whoTxt"};
    Color behind{62, 50, 122}; // colour of the gap
    void show(const std::string& who, Vec2 feet, float high, State state);
    void come();
    void cheer() { model->play("cheer"); }
    State state() const { return state_; }

private:
    State state_ = Missing;
};
