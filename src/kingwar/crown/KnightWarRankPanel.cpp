#include "kingwar/crown/KnightWarRankPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "kingwar/KnightWarPanel.h"
#include "kingwar/race/KnightWarDuelRewardPanel.h"
#include "pieces/people/BaseAvatar.h"

static int newsOf(int ranking) { // the bit of the role's "kingwar"; the players' ranking has no reward
    return ranking == KnightWarRankPanel::Players ? 0 : 16 << ranking;
}

static std::string homeOf(const std::string& server, const std::string& order) {
    return plain(server) + "." + plain(order);
}

// --- the electors on the steps ---

void KnightWarElector::show(const KingWarData::RoleRankListInfo& who) {
    setActive(true);
    banner->set("throneBanner" + std::to_string(std::clamp(who.star, 0, 10)));
    starTxt->set(std::to_string(who.star) + "★");
    const auto looks = node().rest().x < 0 ? BaseAvatar::Right : BaseAvatar::Left;
    avatar->pose(who.mod, {.feet = {0, -42}, .high = 104, .looks = looks});
    nameTxt->set("[FFD24C]" + std::to_string(who.rank) + "[-] " + plain(who.role_name));
    selfSign->setActive(who.uid == Data->role->uid.get());
}

// Preference with the last emperor that the player has seen.
static std::string emperorKey() { return Services::Data->role->key("emperor"); }

void KnightWarRankPanel::showStage() {
    arrival->finish();
    auto& war = Data->of<KingWarData>();
    const auto players = war.roleRank ? war.roleRank->list : std::vector<KingWarData::RoleRankListInfo>();
    auto rules = std::ranges::find(players, 1, &KingWarData::RoleRankListInfo::emperor);
    const bool ruled = rules != players.end();
    collar->setActive(ruled);
    emperorTxt->set(ruled ? plain(rules->role_name) : tr("KnightWarRankPanel.nobody"));
    const std::string home = ruled ? homeOf(rules->server, rules->union_name) : tr("KnightWarRankPanel.soon");
    homeTxt->set(ruled && rules->uid == Data->role->uid.get() ? tr("KnightWarRankPanel.self", home) : home);
    emperor->pose(ruled ? wearing(rules->mod, Headwear::Crown) : "", {{0, 106}, 400});
    for (auto& place : elector)
        place->setActive(false);
    size_t next = 0;
    for (auto& who : players)
        if (who.star > 0 && who.emperor != 1 && next < elector.size()) elector[next++].show(who);
    auto& preferences = process().preferences();
    if (!ruled || preferences.text(emperorKey()) == rules->uid) return;
    preferences.set(emperorKey(), rules->uid);
    enthrone(rules->mod);
}

// The curtain opens and the electors arrive, the outer ones first. The emperor follows, then crown, mantle and name.
void KnightWarRankPanel::enthrone(const std::string& mod) {
    constexpr float narrow = .12f, aside = 154;
    scene->setActive(true);
    emperor->show(mod);
    arrival->play({{drape[0], Motion::Scale, Vec2{1, 1}, Vec2{narrow, 1}, .5f, .1f, Ease::InOut},
        {drape[0], Motion::Shift, Vec2{}, Vec2{-aside, 0}, .5f, .1f, Ease::InOut},
        {drape[1], Motion::Scale, Vec2{1, 1}, Vec2{narrow, 1}, .5f, .1f, Ease::InOut},
        {drape[1], Motion::Shift, Vec2{}, Vec2{aside, 0}, .5f, .1f, Ease::InOut}});
    for (int i = int(elector.size()) - 1; i >= 0; --i) {
        auto& one = elector[size_t(i)];
        const float delay = .45f + .2f * float(2 - i / 2);
        if (one.node().active())
            arrival->together({{one, Motion::Alpha, 0, 1, .15f, delay},
                {one.banner, Motion::Scale, Vec2{1, .05f}, Vec2{1, 1}, .3f, delay, Ease::OutBack}});
    }
    auto crown = [this, mod] {
        emperor->show(wearing(mod, Headwear::Crown));
        SoundUtils::PlaySFX(SoundUtils::levelup);
    };
    arrival
        ->together({{emperor, Motion::Alpha, 0, 1, .1f, 1.1f},
            {emperor, Motion::Shift, Vec2{0, -70}, Vec2{}, .35f, 1.1f, Ease::OutBack}})
        .then({this, crown})
        .then({{mantle, Motion::Scale, Vec2{1, 0}, Vec2{1, 1}, .45f},
            {mantle, Motion::Shift, Vec2{0, 228}, Vec2{}, .45f}, {collar, Motion::Alpha, 0, 1, .15f}})
        .then({{plaque, Motion::Alpha, 0, 1, .2f}, {emperorTxt, Motion::Alpha, 0, 1, .2f},
            {homeTxt, Motion::Alpha, 0, 1, .2f}})
        .then({this, [this] { showIf(false, &drape[0], &drape[1], scene); }});
}

// --- a line of a ranking ---

void KnightWarRankItem::show(const KnightWarRank& row) {
    rankTxt->show(row.rank);
    shortName->setActive(row.mod.empty());
    if (row.mod.empty()) shortName->show(row.badge);
    roleMod->setActive(!row.mod.empty());
    if (!row.mod.empty()) Res->showHeadIcon(*roleMod, row.mod);
    logoSign->setActive(row.logo);
    nameTxt->set(plain(row.name));
    normalName->set(row.home);
    const bool elects = row.areaid > 0 && !row.emperor;
    areaImg->setActive(elects || row.emperor);
    areaImg->set(row.emperor ? "Competition" : "Division" + std::to_string(row.areaid));
    starTxt->setActive(row.star > 0 && !row.emperor);
    starTxt->set(elects ? tr("KnightWarRankItem.elector", KingWarData::getColorByStar(row.star), row.star)
                        : "★" + std::to_string(row.star));
    cpiTxt->set(row.cpi);
    lightRow(node(), row.own);
    itself->onClick = {};
    if (!row.uid.empty()) itself->onClick = {this, [uid = row.uid] { main->town->showPlayerInfoPanel(uid); }};
    if (!row.union_id.empty()) itself->onClick = {this, [this, id = row.union_id] { panel_->showDetails(id); }};
}

void KnightWarDetailItem::show(const KingWarData::DetailMsgListInfo& info) {
    Res->showHeadIcon(*headIcon, info.mod);
    nameTxt->set(plain(info.role_name));
    starNumTxt->set("★" + std::to_string(info.star));
}

// --- the panel ---

void KnightWarRankPanel::onCreate() {
    btn.onChange = {this, [this](int ranking) {
                        areaRewardPanel->setActive(false);
                        askRank(ranking);
                    }};
    btnEmperorLog->onClick = {this, [this] { knightWarPanel->askLog(); }};
    occupyBtn->onClick = {this, &KnightWarRankPanel::openRewards};
    scene->onClick = {this, [this] { arrival->finish(); }};
}

void KnightWarRankPanel::onEnable() {
    btn.choose(0);
    areaRewardPanel->setActive(false);
    showStage();
    shown_ = -1;
    fill({});
    ask();
}

void KnightWarRankPanel::ask() {
    askRank(btn.chosen());
    if (btn.chosen() != Players) askRank(Players); // only this one contains the models of players and the emperor
}

void KnightWarRankPanel::askRank(int ranking) {
    showTipSign();
    auto told = [this, ranking](const Message& msg) {
        auto& war = Data->of<KingWarData>();
        if (ranking < Emperor) war.areaRank = msg.as<KingWarData::AreaRank>();
        if (ranking == Emperor) war.emperorRank = msg.as<KingWarData::EmperorRank>();
        if (ranking == Players) {
            war.roleRank = msg.as<KingWarData::RoleRank>();
            showStage();
        }
        if (btn.chosen() == ranking) show(ranking);
    };
    auto command = ranking < Emperor    ? CMD.KingWar_areaRank
                   : ranking == Emperor ? CMD.KingWar_emperorRank
                                        : CMD.KingWar_roleRank;
    const JsonObject request = ranking < Emperor ? JsonObject{{"areaid", ranking + 1}} : JsonObject();
    Socket->AskNewest(command, request, {this, told});
}

void KnightWarRankPanel::show(int ranking) {
    describeTxt->set(tr(ranking < Emperor    ? "KnightWarRankPanel.describeTxt"
                        : ranking == Emperor ? "KnightWarRankPanel.describeTxt1"
                                             : "KnightWarRankPanel.roleDesTxt"));
    if (ranking < Emperor) showArea();
    if (ranking == Emperor) showEmperor();
    if (ranking == Players) showPlayers();
    shown_ = ranking;
    areaRewardPanel->refresh();
    showTipSign();
}

void KnightWarRankPanel::fill(std::vector<KnightWarRank> rows) {
    if (shown_ == btn.chosen()) return scrollView->update(std::move(rows));
    auto own = std::ranges::find(rows, true, &KnightWarRank::own);
    const int place = own == rows.end() ? 0 : int(own - rows.begin());
    scrollView->fill(std::move(rows));
    scrollView->reveal(place);
}

void KnightWarRankPanel::showArea() {
    auto& area = *Data->of<KingWarData>().areaRank;
    const std::string order = homeOf(area.server, orderName(area.union_short, area.union_name));
    const std::string place = area.list.empty() ? tr("KnightWarRankPanel.myrankmsgTxt")
                                                : tr("KnightWarAreaRankRewardPanel.rankTxt", area.rank);
    knightsTxt->set(area.union_name.empty() ? tr("KnightWarRankPanel.knightsTxt")
                                            : tr("KnightWarRankPanel.knightsTxt1", order, area.star, place));
    std::vector<KnightWarRank> rows;
    for (auto& one : area.list)
        rows.push_back({
            .rank = one.rank,
            .own = !area.union_name.empty() && one.rank == area.rank,
            .badge = one.union_short,
            .name = one.union_name,
            .home = plain(one.server),
            .star = one.star,
            .cpi = StringUtil::formatCount(one.cpi),
            .union_id = one.union_id,
        });
    fill(std::move(rows));
}

static std::string ownPlace(int rank) { // 0: none
    return rank ? tr("KnightWarRankPanel.myrankmsgTxt1", rank) : tr("KnightWarRankPanel.roleRankTxt");
}

void KnightWarRankPanel::showEmperor() {
    auto& race = *Data->of<KingWarData>().emperorRank;
    knightsTxt->set(race.list.empty() ? tr("KnightWarRankPanel.myrankmsgTxt") : ownPlace(race.rank));
    std::vector<KnightWarRank> rows;
    for (auto& one : race.list)
        rows.push_back({
            .rank = one.rank,
            .own = one.rank == race.rank,
            .badge = one.union_short,
            .name = one.role_name,
            .home = homeOf(one.server, one.union_name),
            .cpi = StringUtil::formatCount(one.cpi),
        });
    fill(std::move(rows));
}

void KnightWarRankPanel::showPlayers() {
    auto& all = *Data->of<KingWarData>().roleRank;
    knightsTxt->set(ownPlace(all.rank));
    std::vector<KnightWarRank> rows;
    for (auto& one : all.list)
        rows.push_back({
            .rank = one.rank,
            .own = one.uid == Data->role->uid.get(),
            .badge = one.union_short,
            .mod = one.mod,
            .name = one.role_name,
            .home = homeOf(one.server, orderName(one.union_short, one.union_name)),
            .areaid = one.areaid,
            .star = one.areaid ? one.star : 0,
            .emperor = one.emperor == 1,
            .logo = one.icon_ex == 1,
            .cpi = std::to_string(one.cpi),
            .uid = one.uid,
        });
    fill(std::move(rows));
}

void KnightWarRankPanel::showTipSign() {
    const int news = Data->role->kingwar;
    for (int i = 0; i < Players; ++i)
        btn.dot(i, i == btn.chosen() ? 0 : news & newsOf(i));
    occupyBtn->setActive(btn.chosen() != Players);
    tipNum->show(news & newsOf(btn.chosen()));
}

void KnightWarRankPanel::showDetails(const std::string& unionid) {
    auto told = [this](const Message& msg) {
        if (!isActive()) return; // the player has left
        detailPanel->list->fill(msg.as<std::vector<KingWarData::DetailMsgListInfo>>("list"));
        detailPanel->setActive(true);
    };
    auto& war = Data->of<KingWarData>();
    const int area = war.areaRank ? war.areaRank->areaid : 0;
    Socket->AskNewest(CMD.KingWar_details, {{"areaid", area}, {"unionid", unionid}}, {this, told});
}

// --- rewards ---

void KnightWarRankPanel::openRewards() {
    const int ranking = btn.chosen();
    if (ranking == Players) return;
    const bool crown = ranking == Emperor;
    auto told = [this, ranking, crown](const Message& msg) {
        auto& war = Data->of<KingWarData>();
        const bool known = crown ? bool(war.emperorRank) : bool(war.areaRank);
        if (!isActive() || btn.chosen() != ranking || !known) return; // the player has left
        const auto rewards = msg.as<std::vector<KingWarData::AreaRewardListInfo>>("list");
        areaRewardPanel->show(crown ? -1 : ranking + 1, bandsOf(rewards));
    };
    askRank(ranking); // its answer tells whether a reward can be claimed
    Socket->AskNewest(crown ? CMD.KingWar_getEmperorRes : CMD.KingWar_getAreaRes, {}, {this, told});
}

void KnightWarRankPanel::claimed(int area) {
    Data->role->kingwar.update(Data->role->kingwar & ~newsOf(area < 0 ? int(Emperor) : area - 1));
    showTipSign();
    knightWarPanel->showTipSign();
}
