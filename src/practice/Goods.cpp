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

Thing practice::newHero(CacheData& design, const JsonObject& known) {
    Thing hero;
    hero.all = {{"pos", 0}, {"level", 1}, {"exp", 0}};
    hero.set(known);
    measure(design, hero);
    return hero;
}

static void gain(Thing& hero, std::string_view effect) { // as windows tell it: "atk:60;hp:520"
    for (auto& [value, more] : pairsOf<std::string, int>(effect))
        hero.add(value, more);
}

// The stones that were used for each star and each further level of the skills, and those that wait in the sockets.
static void addStones(CacheData& design, Thing& hero, int weapon, Json sockets) {
    auto add = [&](std::string_view id) {
        auto* stone = design.ItemList[id];
        if (!stone) return;
        gain(hero, stone->equip_effect_base);
        hero.add("wake_cpi", 20);
    };
    auto use = [&](const hero_awake* row) {
        if (!row) return;
        hero.set("open_skill", std::max<int64_t>(row->open_skill, hero.number("open_skill")));
        for (auto& stone : row->stones())
            add(ResInfo::str2info(*stone).value_or(ResInfo()).key);
    };
    const int quality = int(hero.number("quality"));
    for (int star = 1; star <= hero.number("wake_level"); ++star)
        use(design.getWakeInfo(quality, star, weapon));
    for (int level = 2; level <= hero.number("skill_level"); ++level)
        use(design.getWakeInfo(quality, weapon));
    for (auto* waiting : {"stones", "skill_slot"})
        for (auto& [socket, stone] : sockets[waiting].members())
            add(Json(stone).text());
}

void practice::measure(CacheData& design, Thing& hero, Json sockets) {
    auto* who = design.heroList[int(hero.number("sysid"))];
    if (!who) return;
    const JsonObject first{{"name", who->name}, {"mod", who->model}, {"quality", who->appraise}, {"skill_level", 1},
        {"open_skill", 2}};
    hero.all.insert(first.begin(), first.end()); // what is there stays
    auto reached = [&hero](const char* what) { return int(hero.number(what)); };
    const int quality = reached("quality"), level = reached("level"), stars = reached("wake_level"),
              skills = reached("skill_level") - 1, woken = reached("gem_wake"), sharp = reached("gem_level");

    // Evolution makes more of what each level is worth; the client shows it in the same way.
    auto* step = design.getUpgradeByQuality(quality, reached("upgrade_level"));
    auto* next = design.getUpgradeByQuality(quality, reached("upgrade_level") + 1);
    auto evolved = [](const hero_upgrade* step, float worth) {
        return int64_t(std::ceil((step ? float(step->effect_rate + 100) / 100 : 1) * worth));
    };
    auto rate = [&](int level) {
        auto* row = design.of<GrowthTables>().HeroCapLevelList[level];
        return row ? row->rate() : 1;
    };
    auto powerAt = [&](int level) { return std::llround(rate(level) * float(who->comprehensive)); };
    const int64_t power = powerAt(level);
    hero.set("level_max", design.number("hero_default_level_max") + (step ? step->level_cap : 0));
    hero.set("level_cpi", power);
    hero.set("level_next_cpi", powerAt(level + 1));
    hero.set("upgrade_cpi", evolved(step, float(power)) - power);
    hero.set("upgrade_next_cpi", next ? evolved(next, float(power)) - power : 0);

    // Stars, skills and the own weapon add a percentage.
    const int ofStars = 4 * stars, ofSkills = 3 * skills, all = 100 + ofStars + ofSkills + sharp;
    hero.set("star_step", (stars + 4) / 5); // of five stars each
    hero.set("wake_cpi", power * ofStars / 100);
    hero.set("skill_cpi", power * ofSkills / 100);
    hero.set("gem_cpi", power * (3 * woken + sharp) / 100);
    const auto hp = float(who->hp), atk = float(who->atk);
    const std::pair<const char*, float> values[] = {{"hp", hp}, {"atk", atk}, {"def", hp * .045f}, {"crit", atk * .09f},
        {"tenacity", hp * .012f}, {"hit", atk * .11f}, {"dodge", atk * .07f}};
    for (auto& [value, first] : values)
        hero.set(value, evolved(step, rate(level) * first) * all / 100);
    hero.set("speed", 100);

    // All else brings what its window tells.
    addStones(design, hero, who->weapon_type, sockets);
    if (step) gain(hero, step->effect);
    if (auto* weapon = design.of<HeroTables>().HeroSpWeaponTypeList[who->sp_weapon_type])
        for (int wake = 1; wake <= woken; ++wake)
            gain(hero, weapon->effect(wake));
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
    const bool released = hero.server_day <= role.number("server_day"); // others aren't in the catalogue yet
    return hero.uid >= firstOfOthers && hero.uid != ailin && !onTheWay && released;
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

Thing practice::newItem(CacheData& design, const JsonObject& known) {
    struct Worth {
        std::string_view place, value;
        int amount; // for each grade
    };
    static constexpr Worth worths[] = {{"mainhand", "atk", 46}, {"offhand", "def", 24}, {"chest", "hp", 320},
        {"legs", "hp", 320}, {"belt", "tenacity", 9}, {"boots", "speed", 4}, {"ring", "crit", 9}, {"amulet", "hit", 10},
        {"helm", "def", 24}, {"glove", "crit", 9}};
    Thing item;
    auto* row = design.ItemList[in(known, "sysid").text()];
    if (row && row->type == ItemInfo::TypeEquip) {
        const int level = in(known, "level").number();
        const double enhanced = 1 + .06 * level;
        item.all = {{"level", level}, {"quality", row->appraise},
            {"cpi", std::llround(900 * std::pow(row->effect_base, 1.5) * enhanced)}};
        for (auto& w : worths)
            if (w.place == row->equip_type)
                item.set("major", {{w.value, std::llround(w.amount * row->effect_base * enhanced)}});
    }
    item.set(known);
    return item;
}
