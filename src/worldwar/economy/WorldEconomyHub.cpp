#include "worldwar/economy/WorldEconomyHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/WorldWarEconomyData.h"

void WorldEconomyHub::join(HubRows& hub) {
    hub.menu({
        .name = "Wow3SciencePanel",
        .screen = {this, [](int id) { main->worldArmy->skip2Wow3SciencePanel(scienceTab(id), id); }},
    });
    hub.change(320, "prestige", {this, [](Json value) {
                                     auto& resources = Data->worldWarEconomy->upres;
                                     if (resources) resources->prestige = value.number();
                                 }});
}

int WorldEconomyHub::scienceTab(int id) { return id == 1 || (id >= 18 && id <= 21) ? 3 : id >= 22 && id <= 28 ? 2 : 1; }
