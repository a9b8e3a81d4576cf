#include "practice/wars/Reports.h"
#include "data/records/Heroes.h"
#include "data/records/WorldWar.h"
#include "engine/draw/Figure.h"
#include "practice/Goods.h"
#include <numeric>

namespace practice {
using boost::json::array;

enum Type { OfLand = 1, OfCity, OfPass, OfMeeting, OfFortress, OfGuards }; // what was fought for
enum Win { Attacker, Defender };

static Thing& record(Deed& d) { return d.record("reports"); }

int Reports::Side::sum(int Hero::* what) const {
    return std::accumulate(heroes.begin(), heroes.end(), 0, [what](int all, auto& hero) { return all + hero.*what; });
}

static int64_t exploitOf(Json report) {
    int64_t sum = 0;
    for (Json fight : report["fights"])
        sum += fight["exploit"].big();
    return sum;
}

int64_t Reports::exploit(Deed& d, int64_t since) {
    int64_t sum = since ? 0 : in(d.record("worldwar").all, "exploit").big(); // fights whose reports are gone
    for (Json report : Json(record(d)["list"]))
        if (report["time"].big() >= since) sum += exploitOf(report);
    return sum;
}

// --- a new one ---

static int woundedOf(int fallen) { return fallen * 2 / 5; } // they come back

void Reports::add(const Battle& battle) {
    const auto& tile = battle.tile;
    const auto* building = tile.building ? d_.design.WowAllianceBuildingInfoList[tile.building] : nullptr;
    enum { Pass = 3 };
    const bool built = tile.type == TILE_FORTRESS || tile.type == TILE_CITY;
    const int type = building                           ? (building->type == Pass ? OfPass : OfCity)
                     : !battle.attacks && !battle.troop ? OfGuards
                     : built                            ? OfFortress
                                                        : OfLand;
    const int fights = std::clamp(battle.teams, 1, 3); // one team after the other; the last one decides
    constexpr int defeat = 4;                          // it costs as many soldiers as so many victories
    const int parts = fights - 1 + (battle.won ? 1 : defeat);
    array all;
    int returning = 0;
    for (int i = 0; i < fights; ++i) {
        const bool last = i + 1 == fights;
        const int total = (battle.soldiers + battle.worn) / fights - (i ? 0 : battle.worn),
                  left = last ? std::min(total, battle.left) : 0;
        const bool won = !last || battle.won;
        constexpr int each = 16, beaten = 48; // soldiers for a point of experience, after a victory and after a defeat
        const int exp = total / (won ? each : beaten);
        array heroes;
        for (auto& one : battle.heroes) {
            const Json hero(one);
            const int num = hero["num"].number(), lost = num - hero["alive"].number();
            const int before = num - lost * i / parts, after = last ? num - lost : num - lost * (i + 1) / parts;
            const int pid = hero["heroid"].number(), wounded = woundedOf(before - after);
            const bool risen = learn(d_.design, d_.hero(pid), exp);
            heroes.push_back(JsonObject{{"heroid", pid}, {"num", before}, {"alive", after}, {"wounded", wounded},
                {"risen", int(risen)}, {"level", d_.hero(pid).number("level")},
                {"sysid", d_.hero(pid).number("sysid")}});
            returning += wounded;
        }
        all.push_back(JsonObject{{"win", won == battle.attacks ? Attacker : Defender}, {"heroes", std::move(heroes)},
            {"own", array{total, won ? total * 4 / 5 : 0}}, {"their", array{total, left}},
            {"res", last ? battle.loot : ""}, {"exp", battle.heroes.empty() ? 0 : exp},
            {"exploit", won ? total / 100 : 0}, {"replay", 1}});
    }
    troops_.reserve(troops_.reserve() + returning);
    const bool beaten = battle.won == battle.attacks, taken = beaten && !battle.walls && !battle.limited;
    const int64_t id = std::max<int64_t>(1000, record(d_).number("last")) + 1;
    record(d_).set("last", id);
    array& reports = record(d_).rows("list");
    reports.insert(reports.begin(),
        JsonObject{{"id", id}, {"type", type}, {"place", p2str(tile.pos)}, {"time", int64_t(d_.now())},
            {"attacks", int(battle.attacks)}, {"win", battle.won == battle.attacks ? Attacker : Defender},
            {"hold", int(taken)}, {"durable", beaten ? battle.walls : 0}, {"limited", int(battle.limited)},
            {"grab", int(!battle.foe.empty())}, {"foe", battle.foe}, {"power", battle.power},
            {"against", battle.against / fights},
            {"alliances", array{allianceOf(d_.role.text("uid")), allianceOf(battle.foe)}}, {"fights", std::move(all)}});
    for (constexpr size_t most = 50; reports.size() > most; reports.pop_back()) { // it still counts
        practice::add(world_.state(), "exploit", exploitOf(reports.back()));
        practice::add(world_.state(), "forgotten", 1);
    }
}

// --- who was there ---

std::string Reports::allianceOf(const std::string& uid) const {
    return People::allianceName(world_.people.allianceOf(uid));
}

void Reports::share(Side& side, Json soldiers, unsigned seed) { // the leader has the most
    int rest = soldiers[0].number();
    side.left = soldiers[1].number();
    for (size_t i = 0; i < side.heroes.size(); ++i) {
        Hero& hero = side.heroes[i];
        const int many = int(side.heroes.size() - i), odd = int((seed >> i) % 3);
        hero.num = many == 1 ? rest : rest * (12 + odd) / (10 * many);
        rest -= hero.num;
    }
}

void Reports::Side::fall(std::span<const double> standing) {
    double all = 0;
    for (size_t i = 0; i < heroes.size(); ++i)
        all += heroes[i].num * standing[i];
    int rest = left;
    for (size_t i = 0; i < heroes.size(); ++i) {
        Hero& hero = heroes[i];
        hero.alive = all > 0 ? std::min(hero.num, int(left * (hero.num * standing[i] / all))) : 0;
        rest -= hero.alive;
    }
    for (bool stands : {true, false}) { // what rounding has left out goes to those who stand, if they have room
        for (size_t i = 0; i < heroes.size(); ++i) {
            if ((standing[i] > 0) != stands) continue;
            const int more = std::min(rest, heroes[i].num - heroes[i].alive);
            heroes[i].alive += more;
            rest -= more;
        }
    }
    for (Hero& hero : heroes)
        hero.wounded = woundedOf(hero.num - hero.alive);
}

Reports::Side Reports::player(Json report, Json fight) {
    Side side{.uid = d_.role.text("uid"), .name = d_.role.text("role_name")};
    side.alliance = allianceOf(side.uid);
    side.quality = int(d_.role.number("quality"));
    array fighters;
    auto join = [&](int pid, Json then = {}) -> Hero* {
        Thing hero; // who has been dismissed since is known from the report; older ones don't tell it
        if (troops_.leads(pid))
            hero = d_.hero(pid);
        else
            hero.all = {{"sysid", then["sysid"].number()}, {"level", then["level"].number()}};
        auto* row = d_.design.heroList[int(hero.number("sysid"))];
        if (!row) return nullptr;
        JsonObject fighter = hero.all;
        fighter["pos"] = side.heroes.size() + 1;
        fighters.push_back(std::move(fighter));
        return &side.heroes.emplace_back(Hero{.sysid = row->uid,
            .level = int(hero.number("level")),
            .quality = row->appraise,
            .weapon = row->weapon_type,
            .name = row->name,
            .model = row->model});
    };
    if (fight["heroes"].size()) {
        for (Json one : fight["heroes"])
            if (Hero* hero = join(one["heroid"].number(), one)) {
                hero->num = one["num"].number();
                hero->alive = one["alive"].number();
                hero->wounded = one["wounded"].number();
                hero->risen = one["risen"].flag();
                if (one["level"]) hero->level = one["level"].number(); // older reports don't tell it
                side.left += hero->alive;
            }
        side.known = true;
    } else if (const int troop = report["troop"].number()) {
        for (auto& [place, pid] : troops_.heroes(troop))
            join(pid);
        share(side, fight["own"], unsigned(report["id"].number()));
    }
    if (side.heroes.empty()) { // only the guards of the place
        Side guards = other("", fight["own"], unsigned(report["id"].number()) + 3);
        guards.name = "守备队";
        arm(guards);
        side.left = guards.left;
        side.heroes = std::move(guards.heroes);
        side.army = std::move(guards.army);
    } else {
        const JsonValue heroes = std::move(fighters);
        side.army = band(d_.design, heroes, side.name, 0);
    }
    return side;
}

Reports::Side Reports::other(const std::string& uid, Json soldiers, unsigned seed) {
    Side side{.uid = uid, .name = "守军"};
    constexpr int many = 5;
    int level = 20 + int(seed % 15);
    if (uid.empty()) {
        side.army = monsters(d_.design, many, 1000, "", seed);
    } else {
        const Thing& who = d_.card(uid);
        level = int(who.number("level"));
        side.name = who.text("role_name");
        side.quality = int(who.number("quality"));
        side.alliance = allianceOf(uid);
        side.army = strangers(d_.design, many, level, side.name, who.text("mod"), seed);
    }
    for (auto& fighter : side.army.fighters) {
        auto* row = fighter.monster ? nullptr : d_.design.heroList[fighter.sysid];
        side.heroes.push_back({.sysid = fighter.sysid,
            .level = level - int(side.heroes.size()),
            .quality = row ? row->appraise : 1,
            .weapon = fighter.weapon,
            .name = fighter.name,
            .model = fighter.model});
    }
    share(side, soldiers, seed);
    return side;
}

void Reports::arm(Side& guards) {
    constexpr const char* soldier = "zhongjiaqishi"; // as the map shows them
    guards.army.name = guards.name;
    for (size_t i = 0; i < guards.heroes.size(); ++i) {
        Fighter& fighter = guards.army.fighters[i];
        fighter.name = guards.heroes[i].name = guards.name;
        fighter.model = guards.heroes[i].model = soldier;
        fighter.weapon = guards.heroes[i].weapon = Weapon::Lance;
    }
}

std::pair<Reports::Side, Reports::Side> Reports::sides(Json report, Json fight) {
    const auto seed = unsigned(report["id"].number());
    const std::string who = report["who"].text();
    Side one = who.empty() ? player(report, fight) : other(who, fight["own"], seed + 7);
    Side two = other(report["foe"].text(), fight["their"], seed);
    const int type = report["type"].number();
    if (two.uid.empty() && (type == OfCity || type == OfPass)) arm(two);
    if (const Json then = report["alliances"]) { // they may have changed since
        one.alliance = then[0].text();
        two.alliance = then[1].text();
    }
    return {std::move(one), std::move(two)};
}

static int soldiersIn(Json fight) { // the player's, before it
    int all = fight["heroes"].size() ? 0 : fight["own"][0].number();
    for (Json hero : fight["heroes"])
        all += hero["num"].number();
    return all;
}

Reports::Fought Reports::fought(Json report, size_t number) {
    const Json fight = report["fights"][number];
    auto [own, other] = sides(report, fight);
    const bool won = fight["win"].number() == (report["attacks"].number() ? Attacker : Defender);
    constexpr int64_t soldier = 24; // the power of one, in older reports
    const int64_t power = report["power"].big(), against = report["against"].big(), num = own.sum(&Hero::num);
    // The player knows how strong the troop was when it arrived. From then on it is as strong as what is left of it.
    setPower(own.army, power ? power * num / std::max(1, soldiersIn(report["fights"][0])) : soldier * num);
    const int64_t theirs = against ? against : soldier * other.sum(&Hero::num), ours = own.army.power;
    setPower(other.army, won ? std::min(theirs, ours * 9 / 10) : std::max(theirs, ours * 11 / 10)); // as it ended
    auto part = [](const Side& side) { return side.left / std::max(1., double(side.sum(&Hero::num))); };
    const auto seed = unsigned(report["id"].number() * 8 + int(number));
    const Ending end{.won = won, .left = part(own), .right = part(other)};
    auto [replay, standing] = retell(d_.design, Fight::Guest, own.army, other.army, seed, end);
    const std::span all(standing);
    if (!own.known) own.fall(all.first(own.heroes.size()));
    other.fall(all.subspan(own.heroes.size()));
    return {std::move(own), std::move(other), std::move(replay)};
}

// --- what is told ---

JsonObject Reports::base(const Side& side) {
    const Hero leader = side.heroes.empty() ? Hero() : side.heroes[0];
    return {{"id", side.uid}, {"name", side.name}, {"mod", leader.model}, {"leader", leader.name},
        {"alliance", side.alliance}, {"total", side.sum(&Hero::num)}, {"quality", leader.quality}};
}

JsonObject Reports::whole(const Side& side) {
    JsonObject all = base(side);
    all["alive"] = side.sum(&Hero::alive);
    all["quality"] = side.quality;
    all["weapon_type"] = side.heroes.empty() ? 0 : side.heroes[0].weapon;
    array list;
    for (auto& hero : side.heroes)
        list.push_back(JsonObject{{"num", hero.num}, {"alive", hero.alive}, {"wounded", hero.wounded},
            {"mod", hero.model}, {"level", hero.level}});
    all["list"] = std::move(list);
    return all;
}

JsonObject Reports::head(Json report) {
    const WorldPos pos = toPoint(report["place"].text());
    const auto tile = world_.at(pos);
    JsonObject all{{"x", pos.x}, {"y", pos.y}, {"tileid", tile.building ? tile.building : tile.terrain},
        {"count", report["fights"].size()}};
    for (auto* name : {"id", "type", "grab", "win", "time", "hold", "durable", "limited"})
        all[name] = report[name].value();
    return all;
}

array Reports::list() {
    array rows;
    for (Json report : record(d_)["list"]) {
        JsonObject row = head(report);
        const auto [own, other] = sides(report, report["fights"][0]);
        const bool attacks = report["attacks"].number();
        row["attacker"] = base(attacks ? own : other);
        row["defender"] = base(attacks ? other : own);
        rows.push_back(std::move(row));
    }
    return rows;
}

Json Reports::find(int id) {
    const Json all = record(d_)["list"], others = record(d_)["others"];
    for (Json report : all)
        if (report["id"].number() == id) return report;
    if (!others.size()) d_.refuse("这份战报已经找不到了");
    return inTurn(others, size_t(std::max(0, id)));
}

JsonObject Reports::tell(int id) {
    const Json report = find(id);
    JsonObject all = head(report);
    all["id"] = id;
    array list;
    for (Json fight : report["fights"]) {
        const auto [own, other, replay] = fought(report, list.size());
        const bool attacks = report["attacks"].number();
        array gains;
        if (fight["exp"].number())
            for (auto& hero : own.heroes)
                gains.push_back(JsonObject{{"sysid", hero.sysid}, {"level", hero.level}, {"exp", fight["exp"].number()},
                    {"levelup", int(fight["heroes"].size() ? hero.risen : gains.size() % 3 == 0)}});
        const std::string combat = std::to_string(id) + "-" + std::to_string(list.size());
        list.push_back(JsonObject{{"combat_id", fight["replay"].number() ? combat : ""}, {"win", fight["win"].number()},
            {"exp", fight["exp"].number()}, {"res", fight["res"].text()}, {"exploit", fight["exploit"].number()},
            {"alliance_exp", fight["alliance_exp"].number()}, {"explist", std::move(gains)},
            {"attacker", whole(attacks ? own : other)}, {"defender", whole(attacks ? other : own)}});
    }
    all["list"] = std::move(list);
    return all;
}

void Reports::replay(const std::string& combat) {
    const size_t cut = combat.find('-');
    const int id = toNumber(combat.substr(0, cut));
    const size_t number = cut == combat.npos ? 0 : size_t(toNumber(combat.substr(cut + 1)));
    const Json report = find(id);
    if (!report["fights"][number]["replay"].number()) d_.refuse("这场战斗没有录像");
    JsonObject told = fought(report, number).replay;
    told["combatid"] = combat;
    d_.tell("Combat.complete", std::move(told));
}

} // namespace practice
