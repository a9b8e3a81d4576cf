#include "landwar/LandWarHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "knights/KnightsHub.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarFirstPanel.h"
#include "landwar/LandWarList.h"
#include "landwar/LandWarTables.h"
#include "landwar/cards/LandWarEndPanel.h"
#include "landwar/field/LandWarPanel.h"

void LandWarHub::join(HubRows& hub) {
    hub.menu({.name = "LandWarFirstPanel", .link = {this, &LandWarHub::showLandWarFirstPanel}});
}

void LandWarHub::showLandWarFirstPanel() {
    if (!Data->role->union_id->empty()) {
        landWarFirstPanel.show();
        return main->knights->know(); // its lands have another colour
    }
    main->knights->showKnightApplyPanel();
    Tip->show(tr("ChatPanel.knightBtn.Dialog"));
}

void LandWarHub::showLandListPanel(int send) {
    landWarListPanel.load().show(send);
    landWarListPanel.show();
}

void LandWarHub::showLandWarPanel() { landWarPanel.show(); }

void LandWarHub::showLandEndPanel() { landWarEndPanel.load().show(Data->of<LandWarData>().reportInfo); }

void LandWarHub::enterLand(JsonValue id) {
    if (auto* land = Cache->of<LandWarTables>().UnionWarLandList[Json(id).number()]) LandWarPanel::prepare(land->star);
    Socket->Ask(CMD.UnionWar_enterland, {{"id", std::move(id)}}, main->ifStaying({this, &LandWarHub::onEnterLand}));
}

void LandWarHub::onEnterLand(const Message& msg) {
    Data->of<LandWarData>().initLandInfo(msg.data());
    hideLandWarListPanel();
    hideLandWarPanel();
    showLandWarPanel();
}

void LandWarHub::leaveLand() {
    Socket->Send(CMD.UnionWar_leaveland);
    hideLandWarPanel();
    showLandListPanel(1);
}

void LandWarHub::onClose(const Message& msg) { // the war has ended
    if (!landWarListPanel.visible() && !landWarPanel.visible()) return;
    Data->of<LandWarData>().reportInfo = msg.as<LandWarData::LandReportInfo>();
    hideLandWarListPanel();
    hideLandWarPanel();
    showLandWarFirstPanel();
    showLandEndPanel();
}

// The bubbles announce the faction war on every day except the one of the land war.
bool LandWarHub::isWarDay() const {
    constexpr int rounds[] = {5, 7};
    const std::string today = std::to_string(GameDay::weekday(Data->role->now()));
    return std::ranges::all_of(rounds, [&](int id) {
        auto* row = Cache->ActBubbleUpList[id];
        const auto days = row ? StringUtil::Split(row->week, ',') : std::vector<std::string>();
        return std::ranges::find(days, today) != days.end();
    });
}
