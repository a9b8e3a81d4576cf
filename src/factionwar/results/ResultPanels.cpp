#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/results/LeagueWarEndPanel.h"
#include "factionwar/results/LeagueWarWinPanel.h"

void FactionWarHub::resultPanels(PanelList& all) {
    all.made<LeagueWarEndPanel>("LeagueWarEndPanel");
    all.made<LeagueWarWinPanel>("LeagueWarWinPanel",
           [](auto& panel) {
               panel.show("2:coin:2600;2:league_medal:4;3:food_3:1", true);
               panel.setActive(true);
           })
        .after(1.5f);
    for (int id = 1; id <= 9; ++id)
        all.made<LeagueWarEventPanel>("LeagueWarEventPanel." + std::to_string(id),
               [id](auto& panel) {
                   Data->leagueWar->type = id;
                   panel.show();
               })
            .after(2);
}
