#include "worldwar/map/WorldMapHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/runes/WorldRunesHub.h"

void WorldMapHub::join(HubRows& hub) {
    worldWarPanel.closer = {this, &WorldMapHub::closeTop};
    hub.menu({
        .name = "WorldWarPanel",
        .button = "worldWarBtn",
        .open = {this, &WorldMapHub::showWorldWarPanel},
        .screen = {this, [this](int) { showWorldWarPanel(); }},
        .runs = [] { return Data->role->wow_open == 1; },
    });
    int rank = 340;
    for (std::string_view name : {"license_num", "license_expire"})
        hub.change(rank++, name, {this, [name](Json value) { Data->worldWar->update(name, value); }});
}

void WorldMapHub::closeTop() { // what lies on it first
    main->worldArmy->wow3MainPanel.loaded() ? main->worldArmy->hideWow3MainPanel() : main->worldRunes->hideRunePanel();
    hideWorldWarPanel();
}

void WorldMapHub::onWow3MarkInfo(const Message& msg) { // the open map hears it by itself
    auto& marks = Data->worldWar->markList;
    if (msg.data()["op"].number() != 1 || worldWarPanel.loaded() || !marks) return;
    auto mark = BaseData::json2info<WorldWarData::Mark>(msg.data());
    (*marks)[std::to_string(mark.x) + "|" + std::to_string(mark.y)] = mark;
}
