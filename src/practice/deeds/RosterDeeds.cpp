// The formation, and heroes who leave.
#include "data/records/Heroes.h"
#include "data/records/Settings.h"
#include "practice/Combos.h"
#include "practice/wars/Campaign.h"
#include <algorithm>
#include <set>

static constexpr const char* heroes = "RoleHero.getHeros";

static void countFighters(Deed& d) { d.questAt(201, d.fighting()); }

// A hero comes to this place; the one who stood there goes where the new one came from. Without a hero the place
// becomes free.
static void setHero(Deed& d) {
    int64_t pos = d.request["pos"].big(), pid = d.request["pid"].big();
    if (pos < 1 || pos > d.role.number("fight_max")) d.refuse("这个位置还没有开放");
    Thing* there = nullptr;
    for (auto& [id, hero] : d.list(heroes))
        if (!hero.gone && hero.number("pos") == pos) there = &hero;
    if (!pid) {
        if (!there) return;
        if (d.fighting() < 2) d.refuse("至少要有一位英雄上阵");
        return there->set("pos", 0);
    }
    Thing& hero = d.hero(int(pid));
    if (there) there->set("pos", hero.number("pos"));
    hero.set("pos", pos);
}

// Coins by quality and level, cakes for what the hero had learned, some of the pieces, and the price of their soldiers.
// Never the whole card: a hero who has left does not come back.
static std::string returnsOf(Deed& d, const Thing& hero) {
    int64_t level = hero.number("level"), quality = std::max<int64_t>(1, hero.number("quality"));
    std::string out = "2:coin:" + std::to_string(quality * quality * 100 + level * 200);
    if (std::string piece = "piece_" + hero.text("sysid"); d.design.ItemList[piece]) out += ";3:" + piece + ":10";
    if (level > 4) out += ";3:food_2:" + std::to_string(level / 4);
    if (level > 30) out += ";3:food_3:" + std::to_string(level / 10);
    const std::string soldiers = practice::Campaign(d).troops.refund(int(hero.number("pid")));
    return soldiers.empty() ? out : out + ";" + soldiers;
}

static Thing& whoMayLeave(Deed& d) {
    Thing& hero = d.hero(d.request["pid"].number());
    if (hero.number("master") == 1) d.refuse("领队不能遣散");
    if (hero.number("pos") > 0 && d.fighting() < 2) d.refuse("至少要有一位英雄上阵");
    return hero;
}

static void tellReturns(Deed& d) { d.data["res"] = returnsOf(d, whoMayLeave(d)); }

static void sell(Deed& d) {
    Thing& hero = whoMayLeave(d);
    d.give(returnsOf(d, hero));
    const auto combos = practice::combosOf(d);
    hero.gone = true;
    practice::tellCombos(d, combos);
    practice::Campaign(d).dismiss(d.request["pid"].number());
}

// A player who begins at a later level has filled the free places, the strongest first. Up to level 2 one still learns
// to do it.
static void fillPlaces(Deed& d) {
    if (d.role.text("start") != "new" || d.role.number("level") < 3) return;
    std::set<int64_t> taken;
    std::vector<Thing*> resting;
    for (auto& [id, hero] : d.list(heroes))
        if (hero.number("pos") > 0)
            taken.insert(hero.number("pos"));
        else
            resting.push_back(&hero);
    std::ranges::stable_sort(resting, std::greater(), [](Thing* hero) { return hero->number("cpi"); });
    auto next = resting.begin();
    for (int64_t pos = 1; pos <= d.role.number("fight_max") && next != resting.end(); ++pos)
        if (!taken.contains(pos)) (*next++)->set("pos", pos);
}

Deeds RosterDeeds() {
    return {
        {"begin",
            [](Deed& d) {
                fillPlaces(d);
                countFighters(d);
            }},
        {"RoleTeam.sethero",
            [](Deed& d) {
                setHero(d);
                countFighters(d);
            }},
        {"RoleHero.getSellRes", tellReturns},
        {"RoleHero.sell", sell},
    };
}
