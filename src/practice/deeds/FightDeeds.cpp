// Fights with players that one meets, and fights that are watched again.
#include "practice/Deed.h"

static void spar(Deed& d) {
    const std::string uid = d.request["uid"].text();
    const auto fought = d.fight(Fight::Guest, d.player(uid));
    constexpr size_t kept = 20;
    practice::addFirst(d.record("fights").rows("spars"),
        JsonObject{{"uid", uid}, {"combatid", fought.combatid}, {"win", int(fought.won)}, {"time", int64_t(d.now())}},
        kept);
}

Deeds FightDeeds() {
    return {
        {"Friend.fight", spar},
        {"Practice.won", [](Deed& d) { d.change["give"] = d.request["reward"].text(); }}, // of a sample fight
        {"Arena.combatlog", [](Deed& d) { d.replay(d.request["id"].text()); }},
    };
}
