#include "factionwar/FactionWarHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"

void FactionWarHub::join(HubRows& hub) {
    Handler<> map{this, &FactionWarHub::showLeagueWar};
    for (auto fight : {Fight::FactionWar, Fight::FactionWar2})
        hub.route(fight, map);
    hub.menu({.name = "LeagueWarPanel", .link = map});
}

void FactionWarHub::onWarClose(const Message&) { Data->role->city_get.update(1); }
