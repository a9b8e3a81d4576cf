// The rewards of a fight for a city, in a small window at the edge, so that the battlefield stays visible. The next tap
// closes it, wherever it is, and does on the field what it always does: whoever goes on fighting needs no tap for this.
// It also makes room for other news, which wait for three seconds. Then an event may follow, if
// Data->of<LeagueWarData>().type is not 0; in that case they wait for its end.
//   Field<LeagueWarWinPanel> winPanel{this, "winPanel", Hidden};
//   winPanel->show(Data->of<LeagueWarData>().res, true);
#pragma once
#include "factionwar/results/LeagueWarEventPanel.h"
#include "pieces/AwardGivePanel.h"

class LeagueWarWinPanel : public AwardGivePanel {
public:
    void show(const std::string& resStr, bool showNow); // without a reward the event opens at once
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override;

private:
    void showEvent();
    const Node* below() const;
    const Node* field_ = nullptr;        // only compared: another page that opens over it takes the card's place
    Ref<LeagueWarEventPanel> eventPanel; // a sibling, so that it stays visible when this panel closes
};
