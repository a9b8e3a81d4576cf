#include "worldwar/older/OlderPopups.h"
#include "core/panels/PanelList.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"

namespace {
enum Does { Nothing, Closes, Spies, Attacks, Settles, Visits }; // Visits: opens the owner's card

struct OldButton {
    std::string_view name;
    Does does = Nothing;
};
struct Row {
    std::string_view name, labels; // labels: separated by blanks, "titleTxt promptTxt"
    std::vector<OldButton> buttons;
    std::string_view pages = ""; // for containers: the pages, chosen by tab
};

const std::vector<Row>& rows() {
    static constexpr std::string_view
        land = "occupyTxt nameTxt surplusTxt numberTxt efficiTxt timeTxt profitTxt1 gradeTxt",
        report = "coordinateTxt modmaneTxt timeTxt SubtitleTxt1 SubtitleTxt2 digitalTxt";
    static const OldButton close{"closeBtn", Closes};
    static const std::vector<Row> all = {
        {"WorldWarCastlePanel",
            "countryTxt leagueTxt knightsTxt nameTxt bravefightTxt cpiTxt autographTxt postTxt jobTxt",
            {close, {"spyBtn", Spies}, {"okBtn", Attacks}, {"formationBtn", Visits}, {"diplomacyBtn"}, {"emailBtn"}}},
        {"WorldWarOtherPanel", land, {close, {"detailsBtn", Visits}, {"spyBtn", Spies}, {"okBtn", Attacks}}},
        {"WorldWarOwnPanel", land, {{"closeBtn"}}},
        {"WorldWarAttackPanel", "attackTxt troopsTxt modmaneTxt describeTxt resourceTxt", {{"closeBtn"}, {"okBtn"}}},
        {"WorldWarSpyPanel", "descTxt consumeTxt surplusTxt whetherTxt modmaneTxt", {{"closeBtn"}, {"cancelBtn"}}},
        {"WorldWarRemovePanel", "descTxt consumeTxt surplusTxt whetherTxt numTxt hintTxt",
            {close, {"cancelBtn", Closes}, {"okBtn", Settles}}},
        {"WorldWarRecallPanel", "descTxt numTxt", {close, {"okBtn"}, {"cancelBtn"}}},
        {"WorldWarTroopPanel", "surplusTxt titleTxt numberTxt", {close, {"addBtn"}}},
        {"WorldWarWritePanel", "addTxt modmaneTxt titleTxt msgTxt nameTxt", {close, {"okBtn"}}},
        {"WorldWarAppointmentPanel", "titleTxt jobTxt", {close, {"OrangeBtn"}}},
        {"WorldWarDeclarationPanel", "descTxt titleTxt", {close, {"cancelBtn", Closes}, {"OrangeBtn"}}},
        {"WorldWarCollectresPanel", "titleTxt promptTxt", {{"SelectBtn1"}, {"SelectBtn2"}, {"SelectBtn3"}}},
        {"WorldWarMilitaryPanel", "titleTxt", {{"SelectBtn1"}, {"SelectBtn2"}, {"SelectBtn3"}, {"SelectBtn4"}}},
        {"WorldWarUpPanel", "resourceTxt promptTxt", {{"addBtn"}}},
        {"WorldWarDetailsPanel", report, {close, {"deleteBtn"}, {"okBtn"}}},
        {"WorldWarDetresourcesPanel", report, {{"closeBtn"}, {"deleteBtn"}, {"okBtn"}}},
        {"WorldWarDetdefendPanel",
            "titleTxt coordinateTxt enemyTxt promptTxt quantityTxt timeTxt damageTxt informationTxt",
            {close, {"deleteBtn"}}},
        {"WorldWarDetdselfPanel", "titleTxt bydetectTxt nameTxt coordinateTxt", {close, {"deleteBtn"}}},
        {"WorldWarDetenemyPanel", "titleTxt coordinateTxt nameTxt timeTxt troopsTxt resourceTxt informationTxt",
            {close, {"deleteBtn"}}},
        {"WorldWarDetprivatePanel", "nameTxt bydetectTxt modmaneTxt contentTxt timeTxt",
            {close, {"blackBtn"}, {"replyBtn"}, {"deleteBtn"}, {"refuseBtn"}, {"agreeBtn"}}},
        {"WorldWarGenPanel", "", {{"returnBtn", Closes}, {"mailBtn1"}, {"mailBtn2"}, {"mailBtn3"}, {"mailBtn4"}}},
        {"WorldWarMarchPanel", "", {close, {"tabBtn1"}, {"tabBtn2"}, {"tabBtn3"}},
            "packPanel resourcesPanel shopPanel"},
        {"WorldWarPackPanel", "titleTxt", {{"tabBtn1"}, {"tabBtn2"}, {"tabBtn3"}, {"tabBtn4"}}},
        {"WorldWarResourcesPanel", "titleTxt", {{"tabBtn1"}, {"tabBtn2"}, {"tabBtn3"}}},
        {"WorldWarShopPanel", "titleTxt goldTxt cdTxt", {{"freshBtn"}}},
        {"WorldWarShopmallItem", "nameTxt descTxt prizeTxt", {{"sellBtn1"}, {"sellBtn2"}}},
        {"WorldWarDiplomacyPanel", "", {{"returnBtn", Closes}, {"tabBtn1"}, {"tabBtn2"}, {"tabBtn3"}},
            "memberlistPanel dipPanel marriagePanel"},
        {"WorldWarMemberlistPanel", "titleTxt promptTxt", {}},
        {"WorldWarMemberItem", "nameTxt donateTxt totalTxt heroLv", {{"lookIcon"}, {"appBtn"}}},
        {"WorldWarDipPanel", "titleTxt nameTxt promptTxt", {{"modifyBtn"}, {"sendBtn"}}},
        {"WorldWarRankPanel", "titleTxt myRankTxt", {{"tabBtn1"}, {"tabBtn2"}, {"tabBtn3"}, {"tabBtn4"}},
            "groupRankPanel myRankPanel"},
        {"WorldWarRankItem", "rankTxt nameTxt numTxt", {{"goodBtn"}, {"lookBtn"}}},
    };
    return all;
}
} // namespace

void OlderWarPanel::build(std::string_view name) {
    auto row = std::ranges::find(rows(), name, &Row::name);
    if (row == rows().end()) return process().log.error("no older window is called " + std::string(name));
    auto widget = [this](const std::string& path) -> Node& {
        Node& made = node().at(path);
        made.dress.key = "OlderWarPanel." + path; // all these windows share their texts
        return made;
    };
    auto namesIn = [](std::string_view list) {
        return list.empty() ? std::vector<std::string>() : StringUtil::Split(list, ' ');
    };
    for (auto& label : namesIn(row->labels))
        widget(label).need<Label>().set(tr("OlderWarPanel." + label));
    for (auto& button : row->buttons)
        widget(std::string(button.name)).need<Button>().onClick = {this, [this, does = button.does] { press(does); }};
    pages_ = namesIn(row->pages);
}

void OlderWarPanel::show(const WorldWarData::TileInfo& tile) {
    tile_ = tile;
    setActive(true);
}

void OlderWarPanel::show(int tab) { // tab: from 1; only the pages of the last container are visible
    setActive(true);
    for (size_t i = 0; i < pages_.size(); ++i)
        if (Node* page = node().find(pages_[i])) page->setActive(int(i) + 1 == tab);
}

void OlderWarPanel::press(int does) {
    const JsonObject place{{"x", tile_.x}, {"y", tile_.y}};
    switch (does) {
    case Closes: return setActive(false);
    case Spies: return void(Socket->Ask(CMD.WorldWar_spy, place));
    case Attacks: return void(Socket->Ask(CMD.WorldWar_attack, place));
    case Visits: return main->town->showPlayerInfoPanel(tile_.uid);
    case Settles:
        Socket->Ask(CMD.WorldWar_move, {{"x", double(tile_.x)}, {"y", double(tile_.y)}});
        return setActive(false);
    default: return;
    }
}

void OlderWarPanel::panels(PanelList& all) { // one sample of each form
    for (std::string name :
        {"WorldWarCastlePanel", "WorldWarOtherPanel", "WorldWarRemovePanel", "WorldWarDetprivatePanel"})
        all.made<OlderWarPanel>("OlderWarPanel." + name, [name](OlderWarPanel& popup) { popup.build(name); });
}
