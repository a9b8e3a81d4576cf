// The fire between the slots of a merge: their contents fly in and melt.
//   light->melt(item, {this, &Page::showResult});      // showResult is called when all have melted
#pragma once
#include "core/panels/Moves.h"
#include "items/equipment/EquipSlot.h"

class MergeLight : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> bigLight{this, "bigLight", Hidden};
    void melt(const Fields<MergyEqipItem>& slots, Handler<> done);
};
