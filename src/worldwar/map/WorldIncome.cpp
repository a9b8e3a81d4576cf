#include "worldwar/map/WorldIncome.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "worldwar/economy/WorldWarEconomyData.h"

static constexpr const char *basicKeys[] = {"wood", "food", "iron", "rock"},
                            *orbKeys[] = {"mizunotama", "hinotama", "kinotama"};

void bindStores(Bindings& bind, const Handler<const int&>& changed, FirstCall first) {
    auto& role = *Services::Data->role;
    for (auto* stock :
        {&role.wood, &role.food, &role.iron, &role.rock, &role.hinotama, &role.mizunotama, &role.kinotama})
        bind(*stock, changed, first);
}

void WorldStore::show(int64_t held, int64_t room) {
    const bool over = held > room;
    heldTxt->set(std::string(over ? "[FF8C80]" : "[8CF08C]") + StringUtil::formatCount(held) + "[-]/" +
                 StringUtil::formatCount(room));
    constexpr int64_t steps = 5; // each step has its own picture
    const int64_t full = room > 0 ? std::clamp<int64_t>(held * 100 / room / steps * steps, 0, 100) : 0;
    stock->set("worldStock" + std::to_string(over ? 101 : full));
}

void WorldStore::showGain(int64_t each) { gainTxt->set(each ? "+" + StringUtil::formatCount(each) + "/h" : ""); }

void WorldIncome::onCreate() {
    for (size_t i = 0; i < basic.size(); ++i)
        basic[i].iconSp->set(basicKeys[i]);
    for (size_t i = 0; i < orbs.size(); ++i)
        orbs[i].iconSp->set(orbKeys[i]);
    itself->onClick = {this, [this] { turn(!res2->active()); }};
}

void WorldIncome::turn(bool second) {
    res1->setActive(!second);
    res2->setActive(second);
}

void WorldIncome::show() {
    auto& income = Data->of<WorldWarEconomyData>().upres;
    if (!income) return;
    auto& role = *Data->role;
    const int64_t held[] = {role.wood, role.food, role.iron, role.rock},
                  orb[] = {role.mizunotama, role.hinotama, role.kinotama};
    for (size_t i = 0; i < basic.size(); ++i)
        basic[i].show(held[i], income->res_max);
    for (size_t i = 0; i < orbs.size(); ++i)
        orbs[i].show(orb[i], income->rune_max);
    std::map<std::string, int64_t> gains; // what has no income any more is told no longer
    for (auto& item : ResInfo::str2itemList(income->res))
        gains[item.sysid] = item.num;
    for (size_t i = 0; i < basic.size(); ++i)
        basic[i].showGain(gains[basicKeys[i]]);
    for (size_t i = 0; i < orbs.size(); ++i)
        orbs[i].showGain(gains[orbKeys[i]]);
    popularTxt1->set(tr("WorldWarPanel.popular", income->num, income->max));
    popularTxt2->set(tr("WorldWarPanel.prestige", income->prestige, income->prestige_max));
}
