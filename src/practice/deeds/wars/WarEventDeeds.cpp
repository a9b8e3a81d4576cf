// The adventures after a fight for a city. A player who tries their luck is told what became of it.
#include "factionwar/results/WarEventTables.h"
#include "practice/wars/FactionWar.h"
#include <algorithm>

namespace {
using practice::FactionWar;

void bring(Deed& d, FactionWar& war, int type, const std::string& value) {
    const bool morale = type == league_war_event::Morale;
    if (type == league_war_event::Reward) d.bring(value);
    if (!morale && type != league_war_event::Damage) return;
    const char* power = morale ? "morale" : "hurt";
    const int64_t least = morale ? 0 : -50; // bad luck weakens the next blows
    war.own.set(power, std::max(least, war.own.number(power) + toNumber(value.substr(0, value.find('%')))));
}

void choose(Deed& d) {
    FactionWar war(d);
    auto* event = d.design.of<WarEventTables>().LeagueWarEventList[int(war.own.number("event"))];
    if (!event) d.refuse("他已经走远了");
    war.own.set("event", 0);
    const bool tries = d.request["choose"].number() == 1, lucky = d.chance(100) < event->rate_success;
    if (tries && lucky) bring(d, war, event->type_success, event->value_success);
    if (tries && !lucky) bring(d, war, event->type_fail, event->value_fail);
    d.data = {{"choose", tries ? 1 : 0}, {"success", tries && lucky ? 1 : 0}, {"morale", war.own.number("morale")},
        {"hurt", war.own.number("hurt")}};
}

} // namespace

Deeds WarEventDeeds() {
    return {
        {"League.event", choose},
    };
}
