// The card of a player: who they are, how strong they are and by what, and their last fights. The own one tells what
// the player has. Of others only who they are and how strong is known (replies/Role.info.people.json); all else
// follows.
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "data/records/Menus.h"
#include "data/records/Settings.h"
#include "practice/Goods.h"
#include "practice/Presence.h"
#include "practice/Strength.h"
#include "practice/wars/Faction.h"

namespace {

// --- strength ---

// teams: what the heroes of each weapon type wear, and its power
void show(Deed& d, const practice::Strength& parts, boost::json::array heroes, boost::json::array teams) {
    for (auto& hero : heroes)
        for (auto* value : {"hp", "atk", "def", "crit", "tenacity", "hit", "dodge", "speed"})
            practice::add(d.data, value, Json(hero)[value].big());
    d.data["team_cpi"] = parts.heroes;
    d.data["equip_cpi"] = parts.equipment;
    d.data["collect_cpi"] = parts.book;
    d.data["goddess_cpi"] = parts.goddesses;
    d.data["heros"] = std::move(heroes);
    d.data["equip"] = std::move(teams);
}

void showOwn(Deed& d) {
    const practice::Strength parts = practice::strengthOf(d);
    boost::json::array heroes, teams;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (!hero.gone && hero.number("pos") > 0) heroes.push_back(hero.all);
    for (Json team : d.record("teams")["list"]) {
        JsonObject pieces;
        for (auto& [slot, id] : team["equip"].members())
            pieces[slot] = d.item(Json(id).number()).all;
        teams.push_back({{"type", team["type"].value()}, {"equip", std::move(pieces)},
            {"cpi", team["cpi"].big() + team["bonus_cpi"].big()}});
    }
    show(d, parts, std::move(heroes), std::move(teams));
}

// Pieces as good as the player's level allows, for the later teams weaker ones. Together they have this power.
boost::json::array wornBy(Deed& d, const Thing& who, int64_t power) {
    const int best = practice::gradeAt(d.design, who.number("level"));
    std::mt19937 chance(practice::luckOf(who.text("uid")));
    boost::json::array teams;
    for (int type = 5; type >= 1; --type) {
        JsonObject pieces;
        for (auto* place : d.design.getEquipIndexList(type)) {
            const int grade = type == 1 ? best : best - type / 2 - int(chance() % 2);
            const std::string slot = "s" + std::to_string(pieces.size() + 1);
            if (grade > 0) pieces[slot] = {{"sysid", place->equip_type + "_" + std::to_string(grade)}, {"num", 1}};
        }
        const int64_t part = type == 1 ? power : pieces.empty() ? 0 : power / (2 * type); // the first one has most
        power -= part;
        teams.push_back({{"type", type}, {"equip", std::move(pieces)}, {"cpi", part}});
    }
    return teams;
}

void showOther(Deed& d, const Thing& who) {
    const int64_t power = who.number("cpi"), percent = power / 100;
    practice::Strength parts{.book = 6 * percent, .goddesses = who.number("league_id") ? 5 * percent : 0};
    Thing fighters = who;
    fighters.set("cpi", power - parts.all() - percent * who.number("level") / 2);
    auto heroes = practice::formationOf(d.design, fighters);
    for (Json hero : heroes)
        parts.heroes += hero["cpi"].big();
    parts.equipment = power - parts.all(); // the rest
    show(d, parts, std::move(heroes), wornBy(d, who, parts.equipment));
}

// --- fights ---

// Others fight with who is about as strong, where the levels of both let them in, and only since the server has opened.
bool haveMet(Deed& d, const Thing& one, const Thing& other, Json fight) {
    const auto [weaker, stronger] = std::minmax({one.number("cpi"), other.number("cpi")});
    const int64_t time = fight["time"].big(), level = std::min(one.number("level"), other.number("level"));
    auto isClosed = [&](const menus& door) { return door.name == fight["type"].text() && level < door.level; };
    return one.text("uid") != other.text("uid") && stronger < 2 * weaker && time >= d.role.number("open_time") &&
           time <= int64_t(d.now()) && std::ranges::none_of(d.design.MenusList, isClosed);
}

// The newest one first. The logs are those of whoever looks at the card.
boost::json::array fightsOf(Deed& d, const Thing& who) {
    const std::string uid = who.text("uid"), own = d.role.text("uid");
    std::vector<JsonValue> all;
    for (auto [feature, log, type] : {std::tuple("fights", "spars", "切磋"), {"fights", "friendly", "友谊战"},
             {"ladder", "fights", "天梯"}, {"arena", "fights", "竞技场"}}) {
        for (Json line : d.record(feature)[log]) {
            JsonObject fight = line.members();
            fight["type"] = type;
            if (uid != own) { // as the other side tells it
                if (line["uid"].text() != uid) continue;
                fight["uid"] = own;
                fight["win"] = int(!line["win"].number());
            }
            all.push_back(std::move(fight));
        }
    }
    for (Json line : who["fought"]) {
        const Thing& other = d.card(line["uid"].text());
        if (!haveMet(d, who, other, line)) continue;
        JsonObject fight = line.members();
        const bool won = who.number("cpi") >= other.number("cpi");
        fight["win"] = int(won);
        fight["combatid"] = uid + (won ? ">" : "<") + other.text("uid");
        all.push_back(std::move(fight));
    }
    if (Json last = d.record("fights")["with " + uid]) all.push_back(last.value()); // kept by an earlier program
    std::ranges::stable_sort(all, std::greater(), [](auto& fight) { return Json(fight)["time"].big(); });
    constexpr size_t most = 20;
    boost::json::array out;
    for (Json fight : all)
        if (out.size() < most && d.card(fight["uid"].text())["role_name"]) // the arena's own fighters have no card
            out.push_back(d.person(fight, {"role_name", "level", "mod", "quality"}));
    return out;
}

// --- all of it ---

void showCard(Deed& d) {
    const std::string uid = d.request["uid"].text();
    const Thing& who = d.card(uid); // the player's own is their role
    if (!who["role_name"]) d.refuse("player_not_exist");
    const int level = int(who.number("level"));
    const bool isOwn = uid == d.role.text("uid");
    if (isOwn) {
        for (auto* member : {"uid", "role_name", "sign", "mod", "quality", "vip", "level", "exp", "league_id",
                 "league_name", "short_name", "cpi", "icon_ex"})
            if (Json value = who[member]) d.data[member] = value.value();
    } else if (auto* next = d.design.RoleLevelupExpList[level + 1]) {
        d.data["exp"] = next->exp() * (practice::luckOf(uid) >> 28) / 16; // some way to the next level
    }
    for (Json one : d.record("friends")["friend"])
        if (one["uid"].text() == uid) d.data["isfriend"] = 1;
    d.data["league_pos"] = practice::postOf(d, uid);
    d.data["open"] = practice::openPlaces(d.design, level);
    d.data["combat_logs"] = fightsOf(d, who);
    isOwn ? showOwn(d) : showOther(d, who);
}

} // namespace

Deeds CardDeeds() { return {{"Role.info", showCard}}; }
