#include "worldwar/army/WorldArmyHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "worldwar/army/countries/Wow3BornPanel.h"
#include "worldwar/army/countries/Wow3MapPanel.h"
#include "worldwar/army/countries/Wow3MigratePanel.h"
#include "worldwar/army/fortress/Wow3FortPanel.h"
#include "worldwar/army/fortress/Wow3FortressPanel.h"
#include "worldwar/army/reports/Wow3ReportPanel.h"
#include "worldwar/army/reports/Wow3ReportResultPanel.h"
#include "worldwar/army/reports/Wow3SiegeAnimationPanel.h"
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
    if (Data->worldWar->mainCityPos) return page();
    if (main->worldMap->worldWarPanel.visible()) return showWow3BornPanel();
    wanted_ = std::move(page);
    main->worldMap->showWorldWarPanel();
}

void WorldArmyHub::onWorldInfo(const Message& msg) {
    if (wanted_ && msg.data()["x"].number()) return invoke(0, &WorldArmyHub::openCity);
    wanted_ = {};
}

void WorldArmyHub::showWow3BattlePanel(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land,
    int march) {
    auto& panel = wow3BattlePanel.load();
    panel.tileInfo = tile;
    panel.resInfo = land;
    panel.type = ::March(march);
    wow3BattlePanel.showOver();
}

void WorldArmyHub::showRecruitPanel(const WorldWarArmyData::NewTroopInfo&, Handler<>) { wow3RecruitPanel.showOver(); }
void WorldArmyHub::showRecruitAccPanel(const WorldWarArmyData::NewTroopInfo&, Handler<>) {
    wow3RecruitAccPanel.showOver();
}

void WorldArmyHub::showWow3FortPanel() {
    if (wow3FortPanel.visible()) return; // it was asked for anew and draws itself
    wow3FortPanel.load().show();
    wow3FortPanel.showOver().showMovie();
}

void WorldArmyHub::showWow3FortressPanel() {
    wow3FortressPanel.load().raise();
    wow3FortressPanel.showOver();
}

void WorldArmyHub::buildFortress(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land) {
    wow3FortressPanel.load().found(tile.pos(), land);
    wow3FortressPanel.showOver();
}

void WorldArmyHub::showWow3MapPanel() { wow3MapPanel.show(); }
void WorldArmyHub::showWow3BornPanel() { wow3BornPanel.show(); }

// --- reports ---

void WorldArmyHub::showWow3ReportPanel() { wow3ReportPanel.show(); }

void WorldArmyHub::showWow3ReportDetail(int id) {
    auto told = [this](const Message& msg) { openReport(msg, Wow3ReportResultPanel::Guest); };
    Socket->AskNewest(CMD.WorldWar_viewReport, {{"id", id}}, {this, told});
}

void WorldArmyHub::lookWow3Report(int id, int win) {
    ReportField::prepare(process(), win);
    auto told = [this](const Message& msg) { openReport(msg, Wow3ReportResultPanel::Own); };
    Socket->AskNewest(CMD.WorldWar_getReportInfo, {{"id", id}}, {this, told});
}

void WorldArmyHub::openReport(const Message& msg, int reader) {
    Data->worldWarArmy->initReportDetail(msg.data());
    auto open = [this, reader, report = *Data->worldWarArmy->reDetail] {
        wow3ReportResultPanel.showOver().show(report, Wow3ReportResultPanel::Reader(reader));
    };
    auto& fights = Data->worldWarArmy->reDetail->detailList;
    constexpr int nobody = 2;
    ReportField::prepare(process(), fights.empty() ? nobody : fights.back().win, {this, open});
}

void WorldArmyHub::showWow3SiegeAnimationPanel(int siege) {
    Wow3SiegeAnimationPanel::prepare(process(), {this, [this, siege] { wow3SiegeAnimationPanel.load().show(siege); }});
}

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
    auto fort = [&](const char* name, int id) -> PanelList::Row& {
        auto open = [id] {
            main->worldMap->showWorldWarPanel();
            Socket->AskNewest(CMD.WorldWar_fortressInfo, {{"id", id}}, {});
        };
        return all.add(name, open).after(2);
    };
    fort("Wow3FortPanel", 1);
    fort("Wow3FortPanel.young", 2);
    fort("Wow3FortPanel.complete", 3);
    fort("Wow3FortPanel.troop", 1).press("item1/itself");
    fort("Wow3FortPanel.plan", 2).press("upBtn");
    auto told = [](float when, int type, WorldPos tile) { // by the server
        auto tell = [type, tile] {
            const JsonObject data{{"type", type}, {"done", 1}, {"x", tile.x}, {"y", tile.y}, {"name", "落日堡"}};
            Socket->receive({std::string(CMD.WorldWar_notify), {{"data", data}}});
        };
        ToolKit::delayCall(when, {&*main, tell});
    };
    all.add("Wow3FortressPanel", found(false)).after(2);
    all.add("Wow3FortressPanel.name", found(true)).after(2);
    all.made<Wow3FortressUpPanel>("Wow3FortressUpPanel", [](auto& panel) {
        Data->worldWarArmy->initFortressInfo(boost::json::parse(R"({"id": 1, "level": 2, "x": 435, "y": 841})"));
        panel.show();
    });
    all.add("Wow3ReportPanel", [this] { showWow3ReportPanel(); }).after(1.5f);
    auto report = [&](const char* name, int id) {
        all.add(std::string("Wow3ReportResultPanel") + name,
               [this, id] {
                   showWow3ReportPanel();
                   lookWow3Report(id, 0);
               })
            .after(2.5f);
    };
    report("", 1);
    report(".lost", 2);
    report(".tied", 3);
    report(".defended", 4);
    report(".none", 5);
    all.add("Wow3ReportResultPanel.link", [this] { showWow3ReportDetail(901); }).after(2.5f);
    all.add("Wow3SiegeAnimationPanel", [this] { showWow3SiegeAnimationPanel(1); }).after(2.2f);
    all.add("Wow3SiegeAnimationPanel.pass", [this] { showWow3SiegeAnimationPanel(2); }).after(2.2f);
    constexpr int rises = 8, grows = 9;
    auto grow = [told] {
        main->worldMap->showWorldWarPanel();
        Socket->AskNewest(CMD.WorldWar_fortressInfo, {{"id", 1}}, {});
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
    auto found = [this] { // of a player who looks at the map
        main->worldMap->showWorldWarPos(437, 840);
        auto choose = [this] {
            main->worldMap->worldWarPanel->map->hideSelcet();
            buildFortress({.type = TILE_LAND, .x = 437, .y = 840}, Cache->WowPersonalBuildingInfoList[12]);
        };
        ToolKit::delayCall(1.5f, {this, choose});
    };
    all.add("Wow3FortressPanel", found).after(2.5f);
    all.add("Wow3FortressPanel.name", found).after(2.5f).press("bottom/buildPanel/buildBtn");
    auto march = [&](const char* name, WorldPos to, ::March kind, int troop) {
        auto open = [this, to, kind] {
            main->worldMap->showWorldWarPos(to.x, to.y);
            WorldWarData::TileInfo tile{.type = TILE_LAND, .x = to.x, .y = to.y, .uid = Data->role->uid};
            if (kind == ::March::MoveIn) tile.type = TILE_FORTRESS;
            if (kind == ::March::AttackFree) tile.type = TILE_BUILDING_MIDDLE;
            const int terrain = main->worldMap->worldWarPanel->map->searchMap(to);
            showWow3BattlePanel(tile, Cache->WowPersonalBuildingInfoList[terrain], int(kind));
        };
        auto& row = all.add(std::string("Wow3BattlePanel") + name, open).after(2);
        if (troop) row.press("bottom/itemScrollView/#" + std::to_string(troop));
    };
    march("", {436, 835}, ::March::Attack, 0);
    march(".attack", {434, 835}, ::March::Attack, 1);
    march(".hopeless", {427, 831}, ::March::AttackFree, 1);
    march(".farm", {434, 840}, ::March::Farm, 1);
    march(".moveIn", {435, 841}, ::March::MoveIn, 3);
    auto nobody = [this] {
        showWow3BattlePanel({.type = TILE_LAND, .x = 434, .y = 835}, nullptr, int(::March::Attack));
        auto none = [] { Socket->receive({std::string(CMD.WorldWar_troop), {{"data", JsonObject()}}}); };
        process().after(.5f, {this, none});
    };
    all.add("Wow3BattlePanel.nobody", nobody).after(1.2f);
    all.add("Wow3BornPanel", [this] { showWow3BornPanel(); }).after(1.5f);
    auto overview = [&](const char* name, bool whole) { // of a player who looks at the own city
        all.add(name,
               [this, whole] {
                   main->worldMap->showWorldWarPanel();
                   ToolKit::delayCall(1, {this, [this, whole] {
                                              showWow3MapPanel();
                                              wow3MapPanel->openBig = whole;
                                          }});
               })
            .after(2.5f);
    };
    overview("Wow3MapPanel", true);
    overview("Wow3MapPanel.country", false);
    auto lives = [](Wow3MigratePanel&) { Data->worldWar->city = 3; };
    all.made<Wow3MigratePanel>("Wow3MigratePanel", lives);
    all.made<Wow3MigratePanel>("Wow3MigratePanel.sure", lives).press("okBtn");
}
