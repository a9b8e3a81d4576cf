#include "adventure/older/BoxTip.h"
#include "adventure/AdventureData.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/records/Menus.h"
#include <algorithm>

void BoxTip::onCreate() {
    hero->set("helmet");
    equip->set("armour");
    exp->set("exp_star");
}

void BoxTip::show() {
    auto* now = Data->of<AdventureData>().nowMain;
    auto kinds = StringUtil::Split(now ? now->box_des : "", ',');
    tipBtn->setActive(now && !now->box_des.empty());
    for (auto& [icon, kind] : {std::pair(&hero, "hero"), {&equip, "equip"}, {&exp, "exp"}})
        (*icon)->setActive(std::ranges::find(kinds, kind) != kinds.end());
}
