// The town: the face of the game, with a door to every feature.
#pragma once
#include "core/BaseBehaviour.h"

class IndexPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, nameTxt{this, "nameTxt"};
    void openLevelMenu(int /*level*/) {} // unlocks the features of that level
    void onEnable() override;
};
