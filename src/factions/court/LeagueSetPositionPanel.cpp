#include "factions/court/LeagueSetPositionPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "factions/LeagueData.h"
#include "factions/court/LeagueHonorPanel.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

// --- choosing a friend ---

void FirendPrincessPanel::show(int side) {
    selectIndex_ = side;
    setActive(true);
}

void FirendPrincessPanel::onEnable() {
    list->clear();
    auto arrived = [this](const Message& msg) {
        auto& friends = Data->of<FirendData>();
        friends.initData(msg.data());
        friends.init();
        showFriends();
    };
    Socket->AskNewest(CMD.Friend_getinfo, {}, {this, arrived});
}

void FirendPrincessPanel::showFriends() {
    std::vector<FirendData::FirendInfo> ours;
    auto belongs = [](auto& one) { return one.league_id == Data->role->league_id; };
    std::ranges::copy_if(Data->of<FirendData>().friends.get(), std::back_inserter(ours), belongs);
    list->fill(ours, FirendScrollItem::princess);
    const auto rows = list->rows();
    for (size_t i = 0; i < rows.size(); ++i)
        rows[i]->selectBtn->onClick = {this, [this, one = ours[i]] {
                                           Data->of<LeagueData>().feiName = one.role_name;
                                           panel_->choose(selectIndex_, one);
                                           setActive(false);
                                       }};
}

// --- the two seats ---

void LeagueSetPositionPanel::onCreate() {
    for (size_t side : {0u, 1u})
        selectBtn[side].onClick = {this, [this, side] { fiendPanel->show(int(side)); }};
    saveBtn->onClick = {this, &LeagueSetPositionPanel::save};
    seat[0].avatar->changeDirect = BaseAvatar::Right;
}

void LeagueSetPositionPanel::show() {
    setActive(true);
    const int faction = Faction::orFirst(Data->role->league_id);
    auto& league = Data->of<LeagueData>();
    const std::optional<LeagueData::Position>* held[] = {&league.fei1, &league.fei2};
    for (size_t side : {0u, 1u}) {
        seat[side].chair->set("goldenSeat" + std::to_string(faction));
        selectBtn[side].enable(!*held[side]);
        names_[side].clear();
        if (auto& one = *held[side])
            showSeat(side, one->uid, one->role_name, one->mod, one->quality);
        else
            seat[side].showFree(tr("LeagueHonorPanel.nameTxt"));
    }
}

void LeagueSetPositionPanel::showSeat(size_t side, const std::string& uid, const std::string& name,
    const std::string& mod, int quality) {
    names_[side] = name;
    seat[side].show(
        {.uid = uid, .name = name, .mod = Faction::inClothes(mod, Data->role->league_id), .quality = quality});
}

void LeagueSetPositionPanel::choose(int side, const FirendData::FirendInfo& who) {
    if (names_[1 - side] == who.role_name) return;
    showSeat(size_t(side), who.uid, who.role_name, who.mod, who.quality);
}

void LeagueSetPositionPanel::save() {
    auto saved = [this](const Message&) {
        setActive(false);
        court_->appointed();
        Socket->Send(CMD.League_getPosList);
    };
    Socket->Ask(CMD.League_setManager, {{"left", names_[0]}, {"right", names_[1]}}, {this, saved});
}
