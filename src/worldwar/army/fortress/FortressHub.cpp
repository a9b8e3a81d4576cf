// Fortresses of the world war: their rows in the list of panels, and how they are opened.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/fortress/Wow3FortPanel.h"
#include "worldwar/army/fortress/Wow3FortressPanel.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"

void WorldArmyHub::showWow3FortPanel(int id) {
    auto& panel = wow3FortPanel.load();
    panel.id = id;
    panel.show();
    wow3FortPanel.showOver().showMovie();
}

void WorldArmyHub::showWow3FortressPanel(int id) {
    wow3FortressPanel.load().raise(id);
    wow3FortressPanel.showOver();
}

void WorldArmyHub::buildFortress(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land) {
    wow3FortressPanel.load().found(tile.pos(), land);
    wow3FortressPanel.showOver();
}

void WorldArmyHub::fortressPanels(PanelList& all) {
    auto fort = [&](const char* name, int id) -> PanelList::Row& {
        auto open = [id] {
            main->worldMap->showWorldWarPanel();
            main->worldMap->worldWarPanel->map->openFortress(id);
        };
        return all.add(name, open).after(2);
    };
    fort("Wow3FortPanel", 1);
    fort("Wow3FortPanel.young", 2);
    fort("Wow3FortPanel.complete", 3);
    fort("Wow3FortPanel.troop", 1).press("item1/itself");
    auto full = [this] { // the whole army lives there
        main->worldMap->showWorldWarPanel();
        main->worldMap->worldWarPanel->map->openFortress(3);
        auto moveIn = [] {
            boost::json::array troops;
            for (int id = 1, pid = 5002; id <= 4; ++id) {
                boost::json::array heroes;
                for (int pos = 1; pos <= 5; ++pos, ++pid)
                    heroes.push_back(JsonObject{{"heroid", pid}, {"pos", pos}, {"num", 1200}, {"max", 2400}});
                troops.push_back(
                    JsonObject{{"id", id}, {"leader", pid - 5}, {"num", 6000}, {"max", 12000}, {"heros", heroes}});
            }
            const JsonObject data{{"id", 3}, {"name", "晨雾堡"}, {"level", 4}, {"x", 437}, {"y", 836},
                {"troop", troops}};
            Socket->receive({std::string(CMD.WorldWar_fortressInfo), {{"data", data}}});
        };
        process().after(2, {this, moveIn});
    };
    all.add("Wow3FortPanel.full", full).after(4.5f);
    auto wanted = [] { // the way from the army
        main->worldMap->showWorldWarPanel();
        main->worldMap->worldWarPanel->skip2Fort = 9;
        main->worldMap->worldWarPanel->map->openFortress(3);
    };
    all.add("Wow3FortPanel.wanted", wanted).after(2);
    fort("Wow3FortPanel.plan", 2).press("upBtn");
    auto told = [](float when, int type, WorldPos tile) { // the server's message
        auto tell = [type, tile] {
            const JsonObject data{{"type", type}, {"done", 1}, {"x", tile.x}, {"y", tile.y}, {"name", "落日堡"}};
            Socket->receive({std::string(CMD.WorldWar_notify), {{"data", data}}});
        };
        main->process().after(when, {&*main, tell});
    };
    constexpr int rises = 8, grows = 9;
    auto grow = [told] {
        main->worldMap->showWorldWarPanel();
        main->worldMap->worldWarPanel->map->openFortress(1);
        told(1.6f, grows, {435, 841});
    };
    all.add("Wow3FortPanel.grows", grow).after(1.7f);
    for (int type : {rises, grows})
        all.add(type == rises ? "WorldWarPanel.fortressRises" : "WorldWarPanel.fortressGrows",
               [told, type] {
                   main->worldMap->showWorldWarPanel();
                   told(1.6f, type, type == rises ? WorldPos{437, 840} : WorldPos{435, 841});
               })
            .after(1.7f);
    auto found = [this] { // the way from the map
        main->worldMap->showWorldWarPos(437, 840);
        auto choose = [this] {
            if (!main->worldMap->worldWarPanel.loaded()) return;
            main->worldMap->worldWarPanel->map->hideSelcet();
            buildFortress({.type = TILE_LAND, .x = 437, .y = 840}, Cache->WowPersonalBuildingInfoList[12]);
        };
        process().after(1.5f, {this, choose});
    };
    all.add("Wow3FortressPanel", found).after(2.5f);
    all.add("Wow3FortressPanel.name", found).after(2.5f).press("bottom/buildPanel/buildBtn");
}
