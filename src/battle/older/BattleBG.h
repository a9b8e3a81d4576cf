// A ground in layers: the names of what lies farthest, far and in the middle at the present site of the adventure.
// No fight has one now: their ground is a single picture.
#pragma once
#include "core/panels/BaseBehaviour.h"

class BattleBG : public BaseBehaviour {
public:
    Field<Node> backGound{this, "backGound"}; // the layers
    std::string mapName, nameFarfar, nameFar, nameMiddle;
    void show(Handler<> callback = {}); // slides in
    void onEnable() override;
};
