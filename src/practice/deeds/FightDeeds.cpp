// Fights with players that one meets, and fights that are watched again.
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "data/records/Menus.h"
#include "data/records/Settings.h"
#include "practice/Collection.h"
#include "practice/Goods.h"
#include "practice/Presence.h"
#include "practice/wars/Faction.h"

static void spar(Deed& d) {
    const std::string uid = d.request["uid"].text();
    const auto fought = d.fight(Fight::Guest, d.player(uid));
    constexpr size_t kept = 20;
    practice::addFirst(d.record("fights").rows("spars"),
        JsonObject{{"uid", uid}, {"combatid", fought.combatid}, {"win", int(fought.won)}, {"time", int64_t(d.now())}},
        kept);
}

// The equipment of each team, with the pieces themselves.
static boost::json::array worn(Deed& d, int64_t& power) {
    boost::json::array out;
    for (Json team : d.record("teams")["list"]) {
        JsonObject pieces;
        for (auto& [slot, id] : team["equip"].members())
            if (int piece = Json(id).number()) pieces[slot] = d.item(piece).all;
        const int64_t cpi = team["cpi"].big() + team["bonus_cpi"].big();
        power += cpi;
        out.push_back(JsonObject{{"type", team["type"].value()}, {"equip", std::move(pieces)}, {"cpi", cpi}});
    }
    return out;
}

static void showHeroes(Deed& d, boost::json::array heroes) { // and what they have together
    for (auto& hero : heroes)
        for (auto* value : {"hp", "atk", "def", "crit", "tenacity", "hit", "dodge", "speed"})
            practice::add(d.data, value, Json(hero)[value].big());
    d.data["heros"] = std::move(heroes);
}

static void showOwnCard(Deed& d) {
    for (auto* member : {"uid", "role_name", "sign", "mod", "quality", "vip", "level", "exp", "league_id",
             "league_name", "short_name", "cpi", "icon_ex"})
        if (Json value = d.role[member]) d.data[member] = value.value();
    d.data["open"] = d.role.number("fight_max");
    boost::json::array heroes;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros")) {
        if (hero.gone || hero.number("pos") <= 0) continue;
        JsonObject one = hero.all;
        if (auto* row = d.design.heroList[int(hero.number("sysid"))]; row && !one.contains("mod"))
            one["mod"] = row->model;
        heroes.push_back(std::move(one));
    }
    showHeroes(d, std::move(heroes));
    int64_t equipment = 0;
    d.data["equip"] = worn(d, equipment);
    const int64_t book = practice::collected(d).power * d.fighting(),
                  goddesses =
                      d.role.number("goddess_cpi") + d.record("goddess").number("power" + d.role.text("league_id"));
    d.data["equip_cpi"] = equipment;
    d.data["collect_cpi"] = book;
    d.data["goddess_cpi"] = goddesses;
    d.data["team_cpi"] = d.role.number("cpi") - equipment - book - goddesses; // all else makes the team stronger
}

// The same for another player: pieces as good as their level allows, for the later teams weaker ones. Together they
// have the power that the card tells.
static boost::json::array wornBy(Deed& d, const Thing& card) {
    constexpr int teams = 5;
    const int best = practice::gradeAt(d.design, card.number("level"));
    std::mt19937 chance(practice::luckOf(card.text("uid")));
    boost::json::array out;
    int64_t power = card.number("equip_cpi"), worth = 0;
    for (int type = 1; type <= teams; ++type) {
        JsonObject pieces;
        int64_t sum = 0;
        for (auto* place : d.design.getEquipIndexList(type)) {
            const int grade = sum + worth ? best - type / 2 - int(chance() % 2) : best;
            if (grade < 1) continue;
            const std::string piece = place->equip_type + "_" + std::to_string(grade);
            pieces["s" + std::to_string(pieces.size() + 1)] = {{"sysid", piece}, {"num", 1}};
            sum += grade * grade;
        }
        worth += sum;
        out.push_back(JsonObject{{"type", type}, {"equip", std::move(pieces)}, {"cpi", sum}});
    }
    for (auto& team : out) { // each has its part of the power
        JsonValue& cpi = team.as_object()["cpi"];
        const int64_t sum = Json(cpi).big(), part = worth ? power * sum / worth : 0;
        worth -= sum;
        power -= part;
        cpi = part;
    }
    return out;
}

// Others fight with who is about as strong, where the levels of both let them in, and only since the server has opened.
static bool haveMet(Deed& d, const Thing& one, const Thing& other, Json fight) {
    const auto [weaker, stronger] = std::minmax({one.number("cpi"), other.number("cpi")});
    const int64_t time = fight["time"].big(), level = std::min(one.number("level"), other.number("level"));
    auto isClosed = [&](const menus& door) { return door.name == fight["type"].text() && level < door.level; };
    return one.text("uid") != other.text("uid") && stronger < 2 * weaker && time >= d.role.number("open_time") &&
           time <= int64_t(d.now()) && std::ranges::none_of(d.design.MenusList, isClosed);
}

// The newest one first. The logs are those of whoever looks at the card.
static boost::json::array fightsOf(Deed& d, const Thing& who) {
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

static void showCard(Deed& d) {
    const std::string uid = d.request["uid"].text();
    for (Json one : d.record("friends")["friend"])
        if (one["uid"].text() == uid) d.data["isfriend"] = 1;
    const Thing& card = d.card(uid);
    if (!card["role_name"]) d.refuse("player_not_exist");
    d.data["league_pos"] = practice::postOf(d, uid);
    d.data["combat_logs"] = fightsOf(d, card);
    if (uid == d.role.text("uid")) return showOwnCard(d);
    auto* next = d.design.RoleLevelupExpList[int(card.number("level")) + 1];
    d.data["exp"] = next ? next->exp() * (practice::luckOf(uid) >> 28) / 16 : 0; // some way to the next level
    // The power of the player's heroes has their equipment in it as well, unless they have begun as a newcomer.
    const int64_t inHeroes = d.role.text("start") == "new" ? 0 : card.number("equip_cpi");
    showHeroes(d, practice::formationOf(d.design, card, card.number("team_cpi") + inHeroes));
    d.data["equip"] = wornBy(d, card);
    d.data["open"] = practice::openPlaces(d.design, int(card.number("level")));
}

Deeds FightDeeds() {
    return {
        {"Role.info", showCard},
        {"Friend.fight", spar},
        {"Practice.won", [](Deed& d) { d.change["give"] = d.request["reward"].text(); }}, // of a sample fight
        {"Arena.combatlog", [](Deed& d) { d.replay(d.request["id"].text()); }},
    };
}
