#include "adventure/older/SelectFoodPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"

void FoodScrollItem::onCreate() {
    eatBtn->onClick = {this, [this] { Socket->Ask(CMD.RoleExplore_eat, {{"id", food_}}); }};
}

void FoodScrollItem::show(const ItemInfo& food) {
    food_ = food.sysid;
    const int64_t held = Data->bag->getItemCount(food_);
    eatBtn->setActive(held > 0);
    buyBtn->setActive(held < 1);
    box->show(food, ItemBox::NoNumber);
    nameTxt->set(food.title() + " X " + std::to_string(held));
    scoreTxt->set(tr("FoodScrollItem.scoreTxt", food.baseInfo ? food.baseInfo->effect_base : 0));
    descTxt->set(food.baseInfo ? food.baseInfo->desc : "");
}

void SelectFoodPanel::onCreate() {
    returnBtn->onClick = {this, [this] {
                              setActive(false);
                              main->showIndexPanel();
                          }};
    tabBtn.onChange = {this, &SelectFoodPanel::show};
}

void SelectFoodPanel::show(int tab) {
    std::vector<ItemInfo> foods;
    for (auto& id : StringUtil::Split(Cache->setting(tab == 0 ? "food_big" : "food_small"), ','))
        foods.push_back(ItemInfo::createItemInfoByBaseId(id, 1));
    scroll->fill(foods);
}
