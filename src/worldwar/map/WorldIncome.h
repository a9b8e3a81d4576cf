// The income of the player's land: the first page has the stores with their hourly income, the second one orbs, people
// and prestige. A tap turns the page.
//   Field<WorldIncome> income{this, "resList"};
//   income->show(); // shows Data->of<WorldWarEconomyData>().upres, if the server has told it
#pragma once
#include "core/models/BaseData.h"

// One resource: its amount and hourly income. The background shows how full the store is.
class WorldStore : public BaseBehaviour {
public:
    Field<Sprite> stock{this, "stock"}, iconSp{this, "iconSp"};
    Field<Label> heldTxt{this, "heldTxt"}, gainTxt{this, "gainTxt"};
    void show(int64_t held, int64_t room);
    void showGain(int64_t each); // 0: none
};

// Calls it whenever the player has more or less of one of the seven resources, for windows that show a price:
//   Bindings bindings{this, [this](auto& bind) { bindStores(bind, {this, [this](const int&) { showCost(); }}); }};
void bindStores(Bindings& bind, const Handler<const int&>& changed, FirstCall first = OnChange);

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
