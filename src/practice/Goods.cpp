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

void practice::measure(CacheData& design, Thing& hero, Json stones) {
    auto* who = design.heroList[int(hero.number("sysid"))];
    if (!who) return;
    hero.all.emplace("name", who->name);
    hero.all.emplace("quality", who->appraise);
    auto reached = [&hero](const char* what) { return int(hero.number(what)); };
    const int quality = reached("quality"), level = reached("level"), stars = reached("wake_level"),
              skill = std::max(1, reached("skill_level")), woken = reached("gem_wake"), sharp = reached("gem_level");

    // The level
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
    hero.set("level_max", design.number("hero_default_level_max") + (step ? step->level_cap : 0));
    hero.set("upgrade_cpi", evolved(step, float(power)) - power);
    hero.set("upgrade_next_cpi", next ? evolved(next, float(power)) - power : 0);

    // What is told as a number of its own: the stones, also those that wait for the next star, and the own weapon
    std::map<std::string, int64_t> gains;
    auto gain = [&](std::string_view effects, int times = 1) { // "atk:60;hp:520"
        for (auto& [value, more] : pairsOf<std::string, int>(effects))
            gains[value] += times * more;
    };
    int64_t ofStones = 0;
    auto fit = [&](const hero_awake* row, int times, const Json& sockets = {}) {
        for (int place = 0; row && place < 5; ++place) {
            const bool waits = !sockets["s" + std::to_string(place + 1)].text().empty();
            auto need = ResInfo::str2info(*row->stones()[size_t(place)]);
            auto* stone = need ? design.ItemList[need->key] : nullptr;
            if (!stone) continue;
            ofStones += 10 * need->num * (times + waits);
            gain(stone->equip_effect_base, times + waits);
        }
    };
    auto star = [&](int number) { return design.getWakeInfo(quality, number, who->weapon_type); };
    int openSkills = std::max(2, reached("open_skill")); // stays, though the lead hero's quality may change
    for (int lit = 1; lit <= stars; ++lit) {
        fit(star(lit), 1);
        if (auto* row = star(lit)) openSkills = std::max(openSkills, row->open_skill);
    }
    fit(star(stars + 1), 0, stones["stones"]);
    fit(design.getWakeInfo(quality, who->weapon_type), skill - 1, stones["skill_slot"]);
    if (step) gain(step->effect);
    if (auto* weapon = design.of<HeroTables>().HeroSpWeaponTypeList[who->sp_weapon_type])
        for (int wake = 1; wake <= woken; ++wake)
            gain(weapon->effect(wake));
    hero.set("star_step", star(stars) ? star(stars)->star_step : 0);
    hero.set("open_skill", openSkills);
    hero.set("skill_level", skill);

    // All else is a percentage of what the level is worth.
    const int ofStars = 4 * stars, ofSkills = 3 * (skill - 1), all = 100 + ofStars + ofSkills + sharp;
    hero.set("wake_cpi", power * ofStars / 100 + ofStones);
    hero.set("skill_cpi", power * ofSkills / 100);
    hero.set("gem_cpi", power * (3 * woken + sharp) / 100);
    const auto hp = float(who->hp), atk = float(who->atk);
    const std::pair<const char*, float> values[] = {{"hp", hp}, {"atk", atk}, {"def", hp * .045f}, {"crit", atk * .09f},
        {"tenacity", hp * .012f}, {"hit", atk * .11f}, {"dodge", atk * .07f}};
    for (auto& [value, first] : values)
        hero.set(value, evolved(step, rate(level) * first) * all / 100 + gains[value]);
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
