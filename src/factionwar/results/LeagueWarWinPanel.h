// What a fight for a city has brought, small at the edge, so that the field stays in sight. It goes by itself or at a
// tap. Then an adventure may follow: Data->of<LeagueWarData>().type has it.
//   Field<LeagueWarWinPanel> winPanel{this, "winPanel", Hidden};
//   winPanel->show(Data->of<LeagueWarData>().res, true);
#pragma once
#include "factionwar/results/LeagueWarEventPanel.h"
#include "pieces/AwardGivePanel.h"

class LeagueWarWinPanel : public AwardGivePanel {
public:
    void show(const std::string& resStr, bool showNow); // without a reward the adventure comes at once
    void onEnable() override;
    void onDisable() override;

private:
    void close() { setActive(false); }
    void showEvent();
    Ref<LeagueWarEventPanel> eventPanel; // beside it, for it is seen when this one is not
};
