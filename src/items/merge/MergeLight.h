// The fire in the middle of the slots: what lies in them flies in and melts, and then the result comes.
//   light->melt(item, {this, &Page::showResult});
#pragma once
#include "core/panels/Moves.h"
#include "items/equipment/EquipSlot.h"

class MergeLight : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> bigLight{this, "bigLight", Hidden};
    void melt(const Fields<MergyEqipItem>& slots, Handler<> done);
};
