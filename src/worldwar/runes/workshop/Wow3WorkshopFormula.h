// The recipes of the workshop for three kinds of jewels, with their prices. The window opens for an empty place.
#pragma once
#include "core/lists/Tabs.h"
#include "core/models/BaseData.h"
#include "core/session/GameSocket.h"
#include "worldwar/map/WorldIncome.h"

class ItemBox;
struct ItemInfo;

// One kind of jewel: the needed and the present number.
class RuneNeed : public BaseBehaviour {
public:
    Field<ItemBox> box{this, "box"};
    Field<Label> countTxt{this, "countTxt"};
    void show(const ItemInfo& need);
};

class Wow3WorkshopFormula : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> btnClose{this, "btnClose"};
    Tabs btn{this, "btn#", {"", "", ""}}; // the third recipe is still unknown
    Field<Label> recTitle{this, "recTitle"}, recipeDes{this, "recipeDes"}, timeTxt{this, "timeTxt"};
    Fields<RuneNeed> need{this, "need#", 3};
    Field<Button> btnMake{this, "btnMake"};
    Handler<const Message&> onMade;
    void show(int slot);
    void onCreate() override;
    void onDisable() override;

private:
    void showRecipe();
    void make();
    int type() const { return btn.chosen() + 1; }
    int slot_ = 0;
    void onStock(const int&) { showRecipe(); }
    Bindings bindings_{this, [this](auto& bind) { bindStores(bind, {this, &Wow3WorkshopFormula::onStock}); }};
};
