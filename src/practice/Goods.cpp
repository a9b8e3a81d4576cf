#include "practice/Goods.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "heroes/HeroTables.h"
#include "heroes/growth/GrowthTables.h"
#include <cmath>

using namespace practice;

// --- heroes ---

static constexpr int highest = 60; // level

static double strength(int64_t level) { return 1 + .15 * double(level - 1); }

Thing practice::newHero(CacheData& design, int sysid) {
    auto* who = design.heroList[sysid];
    if (!who) return {.gone = true};
    Thing hero;
    hero.all = {{"sysid", sysid}, {"name", who->name}, {"pos", 0}, {"quality", who->appraise}, {"level", 1},
        {"level_max", highest}, {"exp", 0}, {"hp", who->hp}, {"atk", who->atk}, {"def", who->hp * 45 / 1000},
        {"crit", who->atk * 9 / 100}, {"tenacity", who->hp * 12 / 1000}, {"hit", who->atk * 11 / 100},
        {"dodge", who->atk * 7 / 100}, {"speed", 100}, {"cpi", who->comprehensive}, {"level_cpi", who->comprehensive},
        {"skill_level", 1}, {"open_skill", 2}};
    lookAhead(design, hero);
    return hero;
}

void practice::lookAhead(CacheData& design, Thing& hero) {
    const int quality = int(hero.number("quality")), level = int(hero.number("upgrade_level"));
    auto *now = design.getUpgradeByQuality(quality, level), *next = design.getUpgradeByQuality(quality, level + 1);
    hero.set("level_max", design.number("hero_default_level_max") + (now ? now->level_cap : 0));
    const int64_t percent = next ? next->effect_rate - (now ? now->effect_rate : 0) : 0;
    const int64_t more = hero.number("level_cpi") * percent / 100;
    hero.set("upgrade_next_cpi", next ? hero.number("upgrade_cpi") + more : 0);
    raise(hero, int(hero.number("level"))); // also sets what the next level would bring
}

void practice::raise(Thing& hero, int level) {
    const double before = strength(hero.number("level")), more = strength(level) / before;
    hero.set("level_next_cpi", std::llround(double(hero.number("level_cpi")) * strength(level + 1) / before));
    for (auto* value : {"hp", "atk", "def", "crit", "tenacity", "hit", "dodge", "upgrade_next_cpi"})
        hero.set(value, std::llround(double(hero.number(value)) * more));
    // Of the power only these parts grow: stars, runes and the like are worth the same on each level.
    for (auto* part : {"level_cpi", "level_bonus_cpi", "upgrade_cpi"}) {
        const int64_t old = hero.number(part), now = std::llround(double(old) * more);
        hero.set(part, now);
        hero.add("cpi", now - old);
    }
    hero.set("level", level);
}

hero_level_bonus practice::levelBonus(CacheData& design, const Things& heroes) {
    hero_level_bonus reached;
    for (auto& step : design.of<GrowthTables>().HeroLevelBonusList) {
        auto grown = [&](auto& one) { return !one.second.gone && one.second.number("level") >= step.level_req; };
        if (step.id > reached.id && std::ranges::count_if(heroes, grown) >= step.num_req) reached = step;
    }
    return reached;
}

bool practice::learn(CacheData& design, Thing& hero, int64_t exp) {
    int64_t level = hero.number("level");
    const int64_t before = level, most = hero.number("level_max");
    if (level >= most) return false;
    exp += hero.number("exp");
    auto next = [&] { return level < most ? design.HeroExpList[int(level) + 1] : nullptr; };
    for (auto* step = next(); step && exp >= step->getExp(); step = next()) {
        exp -= step->getExp();
        ++level;
    }
    hero.set("exp", exp);
    if (level == before) return false;
    raise(hero, int(level));
    lookAhead(design, hero);
    return true;
}

void practice::strengthenAll(CacheData& design, Things& heroes) {
    const auto reached = levelBonus(design, heroes);
    for (auto& [pid, hero] : heroes) {
        if (hero.gone || hero.number("level_bonus") == reached.id) continue;
        int64_t bonus = hero.number("level_cpi") * reached.bonus_rate / 100;
        hero.add("cpi", bonus - hero.number("level_bonus_cpi"));
        hero.set("level_bonus_cpi", bonus);
        hero.set("level_bonus", reached.id);
    }
}

bool practice::canBeMet(CacheData& design, const Thing& role, const hero_info& hero) {
    constexpr int firstOfOthers = 1001, ailin = 1021; // below are the lead hero's jobs; Ailin joins on the road
    // The first free hero is announced as somebody new, so nobody meets them before they have joined.
    const bool onTheWay = role.number("act_countdown") != 2 && hero.uid == design.number("act_countdown_hero");
    return hero.uid >= firstOfOthers && hero.uid != ailin && !onTheWay;
}

int practice::openPlaces(CacheData& design, int level) {
    int open = 0;
    for (auto& place : design.of<HeroTables>().HeroNumList)
        open += place.level <= level;
    return open;
}

// --- items ---

bool practice::isSingle(CacheData& design, std::string_view sysid) {
    auto* row = design.ItemList[sysid];
    return row && (row->type == ItemInfo::TypeEquip || row->type == ItemInfo::TypeHero);
}

int practice::gradeAt(CacheData& design, int64_t level) {
    int best = 1;
    for (auto& row : design.ItemList)
        if (row.equip_type == "mainhand" && row.use_level <= level) best = std::max(best, row.effect_base);
    return best;
}

Thing practice::newItem(CacheData& design, const std::string& sysid) {
    struct Worth {
        std::string_view place, value;
        int amount; // for each grade
    };
    static constexpr Worth worths[] = {{"mainhand", "atk", 46}, {"offhand", "def", 24}, {"chest", "hp", 320},
        {"legs", "hp", 320}, {"belt", "tenacity", 9}, {"boots", "speed", 4}, {"ring", "crit", 9}, {"amulet", "hit", 10},
        {"helm", "def", 24}, {"glove", "crit", 9}};
    Thing item;
    item.all = {{"sysid", sysid}, {"num", 0}};
    auto* row = design.ItemList[sysid];
    if (!row || row->type != ItemInfo::TypeEquip) return item;
    item.set("level", 0);
    item.set("quality", row->appraise);
    item.set("cpi", std::llround(900 * std::pow(row->effect_base, 1.5)));
    for (auto& w : worths)
        if (w.place == row->equip_type) item.set("major", {{w.value, w.amount * row->effect_base}});
    return item;
}
