#include "practice/Goods.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "heroes/HeroTables.h"
#include "heroes/growth/GrowthTables.h"
#include <cmath>

using namespace practice;

// --- heroes ---

Thing practice::newHero(CacheData& design, int sysid, int level) {
    auto* who = design.heroList[sysid];
    if (!who) return {.gone = true};
    Thing hero;
    hero.all = {{"sysid", sysid}, {"pos", 0}, {"level", level}, {"exp", 0}};
    measure(design, hero);
    return hero;
}

// What a hero has in addition to what the level is worth, by value.
using Gains = std::map<std::string, int>;

static void gain(Gains& gains, std::string_view effects, int percent = 100) { // "atk:60;hp:520"
    for (auto& [value, more] : pairsOf<std::string, int>(effects))
        gains[value] += more * percent / 100;
}

// Adds the stones of a star, or of a skill level, and returns their power. "sockets": those that are filled; null: all.
static int64_t fit(CacheData& design, Gains& gains, const hero_awake* row, const Json* sockets = nullptr) {
    int64_t power = 0;
    int socket = 0;
    for (auto stone : {&hero_awake::stone_1, &hero_awake::stone_2, &hero_awake::stone_3, &hero_awake::stone_4,
             &hero_awake::stone_5}) {
        const std::string place = "s" + std::to_string(++socket);
        auto need = row ? ResInfo::str2info(row->*stone) : std::nullopt;
        if (!need || (sockets && (*sockets)[place].text().empty())) continue;
        power += 10 * need->num;
        if (auto* item = design.ItemList[need->key]) gain(gains, item->equip_effect_base);
    }
    return power;
}

void practice::measure(CacheData& design, Thing& hero, Json stones) {
    auto* who = design.heroList[int(hero.number("sysid"))];
    if (!who) return;
    hero.all.emplace("name", who->name);
    hero.all.emplace("quality", who->appraise);
    auto reached = [&hero](const char* what) { return int(hero.number(what)); };
    const int quality = reached("quality"), level = reached("level");
    Gains gains;

    // The level. All other parts of the power are percents of what it is worth.
    auto rate = [&](int level) {
        auto* row = design.of<GrowthTables>().HeroCapLevelList[level];
        return row ? row->rate() : 1;
    };
    auto powerAt = [&](int level) { return std::llround(rate(level) * float(who->comprehensive)); };
    const int64_t power = powerAt(level);
    hero.set("level_cpi", power);
    hero.set("level_next_cpi", powerAt(level + 1));

    // Evolution makes more of each level.
    auto evolution = [&](int more) { return design.getUpgradeByQuality(quality, reached("upgrade_level") + more); };
    auto evolved = [](const hero_upgrade* step, float worth) { // as the client shows it
        return int64_t(std::ceil((step ? float(step->effect_rate + 100) / 100 : 1) * worth));
    };
    auto *step = evolution(0), *next = evolution(1);
    if (step) gain(gains, step->effect);
    hero.set("level_max", design.number("hero_default_level_max") + (step ? step->level_cap : 0));
    hero.set("upgrade_cpi", evolved(step, float(power)) - power);
    hero.set("upgrade_next_cpi", next ? evolved(next, float(power)) - power : 0);

    // Stars, and the stones that wait for the next one
    auto star = [&](int number) { return design.getWakeInfo(quality, number, who->weapon_type); };
    const int stars = reached("wake_level");
    const Json waiting = stones["stones"];
    int64_t ofStones = fit(design, gains, star(stars + 1), &waiting);
    int openSkills = 2;
    for (int lit = 1; lit <= stars; ++lit) {
        ofStones += fit(design, gains, star(lit));
        if (auto* row = star(lit)) openSkills = std::max(openSkills, row->open_skill);
    }
    hero.set("star_step", star(stars) ? star(stars)->star_step : 0);
    hero.set("open_skill", openSkills);
    hero.set("wake_cpi", power * 4 * stars / 100 + ofStones);

    // The level of the skills, in the same way
    const int skill = std::max(1, reached("skill_level"));
    const Json waitingForSkill = stones["skill_slot"];
    auto* forSkill = design.getWakeInfo(quality, who->weapon_type);
    ofStones = fit(design, gains, forSkill, &waitingForSkill);
    for (int before = 1; before < skill; ++before)
        ofStones += fit(design, gains, forSkill);
    hero.set("skill_level", skill);
    hero.set("skill_cpi", power * 3 * (skill - 1) / 100 + ofStones);

    // The own weapon
    const int woken = reached("gem_wake"), sharp = reached("gem_level");
    auto* weapon = design.of<HeroTables>().HeroSpWeaponTypeList[who->sp_weapon_type];
    auto* edge = design.HeroSpWeaponLevelList[sharp];
    for (int wake = 1; weapon && wake <= woken; ++wake)
        gain(gains, weapon->effect(wake), 100 + (edge ? edge->effect_rate : 0));
    hero.set("gem_cpi", power * (3 * woken + sharp) / 100);

    // The sums
    const auto hp = float(who->hp), atk = float(who->atk);
    const std::pair<const char*, float> values[] = {{"hp", hp}, {"atk", atk}, {"def", hp * .045f}, {"crit", atk * .09f},
        {"tenacity", hp * .012f}, {"hit", atk * .11f}, {"dodge", atk * .07f}};
    for (auto& [value, first] : values)
        hero.set(value, evolved(step, rate(level) * first) * (100 + 3 * stars + 2 * (skill - 1)) / 100 + gains[value]);
    hero.set("speed", 100 + gains["speed"]);
    int64_t sum = 0;
    for (auto* part : {"level_cpi", "upgrade_cpi", "wake_cpi", "skill_cpi", "gem_cpi", "rune_cpi"})
        sum += hero.number(part);
    hero.set("cpi", sum);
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
    hero.set("level", level);
    return level > before;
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

void practice::complete(CacheData& design, JsonObject& items) {
    for (auto& [id, item] : items) {
        const Json told = item;
        auto* row = design.ItemList[told["sysid"].text()];
        if (!row || row->type != ItemInfo::TypeEquip || told["major"]) continue;
        Thing whole = newItem(design, row->id, told["level"].number());
        whole.set(told.members());
        item = std::move(whole.all);
    }
}

int practice::gradeAt(CacheData& design, int64_t level) {
    int best = 1;
    for (auto& row : design.ItemList)
        if (row.equip_type == "mainhand" && row.use_level <= level) best = std::max(best, row.effect_base);
    return best;
}

Thing practice::newItem(CacheData& design, const std::string& sysid, int level) {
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
    const double enhanced = 1 + .06 * level;
    item.set("level", level);
    item.set("quality", row->appraise);
    item.set("cpi", std::llround(900 * std::pow(row->effect_base, 1.5) * enhanced));
    for (auto& w : worths)
        if (w.place == row->equip_type)
            item.set("major", {{w.value, std::llround(w.amount * row->effect_base * enhanced)}});
    return item;
}
