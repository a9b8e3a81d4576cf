#include "factionwar/results/LeagueWarWinPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/ToolKit.h"
#include "engine/Process.h"
#include "factionwar/LeagueWarData.h"

void LeagueWarWinPanel::show(const std::string& resStr, bool showNow) {
    if (resStr.empty()) return showEvent();
    if (int event = Data->of<LeagueWarData>().type) LeagueWarEventPanel::prepare(process(), event);
    AwardGivePanel::show(resStr, showNow);
}

void LeagueWarWinPanel::onEnable() {
    AwardGivePanel::onEnable();
    constexpr float small = .5f;
    constexpr Vec2 corner{80, 270}, card{620, 520};
    node().scale = {small, small};
    node().moveTo(corner);
    node().at("~shade").alpha = 0;
    black->node().size = card;
    for (auto& name : itemTxt)
        name->node().shift = {0, -14}; // the letters are larger here
}

void LeagueWarWinPanel::onDisable() {
    AwardGivePanel::onDisable();
    const bool closed = !node().active(); // closed by itself, not together with the battlefield
    setActive(false);
    if (closed) showEvent();
}

void LeagueWarWinPanel::showEvent() {
    Node* around = node().parent();
    if (!Data->of<LeagueWarData>().type || !around || !around->live()) return;
    if (!eventPanel) eventPanel = &ToolKit::loadPrefab<LeagueWarEventPanel>(*around, "eventPanel");
    eventPanel->show();
}
