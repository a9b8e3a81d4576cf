// What the player's land brings: the stores with what comes in an hour, then the orbs, the people and the prestige. A
// tap turns the page.
//   Field<WorldIncome> income{this, "resList"};
//   income->show(); // of Data->of<WorldWarEconomyData>().upres; nothing changes while the server hasn't told it
#pragma once
#include "core/panels/BaseBehaviour.h"

// What the player has of a resource, its room, and what comes in an hour. The ground shows how full the store is.
class WorldStore : public BaseBehaviour {
public:
    Field<Sprite> stock{this, "stock"}, iconSp{this, "iconSp"};
    Field<Label> heldTxt{this, "heldTxt"}, gainTxt{this, "gainTxt"};
    void show(int64_t held, int64_t room);
    void showGain(int64_t each);
};

class WorldIncome : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Node> res1{this, "res1"}, res2{this, "res2", Hidden};
    Fields<WorldStore> basic{this, "res1/store#", 4}; // wood, food, iron, rock
    Fields<WorldStore> orbs{this, "res2/store#", 3};  // water, fire, wood
    Field<Label> popularTxt1{this, "res2/popularTxt1"}, popularTxt2{this, "res2/popularTxt2"};
    void show();
    void turn(bool second);
    void onCreate() override;
};
