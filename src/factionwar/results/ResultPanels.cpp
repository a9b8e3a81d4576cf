#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/older/LeagueWarTop5.h"
#include "factionwar/results/LeagueWarEndPanel.h"
#include "factionwar/results/LeagueWarWinPanel.h"

void FactionWarHub::resultPanels(PanelList& all) {
    for (auto* name : {"LeagueWarEndPanel", "LeagueWarEndPanel.lost"})
        all.add(name, [this] { showLeagueWar(); }).after(2);
    auto five = [](bool folded) {
        return [folded](auto& strip) {
            std::vector<LeagueWarData::RankPlayerInfo> best;
            for (auto* name : {"月亮请假了", "赤月阿狼", "云上邮差", "炉火正旺", "北境来信"})
                best.push_back(
                    {.role_name = name, .mod = "saber", .quality = 4, .kill = 486, .rank = int(best.size()) + 1});
            strip.node().page = true; // shown without its battlefield
            strip.show(best);
            strip.setActive(true);
            if (!folded) strip.showFive();
        };
    };
    all.made<LeagueWarTop5>("LeagueWarTop5", five(false));
    all.made<LeagueWarTop5>("LeagueWarTop5.folded", five(true));
    all.made<LeagueWarWinPanel>("LeagueWarWinPanel",
           [](auto& panel) {
               panel.show("2:coin:2600;2:league_medal:4;3:food_3:1", true);
               panel.setActive(true);
           })
        .after(1.5f);
    auto adventure = [&](std::string name, int id, auto then) {
        auto open = [id, then](auto& panel) {
            Data->of<LeagueWarData>().type = id;
            panel.show();
            then(panel);
        };
        all.made<LeagueWarEventPanel>("LeagueWarEventPanel." + name, open).after(2);
    };
    for (int id = 1; id <= 9; ++id)
        adventure(std::to_string(id), id, [](auto&) {});
    adventure("good", 5, [](auto& panel) { panel.reveal(true); });
    adventure("bad", 9, [](auto& panel) { panel.reveal(false); });
}
