#include "worldwar/WorldWarHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "worldwar/economy/WorldWarRuneData.h"
#include "worldwar/map/WorldWarChatData.h"
#include "worldwar/map/WorldWarData.h"

void WorldWarHub::join(HubRows& hub) {
    joinSession(hub);
    auto rune = [this](int tab) { return Handler<int>(this, [this, tab](int) { showRunePanel(tab); }); };
    hub.menu({
        .name = "WorldWarPanel",
        .button = "worldWarBtn",
        .open = {this, &WorldWarHub::showWorldWarPanel},
        .screen = {this, [this](int) { showWorldWarPanel(); }},
        .runs = [] { return Data->role->wow_open == 1; },
    });
    hub.menu({.name = "Wow3WorkshopPanel", .screen = {this, [this](int) { showWorkShopPanel(); }}});
    hub.menu({.name = "RuneSetPanel", .screen = rune(0)});
    hub.menu({.name = "RuneEcmPanel", .screen = rune(1)});
    hub.menu({.name = "RuneDevPanel", .screen = rune(2)});
    hub.menu({.name = "RuneDecPanel", .screen = rune(3)});
    hub.menu({.name = "Wow3ChatPanel", .screen = {this, [this](int) { showWow3ChatPanel(nullptr, ""); }}});
    hub.menu(
        {.name = "Wow3SciencePanel", .screen = {this, [this](int id) { skip2Wow3SciencePanel(scienceTab(id), id); }}});
}

int WorldWarHub::scienceTab(int id) { return id == 1 || (id >= 18 && id <= 21) ? 3 : id >= 22 && id <= 28 ? 2 : 1; }

// --- what the session brings ---

void WorldWarHub::joinSession(HubRows& hub) {
    worldWarPanel.closer = {this, [this] { // what lies on it first
                                wow3MainPanel.loaded() ? hideWow3MainPanel() : hideRunePanel();
                                hideWorldWarPanel();
                            }};
    int rank = 310;
    for (std::string_view name : {"wood", "food", "iron", "rock", "hinotama", "mizunotama", "kinotama"})
        hub.change(rank++, name, {this, [name](Json value) { Data->role->update(name, value); }});
    hub.change(320, "prestige", {this, [](Json value) {
                                     if (Data->worldWar->upres) Data->worldWar->upres->prestige = value.number();
                                 }});
    hub.change(330, "rune", {this, &WorldWarHub::onRunes});
    rank = 340;
    for (std::string_view name : {"license_num", "license_expire"})
        hub.change(rank++, name, {this, [name](Json value) { Data->worldWar->update(name, value); }});
}

void WorldWarHub::onRunes(Json change) {
    auto& runes = *Data->worldwarrune;
    if (!runes.runeList) return;
    for (auto& [name, rune] : change["update"].members())
        if (int id = ToolKit::str2Int(name)) runes.UpdateRuneList(id, rune);
    for (Json id : change["delete"])
        runes.DeleteRuneById(id.number());
}

void WorldWarHub::onWow3ChatMsg(const Message& msg) { Data->worldWarChat->AddMsg(msg.data()); }

void WorldWarHub::onWow3MarkInfo(const Message& msg) { // the open map hears it by itself
    auto& marks = Data->worldWar->markList;
    if (msg.data()["op"].number() != 1 || worldWarPanel.loaded() || !marks) return;
    auto mark = BaseData::json2info<WorldWarData::Mark>(msg.data());
    (*marks)[std::to_string(mark.x) + "|" + std::to_string(mark.y)] = mark;
}

void WorldWarHub::showTargetDone(int id) {
    auto* target = Cache->WowMissonList[id];
    main->town->indexPanel->showBanner(target ? tr("IndexPanel.targetTxt", target->title) : "");
}
