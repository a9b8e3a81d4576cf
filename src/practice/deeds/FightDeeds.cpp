// Fights that are had for the asking, and those that are seen again.
#include "practice/Deed.h"
#include "practice/Goods.h"

// Friends remember the last one.
static void spar(Deed& d) {
    std::string uid = d.request["uid"].text();
    auto fought = d.fight(Fight::Guest, d.player(uid));
    JsonObject log{{"combatid", fought.combatid}, {"type", "友谊战"}, {"win", fought.won ? 0 : 1},
        {"time", int64_t(d.now())}};
    for (auto* member : {"role_name", "level", "mod", "quality"})
        log[member] = d.role[member].value();
    d.record("fights").set("with " + uid, std::move(log));
}

static void showOwnCard(Deed& d) {
    for (auto* member : {"uid", "role_name", "sign", "mod", "quality", "vip", "level", "exp", "league_id",
             "league_name", "short_name", "league_pos", "cpi", "hp", "atk", "def", "crit", "tenacity", "hit", "dodge",
             "speed", "icon_ex", "collect_cpi", "equip_cpi", "team_cpi", "goddess_cpi"})
        if (Json value = d.role[member]) d.data[member] = value.value();
    d.data["open"] = d.role.number("fight_max");
    boost::json::array heroes;
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (!hero.gone && hero.number("pos") > 0) heroes.emplace_back(hero.all);
    d.data["heros"] = std::move(heroes);
}

static void showCard(Deed& d) {
    Thing& fights = d.record("fights");
    std::string uid = d.request["uid"].text();
    fights.set("card", d.request["uid"].value());
    for (Json one : d.record("friends")["friend"])
        if (one["uid"].text() == uid) d.data["isfriend"] = 1;
    if (uid == d.role.text("uid")) return showOwnCard(d);
    const JsonValue card = d.look("Role.info", {{"uid", uid}});
    int open = practice::openPlaces(d.design, Json(card)["level"].number());
    for (Json hero : Json(card)["heros"])
        open = std::max(open, hero["pos"].number());
    d.data["open"] = open;
    if (fights["with " + uid]) d.data["combat_logs"] = boost::json::array{fights["with " + uid].value()};
}

Deeds FightDeeds() {
    return {
        {"Role.info", showCard},
        {"Friend.fight", spar},
        {"Arena.combatlog", [](Deed& d) { d.replay(d.request["id"].text()); }},
    };
}
