// A background in three layers, with pictures for the current place of the adventure. Fights no longer use it: their
// background is a single picture.
#pragma once
#include "core/panels/BaseBehaviour.h"

class BattleBG : public BaseBehaviour {
public:
    Field<Node> backGound{this, "backGound"}; // the layers
    std::string mapName, nameFarfar, nameFar, nameMiddle;
    void show(Handler<> callback = {}); // slides in; callback: called at the end
    void onEnable() override;
};
