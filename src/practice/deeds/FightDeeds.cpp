// Fights that are had for the asking, and those that are seen again.
#include "practice/Deed.h"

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

static void showCard(Deed& d) {
    Thing& fights = d.record("fights");
    std::string uid = d.request["uid"].text();
    fights.set("card", d.request["uid"].value());
    for (Json one : d.record("friends")["friend"])
        if (one["uid"].text() == uid) d.data["isfriend"] = 1;
    if (fights["with " + uid]) d.data["combat_logs"] = boost::json::array{fights["with " + uid].value()};
}

Deeds FightDeeds() {
    return {
        {"Role.info", showCard},
        {"Friend.fight", spar},
        {"Arena.combatlog", [](Deed& d) { d.replay(d.request["id"].text()); }},
    };
}
