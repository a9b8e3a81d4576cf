// Fights that are had for the asking, and those that are seen again.
#include "practice/Deed.h"

using practice::Army;

// One from the log of the card that was looked at last.
static JsonObject listed(Deed& d, const std::string& id) {
    Thing& fights = d.record("fights");
    JsonValue card = d.look("Role.info", {{"uid", fights.text("card")}});
    for (Json log : Json(card)["combat_logs"]) {
        if (log["combatid"].text() != id) continue;
        unsigned seed = unsigned(std::hash<std::string>()(id));
        int level = log["level"].number();
        Army one = d.player(fights.text("card"));
        Army other = practice::strangers(d.design, level / 4, level, log["role_name"].text(), log["mod"].text(), seed);
        bool won = log["win"].number();
        if (won == (one.power < other.power)) other.power = won ? one.power * 9 / 10 : one.power * 11 / 10;
        return practice::fightReport(d.design, Fight::Guest, one, other, seed);
    }
    d.refuse("这场战斗已经没有记录了");
}

// One from the player's own logs that was fought while nobody looked.
static std::optional<JsonObject> logged(Deed& d, const std::string& id) {
    for (auto* feature : {"ladder", "arena"}) {
        for (Json log : d.record(feature)["fights"]) {
            if (log["combatid"].text() != id) continue;
            Army own = d.own(), other = d.player(log["uid"].text());
            const bool won = log["win"].number();
            if (won == (own.power < other.power)) other.power = won ? own.power * 9 / 10 : own.power * 11 / 10;
            return practice::fightReport(d.design, Fight::Guest, own, other, unsigned(std::hash<std::string>()(id)));
        }
    }
    return {};
}

static void replay(Deed& d) {
    std::string id = d.request["id"].text(), own = d.record("fights").text(id);
    JsonObject report;
    if (!own.empty())
        report = boost::json::parse(own).as_object();
    else if (auto unseen = logged(d, id))
        report = *unseen;
    else
        report = listed(d, id);
    report["type"] = int(Fight::Guest); // back to where it was asked for
    d.tell("Combat.complete", std::move(report));
}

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
        {"Arena.combatlog", replay},
    };
}
