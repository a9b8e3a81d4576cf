#include "worldwar/army/WorldArmyHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "worldwar/army/countries/Wow3BornPanel.h"
#include "worldwar/army/countries/Wow3MapPanel.h"
#include "worldwar/army/countries/Wow3MigratePanel.h"
#include "worldwar/army/troops/Wow3BattlePanel.h"
#include "worldwar/army/troops/Wow3MainPanel.h"
#include "worldwar/economy/WorldEconomyHub.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"

void WorldArmyHub::showWow3ArmyPanel(int troop) {
    enterCity({this, [this, troop] {
                   wow3MainPanel.load().look(troop);
                   wow3MainPanel.show();
               }});
}

void WorldArmyHub::skip2Wow3SciencePanel(int tab, int id) {
    enterCity({this, [tab, id] { main->worldEconomy->showSciences(tab, id); }});
}

void WorldArmyHub::enterCity(Handler<> page) {
    const auto& world = Data->of<WorldWarData>();
    if (world.mainCityPos) return page();
    auto& war = main->worldMap->worldWarPanel;
    if (world.Init && war.visible()) return showWow3BornPanel();
    main->worldMap->showWorldWarPanel();
    auto enter = [&war, page] {
        if (war.visible()) page();
    };
    war->map->whenKnown({this, enter});
}

void WorldArmyHub::showWow3BattlePanel(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land,
    March march) {
    auto& panel = wow3BattlePanel.load();
    panel.tileInfo = tile;
    panel.resInfo = land;
    panel.type = march;
    if (auto* war = main->worldMap->worldWarPanel.get()) war->makeRoom();
    wow3BattlePanel.showOver();
}

void WorldArmyHub::showWow3MapPanel() { wow3MapPanel.show(); }
void WorldArmyHub::showWow3BornPanel() { wow3BornPanel.show(); }

void WorldArmyHub::panels(PanelList& all) {
    all.add("Wow3MainPanel", [this] { showWow3ArmyPanel(); }).after(2);
    auto troop = [&](const char* name, const char* card) {
        all.add(std::string("Wow3MainPanel.") + name, [this] { showWow3ArmyPanel(); }).after(2).press(card);
    };
    troop("conscripts", "Wow3ArmyPanel/troop1");
    troop("wants", "Wow3ArmyPanel/troop2");
    troop("fortress", "Wow3ArmyPanel/troop3");
    troop("away", "Wow3ArmyPanel/troop4");
    all.made<Wow3RecTipPanel>("Wow3RecTipPanel",
        [](auto& panel) { panel.show({.heroid = 5002}, 2200, Wow3RecTipPanel::Leaves, {}); });
    fortressPanels(all);
    reportPanels(all);
    soldierPanels(all);
    territoryPanels(all);
    auto march = [&](const char* name, WorldPos to, ::March kind, int troop, int type = TILE_LAND) -> auto& {
        auto open = [this, to, kind, type] {
            main->worldMap->showWorldWarPos(to.x, to.y);
            const WorldWarData::TileInfo tile{.type = type, .x = to.x, .y = to.y, .uid = Data->role->uid};
            const int terrain = main->worldMap->worldWarPanel->map->searchMap(to);
            showWow3BattlePanel(tile, Cache->WowPersonalBuildingInfoList[terrain], kind);
        };
        auto& row = all.add(std::string("Wow3BattlePanel") + name, open).after(2);
        if (troop) row.press("bottom/itemScrollView/#" + std::to_string(troop));
        return row;
    };
    march("", {436, 835}, ::March::Attack, 0);
    march(".attack", {434, 835}, ::March::Attack, 1);
    march(".hopeless", {427, 831}, ::March::AttackFree, 1, TILE_BUILDING_MIDDLE);
    march(".siege", {491, 790}, ::March::AttackFree, 0, TILE_BUILDING_LARGE)
        .press("bottom/cityScrollView/#2")
        .press("bottom/itemScrollView/#1");
    march(".waits", {434, 835}, ::March::Attack, 0).press("bottom/cityScrollView/#2").press("bottom/itemScrollView/#2");
    march(".farm", {434, 840}, ::March::Farm, 1);
    march(".moveIn", {435, 841}, ::March::MoveIn, 3, TILE_FORTRESS);
    auto nobody = [this] { showWow3BattlePanel({.type = TILE_LAND, .x = 434, .y = 835}, nullptr, ::March::Attack); };
    all.add("Wow3BattlePanel.nobody", nobody).after(1.2f);
    all.add("Wow3BornPanel", [this] { showWow3BornPanel(); }).after(1.5f);
    auto overview = [&](const char* name, bool whole) { // the player looks at the own city
        all.add(name,
               [this, whole] {
                   main->worldMap->showWorldWarPanel();
                   auto look = [this, whole] {
                       showWow3MapPanel();
                       wow3MapPanel->openBig = whole;
                   };
                   process().after(1, {this, look});
               })
            .after(2.5f);
    };
    overview("Wow3MapPanel", true);
    overview("Wow3MapPanel.country", false);
    auto lives = [](Wow3MigratePanel&) { Data->of<WorldWarData>().city = 3; };
    all.made<Wow3MigratePanel>("Wow3MigratePanel", lives);
    all.made<Wow3MigratePanel>("Wow3MigratePanel.sure", lives).press("okBtn");
}
