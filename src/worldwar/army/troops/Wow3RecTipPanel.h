// Asks for confirmation before soldiers are dismissed, and shows the refund: when a hero leaves the army with more
// soldiers than may stay, or when a conscription is cancelled.
//   tipPanel->show(entry, entry.num - 200, Wow3RecTipPanel::Leaves, {this, [=, this] { move(place, 0); }});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "worldwar/army/WorldWarArmyData.h"

class Wow3RecTipPanel : public BaseBehaviour {
public:
    enum Type { Cancels = 1, Leaves = 2 };
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"}, labelTxt1{this, "labelTxt1"};
    Field<Sprite> woodSp{this, "woodSp"}, foodSp{this, "foodSp"}, ironSp{this, "ironSp"};
    Field<Label> woodTxt{this, "woodTxt"}, foodTxt{this, "foodTxt"}, ironTxt{this, "ironTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    void show(const WorldWarArmyData::Soldiers& entry, int soldiers, Type type, Handler<> action);
    void onCreate() override;

private:
    Handler<> action_;
};
