#include "factionwar/results/LeagueWarWinPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/ToolKit.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "factionwar/LeagueWarData.h"
#include "hub/IndexMain.h"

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
    node().at("~shade").setActive(false);
    field_ = below();
    constexpr float read = 3;
    main->reveal(*this, Data->of<LeagueWarData>().type ? IndexMain::untilHidden : read);
    black->node().size = card;
    for (auto& name : itemTxt)
        name->node().shift = {0, -14}; // the letters are larger here
}

const Node* LeagueWarWinPanel::below() const { // the page beside the card
    return process().touches().pageUnder({0, -200});
}

void LeagueWarWinPanel::onUpdate() {
    if (process().touches().pressed() || below() != field_) black->tap();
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
