#include "factionwar/results/LeagueWarWinPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/ToolKit.h"
#include "engine/Process.h"
#include "factionwar/LeagueWarData.h"

void LeagueWarWinPanel::show(const std::string& resStr, bool showNow) {
    if (resStr.empty()) return showEvent();
    if (int event = Data->leagueWar->type) LeagueWarEventPanel::prepare(process(), event);
    AwardGivePanel::show(resStr, showNow);
}

void LeagueWarWinPanel::onDisable() {
    AwardGivePanel::onDisable();
    const bool closed = !node().active(); // and not gone with the battlefield around it
    setActive(false);
    if (closed) showEvent();
}

void LeagueWarWinPanel::showEvent() {
    Node* around = node().parent();
    if (!Data->leagueWar->type || !around || !around->live()) return;
    if (!eventPanel) eventPanel = &ToolKit::loadPrefab<LeagueWarEventPanel>(*around, "eventPanel");
    eventPanel->show();
}
