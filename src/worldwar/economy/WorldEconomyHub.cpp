#include "worldwar/economy/WorldEconomyHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/Wow3PolicyPanel.h"
#include "worldwar/economy/Wow3SciencePanel.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"

void WorldEconomyHub::join(HubRows& hub) {
    hub.menu({
        .name = "Wow3SciencePanel",
        .screen = {this, [](int id) { main->worldArmy->skip2Wow3SciencePanel(scienceTab(id), id); }},
    });
    auto prestige = [](Json value) {
        auto& resources = Data->of<WorldWarEconomyData>().upres;
        if (resources) resources->prestige = value.number();
        if (auto* war = main->worldMap->worldWarPanel.get()) war->income->show();
    };
    hub.change(320, "prestige", {this, prestige});
}

int WorldEconomyHub::scienceTab(int id) {
    return id == 1 || (id >= 18 && id <= 21) || id == Wow3SciencePanel::exchange ? 3 : id >= 22 && id <= 28 ? 2 : 1;
}

void WorldEconomyHub::showSciences(int tab, int id) {
    wow3SciencePanel.load().look(tab, id);
    wow3SciencePanel.show();
}

void WorldEconomyHub::showWow3PolicyPanel() { wow3PolicyPanel.showOver().show(); }

// If a finished science makes troops stronger, the city's troops are asked for again, whatever panel is open.
void WorldEconomyHub::onTechDone(const Message& msg) {
    auto& known = Data->of<WorldWarEconomyData>().scienceList;
    Sciences::Known untold;
    Sciences all{Cache->of<WorldEconomyTables>(), known ? *known : untold};
    const int id = msg.data()["id"].number(), level = msg.data()["level"].number();
    const auto changed = all.finish(id, level);
    if (changed.empty()) return;
    const bool seen = wow3SciencePanel.visible();
    if (seen) wow3SciencePanel->techDone(changed);
    const bool troops = seen || main->worldArmy->wow3MainPanel.visible();
    if (troops && all.changesTroops(id, level)) Socket->Send(CMD.WorldWar_troop);
}

void WorldEconomyHub::panels(PanelList& all) {
    auto sky = [&](const char* name, int tab, int id) -> PanelList::Row& {
        return all
            .add(std::string("Wow3SciencePanel") + name, [tab, id] { main->worldArmy->skip2Wow3SciencePanel(tab, id); })
            .after(2);
    };
    sky("", 1, 0);
    sky(".resources", 2, 22);
    sky(".base", 3, 20);
    sky(".strip", 1, 12).press("missionPanel/strip/showhideBtn");
    auto window = [&](const char* name, int id) {
        auto open = [this, id] {
            wow3SciencePanel.load().opens = id;
            main->worldArmy->skip2Wow3SciencePanel(1, 0);
        };
        all.add(name, open).after(2);
    };
    window("Wow3ScienceAllpopupPanel", 11);
    window("Wow3ScienceAllpopupPanel.runs", 15);
    window("Wow3ScienceAllpopupPanel.closed", 31);
    window("Wow3ScienceAllpopupPanel.top", 2);
    window("Wow3ScienceAllpopupPanel.gold", 10);
    window("Wow3ScienceAllpopupPanel.dear", 14);
    window("Wow3ScienceAllpopupPanel.effects", 20);
    window("Wow3SciencePopupPanel", 4);
    auto policies = [this] {
        main->worldMap->showWorldWarPanel();
        showWow3PolicyPanel();
    };
    all.add("Wow3PolicyPanel", policies).after(2);
    all.add("Wow3PolicyPanel.migrate", policies).after(2).press("mBtn2");
}
