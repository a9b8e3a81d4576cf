#include "worldwar/society/post/Wow3RankingPanel.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/system/Utf.h"
#include "hub/IndexMain.h"
#include "pieces/KnightBadge.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/society/WorldSocietyHub.h"

using Society = WorldWarSocietyData;

// --- an isle ---

void RankIsle::place(int rank, int country, int size) {
    constexpr float out = 196, in = 106;
    const float side = rank % 2 ? -1 : 1;
    placeOnBoard(*isle, {side * out, 0});
    placeOnBoard(*plate, {-side * in, 0});
    constexpr float drift = 6, slow = 1.7f; // the isles float up and down, each in its own rhythm
    process()
        .tween(*isle, Motion::Shift, Vec2{}, Vec2{0, drift}, slow + .2f * float(rank % 4))
        .with(Ease::InOut)
        .looping(Play::PingPong);
    light->setActive(rank >= 1 && rank <= 3);
    const auto* land = Cache->WowCityMapList[country];
    ssTxt->set(land ? land->name : "");
    constexpr int biggest = 5;
    this->land->set("rankIsle" + std::to_string(land ? country : 0) + std::to_string(std::clamp(size, 0, biggest)));
    rankTxt->show(rank);
}

void Wow3RankItem::show(const Society::PlayerRankInfo& player) {
    place(player.rank, player.city, player.fortress_num);
    icon->show(player.mod);
    nameTxt->set(plain(player.role_name));
    levelTxt->set(tr("Wow3RankItem.level", player.level));
    zldTxt->set(std::to_string(player.field_num));
    ysTxt->set(std::to_string(player.fortress_num));
    powerTxt->set(std::to_string(player.power));
    itself->onClick = {this, [uid = player.uid] { main->worldSociety->showWow3InformationPanel(uid, 1); }};
}

static std::string firstLetter(std::string_view name) {
    std::string first;
    if (!name.empty()) addChar(first, takeChar(name));
    return first;
}

void Wow3UnRankItem::show(const Society::AllianceRankInfo& alliance) {
    place(alliance.rank, alliance.city, (alliance.level + 1) / 2);
    flag->set("rankFlag" + std::to_string(KnightBadge::colorOf(alliance.name)));
    signTxt->set(plain(firstLetter(alliance.name)));
    nameTxt->set(plain(alliance.name));
    levelTxt->set(tr("Wow3RankItem.level", alliance.level));
    zldTxt->set(std::to_string(alliance.num));
    powerTxt->set(std::to_string(alliance.power));
    itself->onClick = {this, [id = alliance.id] { main->worldSociety->showWow3UnionPanel(id); }};
}

// --- both rankings ---

void Wow3RankingPanel::onCreate() {
    tabBtn.onChange = {this, &Wow3RankingPanel::turn};
    applyBtn->onClick = {this, [] { main->worldSociety->showWow3UnionApplyPanel(); }};
}

void Wow3RankingPanel::onEnable() {
    first_ = tabBtn.chosen(); // the tab that was left
    ask(first_);
}

void Wow3RankingPanel::onUpdate() {
    const Scroll& seen = tabBtn.chosen() ? static_cast<Scroll&>(*list1) : *list;
    const float deep = seen.room() > 0 ? std::clamp(seen.offset / seen.room(), 0.f, 1.f) : 0;
    const Vec2 place{0, (deep - .5f) * (sky->node().size.y - process().canvasSize().y)};
    if (place != sky->node().rest()) sky->node().moveTo(place);
}

void Wow3RankingPanel::turn(int tab) { // the first ranking stays as it was when the panel opened
    if (tab != first_) ask(tab);
}

void Wow3RankingPanel::ask(int tab) {
    Socket->AskNewest(tab ? CMD.WorldWar_allianceRank : CMD.WorldWar_playerRank, {}, {});
}

void Wow3RankingPanel::OnPlayerRank(const Message& msg) {
    auto& role = *Data->role;
    auto own = msg.as<Society::PlayerRankInfo>(); // its rank, country, land and strength
    own.uid = role.uid;
    own.role_name = role.role_name;
    own.mod = role.mod;
    own.level = role.level;
    myWow3RankItem->show(own);
    if (!own.rank) myWow3RankItem->rankTxt->set(tr("Wow3RankingPanel.rankTxt"));
    myWow3RankItem->yellowBox->setActive(true);
    myWow3RankItem->setActive(true);
    const auto players = msg.as<std::vector<Society::PlayerRankInfo>>("list");
    Data->of<WorldWarSocietyData>().remember(players);
    list->setActive(true);
    list->update(players);
}

void Wow3RankingPanel::OnAllianceRank(const Message& msg) {
    const auto own = msg.as<Society::AllianceRankInfo>();
    const bool member = !own.name.empty();
    unmyWow3RankItem->setActive(member);
    myWow3ApplyItem->setActive(!member);
    if (member) {
        unmyWow3RankItem->show(own);
        if (!own.rank) unmyWow3RankItem->rankTxt->set(tr("Wow3RankingPanel.unrankTxt"));
        unmyWow3RankItem->yellowBox->setActive(true);
    }
    list1->setActive(true);
    list1->update(msg.as<std::vector<Society::AllianceRankInfo>>("list"));
}
