// Fortresses of the world war: their rows in the list of panels, and how they are opened.
#include "core/models/DataManager.h"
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
    fort("Wow3FortPanel.full", 3).after(4.5f);
    auto wanted = [] { // the way from the army
        main->worldMap->showWorldWarPanel();
        main->worldMap->worldWarPanel->skip2Fort = 9;
        main->worldMap->worldWarPanel->map->openFortress(3);
    };
    all.add("Wow3FortPanel.wanted", wanted).after(2);
    fort("Wow3FortPanel.plan", 2).press("upBtn");
    fort("Wow3FortPanel.grows", 1).after(1.7f);
    for (auto* name : {"WorldWarPanel.fortressRises", "WorldWarPanel.fortressGrows"})
        all.add(name, [] { main->worldMap->showWorldWarPanel(); }).after(1.7f);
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
