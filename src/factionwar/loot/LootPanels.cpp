#include "core/panels/PanelList.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWar.h"
#include "factionwar/loot/LeagueWarScorePanel.h"
#include "factionwar/older/LeagueWarLandAwardPanel.h"

void FactionWarHub::lootPanels(PanelList& all) {
    auto outpost = [this] {
        showLeagueWar();
        leagueWar->warHangPanel->show();
    };
    all.add("WarHangPanel", outpost);
    all.add("WarHangPanel.fightsOn", outpost).press("startBtn").after(2);
    all.add("LeagueWarAwardPanel", [this] {
        showLeagueWar();
        leagueWar->rankPanel->show();
    });
    all.made<LeagueWarScorePanel>("LeagueWarScorePanel"); // opened by the battlefield
    all.made<LeagueWarLandAwardPanel>("LeagueWarLandAwardPanel");
}
