#include "worldwar/WorldWarHub.h"
#include "core/DataManager.h"
#include "core/RoleData.h"

void WorldWarHub::join(HubRows& hub) {
    auto rune = [this](int tab) { return Handler<int>(this, [this, tab](int) { showRunePanel(tab); }); };
    hub.menu({.name = "WorldWarPanel",
        .button = "worldWarBtn",
        .open = {this, &WorldWarHub::showWorldWarPanel},
        .screen = {this, [this](int) { showWorldWarPanel(); }},

        .runs = [] { return Data->role->wow_open == 1; }});
    hub.menu({.name = "Wow3WorkshopPanel", .screen = {this, [this](int) { showWorkShopPanel(); }}});
    hub.menu({.name = "RuneSetPanel", .screen = rune(0)});
    hub.menu({.name = "RuneEcmPanel", .screen = rune(1)});
    hub.menu({.name = "RuneDevPanel", .screen = rune(2)});
    hub.menu({.name = "RuneDecPanel", .screen = rune(3)});
    hub.menu({.name = "Wow3ChatPanel", .screen = {this, [this](int) { showWow3ChatPanel(nullptr, ""); }}});
    hub.menu({.name = "Wow3SciencePanel", .screen = {this, [this](int id) { skip2Wow3SciencePanel(scienceTab(id), id); }}});
}

int WorldWarHub::scienceTab(int id) { return id == 1 || (id >= 18 && id <= 21) ? 3 : id >= 22 && id <= 28 ? 2 : 1; }
