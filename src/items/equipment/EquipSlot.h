// A slot for a piece of equipment or a card: shows the item and its enhancement, or a hint of what belongs there.
//   Fields<MergyEqipItem> slot{this, "slot#", 6};
//   slot[0].hint("mainhandCase"), slot[0].show(item), slot[0].itself->onClick = …
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/TipsManager.h"
#include "data/ItemInfo.h"
#include "pieces/forward.h"

class MergyEqipItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> place{this, "place"};
    Field<ItemBox> box{this, "box", Hidden};
    Field<Label> starTxt{this, "starTxt", Hidden};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
    void hint(const std::string& sprite) { place->set(sprite); }
    void show(const ItemPtr& item); // null: the slot is empty
    void land();                    // an animation: the item has just arrived
    void onCreate() override { itself->sound = "clickStone"; }
};
