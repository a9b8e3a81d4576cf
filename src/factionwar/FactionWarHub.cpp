#include "factionwar/FactionWarHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "factions/FactionsHub.h"
#include "factionwar/LeagueWar.h"
#include "factionwar/WarTables.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"

void FactionWarHub::join(HubRows& hub) {
    Handler<> map{this, &FactionWarHub::showLeagueWar};
    for (auto fight : {Fight::FactionWar, Fight::FactionWar2}) {
        hub.route(fight, map);
        hub.land(fight, [] {
            auto* city = Data->of<LeagueWarData>().city.city;
            return city ? city->battle_bg : "";
        });
    }
    hub.menu({.name = "LeagueWarPanel", .link = map});
}

void FactionWarHub::showLeagueWar() {
    if (Data->role->league_id) return void(leagueWar.show());
    main->factions->showLeagueSelectPanel();
    Tip->show(tr("IndexPanel.showPanelByMenu.LeagueTip"));
}

void FactionWarHub::prepare() { Process::current().picture().prepare({{"warLand", {640, 0}}}); }

void FactionWarHub::onWarClose(const Message&) { Data->role->city_get.update(1); }

void FactionWarHub::panels(PanelList& all) {
    auto map = [this] { showLeagueWar(); };
    all.add("LeagueWar", map);
    all.add("LeagueWar.list", map).press("fightBtn");
    all.add("LeagueWar.cities", map).press("box2");
    all.add("LeagueWar.glory", map).press("box1");
    all.add("LeagueWar.side", map).press("point10/clickSign");
    gloryPanels(all);
    siegePanels(all);
    resultPanels(all);
    lootPanels(all);
}
