#include "practice/Strength.h"
#include "data/records/Heroes.h"
#include "data/records/WorldWar.h"
#include "heroes/growth/GrowthTables.h"
#include "practice/Collection.h"
#include "practice/Combos.h"
#include "practice/Goods.h"
#include "worldwar/runes/RuneTables.h"

using namespace practice;

// The step for which enough heroes have grown.
static hero_level_bonus levelBonus(Deed& d, const Things& heroes) {
    for (auto& step : d.design.of<GrowthTables>().HeroLevelBonusList) { // the highest one first
        auto grown = [&](auto& one) { return !one.second.gone && one.second.number("level") >= step.level_req; };
        if (std::ranges::count_if(heroes, grown) >= step.num_req) return step;
    }
    return {};
}

// The first level of a weapon type is worth 600, each further one 50 more than the last. The main type counts for more.
static int64_t powerOfMastery(Deed& d) {
    Thing& all = d.record("mastery");
    int64_t power = 0;
    for (auto& one : all.rows("list")) {
        const int64_t level = Json(one)["level"].big(), worth = 25 * level * (level + 23);
        const bool main = Json(one)["type"].number() == all.number("master");
        one.as_object()["cpi"] = worth;
        power += worth * (main ? d.design.number("weapon_type_main_multi") : 100) / 100;
    }
    return power;
}

static int64_t powerOfGoddesses(Deed& d) { // those of the player's faction
    int64_t power = 0;
    for (auto& [id, goddess] : d.record("goddess")["faction" + d.role.text("league_id")].members()) {
        const int64_t level = Json(goddess)[0].big();
        power += 8 * level * level;
    }
    return power;
}

// What the hero's runes are worth, and which suits are complete.
static void weighRunes(Deed& d, Thing& hero) {
    constexpr int enchant = 100;
    int64_t power = 0;
    std::set<int> places;
    std::map<int, int> worn; // by suit
    for (auto& [id, rune] : d.list("WorldWar.getRuneList")) {
        auto* row = d.design.WowRuneInfoList[int(rune.number("sysid"))];
        if (!row || rune.gone || rune.number("heroid") != hero.number("pid")) continue;
        if (!places.insert(row->shape).second) { // the files have put another one there since
            rune.set("heroid", 0);
            continue;
        }
        power += row->cpi * (1 + rune.number("upgrade")) + enchant * rune.number("enchant");
        ++worn[row->suit_id];
    }
    JsonObject suits;
    for (auto [suit, count] : worn)
        if (auto* row = d.design.of<RuneTables>().WowRuneSuitList[suit]; row && count >= row->num_1)
            suits[std::to_string(suit)] = count >= row->num_2 ? 2 : 1;
    hero.set("rune_cpi", power);
    hero.set("rune_suit", suits);
}

Strength practice::strengthOf(Deed& d) {
    constexpr int ofTreasures = 6; // percent of what a level is worth, for each stage
    Things& heroes = d.list("RoleHero.getHeros");
    const hero_level_bonus bonus = levelBonus(d, heroes);
    const int64_t treasures = ofTreasures * d.record("treasures").number("id"),
                  glory = 200 * (d.role.number("glory_level") - 1); // everybody begins with the first grade
    int64_t fighting = 0;
    Thing* leader = nullptr; // the lead hero, or else the first one in the formation
    Strength all;
    for (auto& [pid, hero] : heroes) {
        if (hero.gone) continue;
        weighRunes(d, hero);
        measure(d.design, hero, d.record("stones")[pid]);
        const int64_t level = hero.number("level_cpi"), more = level * bonus.bonus_rate / 100;
        hero.set("level_bonus", bonus.id);
        hero.set("level_bonus_cpi", more);
        hero.add("cpi", more + level * treasures / 100 + glory);
        if (hero.number("pos") <= 0) continue;
        all.heroes += hero.number("cpi");
        ++fighting;
        if (!leader || hero.number("master")) leader = &hero;
    }
    if (leader) {
        int64_t ofAll = powerOfMastery(d); // who leads has what holds for all
        for (int id : combosOf(d))
            ofAll += powerOf(*d.design.CombineSkillInfoList[id]);
        leader->add("cpi", ofAll);
        all.heroes += ofAll;
    }
    for (Json team : d.record("teams")["list"])
        all.equipment += team["cpi"].big() + team["bonus_cpi"].big();
    all.book = collected(d).power * fighting;
    all.goddesses = powerOfGoddesses(d);
    return all;
}
