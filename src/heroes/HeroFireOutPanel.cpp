#include "heroes/HeroFireOutPanel.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "dungeons/collection/CollectBattleItem.h"
#include "heroes/HeroData.h"
#include "heroes/growth/GrowthTables.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include <algorithm>

void HeroFireOutPanel::onCreate() { okBtn->onClick = {this, &HeroFireOutPanel::sell}; }

void HeroFireOutPanel::show(const HeroInfo& who) {
    auto told = [this, who](const Message& msg) {
        if (!node().parent()->live()) return; // the player has left the page
        open(who, msg.data()["res"].text());
    };
    Socket->AskNewest(CMD.RoleHero_getSellRes, {{"pid", who.pid}}, {this, told});
}

static int turnOf(const ItemInfo& item) { // position in the list: hero cards, coins, stones, other things, food
    auto* row = item.baseInfo;
    if (item.sysid == "coin") return 1;
    if (!row || row->type == ItemInfo::TypeHero) return 0;
    return row->kind == ItemInfo::KindStone ? 2 : row->kind == ItemInfo::KindFood ? 4 : 3;
}

static std::string combosOf(const HeroInfo& who) { // names of those that work, and end without this hero
    std::vector<std::string> names;
    for (auto& combo : Services::Cache->CombineSkillInfoList)
        if (std::ranges::count(StringUtil::Split(combo.hero_list, ','), std::to_string(who.sysid)) &&
            CollectBattleItem::count(combo).owned == combo.req_num)
            names.push_back(HeroConstants::getHeroName(combo.name, combo.appraise));
    return StringUtil::join(names, "、");
}

static bool lowersBonus(const HeroInfo& who) { // it takes a number of heroes of a level
    auto* bonus = Services::Cache->of<GrowthTables>().HeroLevelBonusList[who.level_bonus];
    if (!bonus || who.level < bonus->level_req) return false;
    auto grown = [bonus](auto& one) { return one->level >= bonus->level_req; };
    return std::ranges::count_if(Services::Data->hero->heroList, grown) <= bonus->num_req;
}

void HeroFireOutPanel::open(const HeroInfo& who, std::string_view returns) {
    pid_ = who.pid;
    master_ = who.master;
    title->set(tr("HeroFireOutPanel.title", HeroConstants::getHeroName(who)));
    hero->show(who.mod);
    auto items = ResInfo::str2itemList(returns);
    std::ranges::stable_sort(items, {}, turnOf);
    const std::string combos = combosOf(who);
    comboTxt->set(tr("HeroFireOutPanel.comboTxt", combos));
    comboTxt->setActive(!combos.empty());
    bonusTxt->setActive(lowersBonus(who));
    getTxt->set(tr(items.empty() ? "HeroFireOutPanel.nothing" : "HeroFireOutPanel.getTxt"));
    rewards->show(items);
    setActive(true);
}

void HeroFireOutPanel::sell() {
    Socket->Ask(CMD.RoleHero_sell, {{"pid", pid_}, {"master", master_}}, onSold);
    setActive(false);
}
