// What a fight for a city has brought. When it is closed, an adventure may follow: Data->leagueWar->type has it.
//   Field<LeagueWarWinPanel> winPanel{this, "winPanel", Hidden};
//   winPanel->show(Data->leagueWar->res, true);
#pragma once
#include "factionwar/results/LeagueWarEventPanel.h"
#include "pieces/AwardGivePanel.h"

class LeagueWarWinPanel : public AwardGivePanel {
public:
    void show(const std::string& resStr, bool showNow); // without a reward the adventure comes at once
    void onDisable() override;

private:
    void showEvent();
    Ref<LeagueWarEventPanel> eventPanel; // beside it, for it is seen when this one is not
};
