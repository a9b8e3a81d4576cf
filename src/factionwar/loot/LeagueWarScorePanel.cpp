#include "factionwar/loot/LeagueWarScorePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "factionwar/loot/LootTables.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

static LeagueWarData::ScoreInfo& info() {
    auto& told = Services::Data->of<LeagueWarData>().scoreInfo;
    if (!told) told = LeagueWarData::ScoreInfo();
    return *told;
}

// --- a possible victim ---

void LeagueWarScoreScrollItem::onCreate() {
    look->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
    openBtn->onClick = {this, [this] { panel_->grab(uid_); }};
    hero->avatar->changeDirect = BaseAvatar::Right;
}

static std::string loadOf(int score) { // compared with the richest one
    const int most = info().list.empty() ? 0 : info().list.front().score;
    const float part = float(score) / float(std::max(most, 1));
    return score <= 0 ? "lootCart1" : part > .85f ? "lootCart2" : part > .65f ? "lootCart3" : "lootCart4";
}

void LeagueWarScoreScrollItem::show(const LeagueWarData::ScorePlayerInfo& score) {
    uid_ = score.uid;
    RankItem::show({score.rank, score.uid, score.role_name, Faction::inClothes(score.mod, score.league_id),
                       score.quality, tr("LeagueWarScoreScrollItem.descTxt", StringUtil::formatCount(score.score))},
        HeroBox::Whole);
    hero->box->setActive(false);
    hero->heroBg->setActive(false);
    const bool own = score.league_id == Data->role->league_id, self = score.uid == Data->role->uid.get();
    node().dress.look.clear(); // it stands on the road
    node().dress.fixed = true;
    cart->set(loadOf(score.score));
    nameTxt->set(nameTxt->text() + " " +
                 tr(own ? "LeagueWarScoreScrollItem.show.otherStr.1" : "LeagueWarScoreScrollItem.show.otherStr.2"));
    leagueIcon->setActive(score.league_id >= 1 && score.league_id <= Faction::count);
    leagueIcon->set(std::to_string(Faction::orFirst(score.league_id)) + "sicon");
    posIcon->setActive(score.pos > 0);
    posIcon->set(std::to_string(score.pos) + "icon");
    openBtn->enable(!own, tr("LeagueWarScoreScrollItem.own"));
    const bool waits = !own && score.cd > Data->role->now();
    showButton(own ? "plainOff" : waits ? "plain" : "button");
    shine(self ? Lantern : own || waits ? Dark : Moon);
    auto free = [this] {
        btnTxt->set(tr("LeagueWarScoreScrollItem.btnTxt"));
        showButton("button");
        shine(Moon);
    };
    if (waits) return btnTxt->show(score.cd, {this, free}, CountdownLabel::Minutes);
    btnTxt->set(tr("LeagueWarScoreScrollItem.btnTxt"));
}

void LeagueWarScoreScrollItem::shine(Light from) {
    light->setActive(from != Dark);
    light->set("lootLight" + std::to_string(from));
    constexpr Color inTheDark{136, 146, 184};
    cart->node().tint = hero->node().tint = from == Dark ? inTheDark : Color();
}

void LeagueWarScoreScrollItem::showButton(const char* look) {
    openBtn->node().dress.look = look;
    openBtn->node().dress.fixed = true;
    openBtn->node().touch();
}

// --- the panel ---

void LeagueWarScorePanel::onCreate() {
    list->inOrder = true; // the new ranking, also after one has plundered
    Tooltip::explain(*tipBtn, tr("LeagueWarScorePanel.onPress.tip"));
    avatar->changeDirect = BaseAvatar::Right;
}

void LeagueWarScorePanel::onEnable() { avatar->show(Faction::inClothes(Data->role->mod, Data->role->league_id)); }

void LeagueWarScorePanel::onDisable() {
    flies_ = false;
    Socket->Send(CMD.League_leaveScore);
}

void LeagueWarScorePanel::onScoreInfo(const Message& msg) {
    const int before = info().score;
    info() = msg.as<LeagueWarData::ScoreInfo>();
    if (info().score < before) avatar->showEmotion(BaseAvatar::Sweat); // somebody has plundered the player
    hisList.clear();
    showOwn();
    showLog();
    list->update(info().list);
    stale_ = false;
}

void LeagueWarScorePanel::showOwn() {
    if (!flies_) scoreTxt->set(std::to_string(info().score));
    rankTxt->set(tr(info().rank > 0 ? "CommonRankTxt" : "RankBadge.none", info().rank));
    cart->set(info().score > 0 ? "lootCart2" : "lootCart1");
    showCD();
}

void LeagueWarScorePanel::showCD() {
    const int time = info().clear + 1;
    auto* row = rowOrLastButOne(Cache->of<LootTables>().LeagueWarCdPayList, time);
    cd->offer({.kind = DiamondsTip::LeagueWarClearCD,
                  .question = "LeagueWarScorePanel.cdBtn.DiamondsDialog",
                  .price = row ? amountOf(row->req) : 0,
                  .whole = true,
                  .time = time},
        {this, &LeagueWarScorePanel::clear});
    cd->show(info().cd, {this, [this] { readyTxt->setActive(true); }}, CountdownLabel::Minutes);
    readyTxt->setActive(!cd->runs());
}

void LeagueWarScorePanel::clear() {
    auto cleared = [this](const Message& msg) {
        info().clear = msg.data()["clear"].number();
        info().cd = 0;
        Data->of<LeagueWarData>().cd.update(0); // the wait on the battlefield ends as well
        showCD();
    };
    Socket->Ask(CMD.League_clear, {}, {this, cleared});
}

// --- plundering ---

void LeagueWarScorePanel::grab(const std::string& uid) {
    auto done = [this, uid](const Message& msg) { grabbed(uid, msg.data()); };
    Socket->Ask(CMD.League_grab, {{"uid", uid}}, {this, done});
}

void LeagueWarScorePanel::grabbed(const std::string& uid, Json data) {
    const int points = data["point"].number();
    Tip->show(tr("LeagueWarScorePanel.onGrabInfo", points));
    info().cd = data["cd"].number();
    Data->of<LeagueWarData>().cd.update(info().cd);
    info().rank = data["rank"].number();
    info().score = data["score"].number();
    auto place = [](const std::string& who) {
        return std::ranges::find(info().list, who, &LeagueWarData::ScorePlayerInfo::uid);
    };
    if (auto own = place(Data->role->uid); own != info().list.end()) {
        own->score = info().score;
        own->rank = info().rank;
        stale_ = true;
    }
    const auto victim = place(uid);
    auto* row = victim == info().list.end() ? nullptr : list->row(int(victim - info().list.begin()));
    flies_ = row && points > 0;
    showOwn();
    if (!flies_) return;
    process().tween(row->node(), Motion::Flash, .8f, 0, .4f);
    fly(row->hero->node().onCanvas(), points);
}

void LeagueWarScorePanel::fly(Vec2 from, int points) {
    constexpr float apart = .06f, way = .7f;
    const Vec2 to = cart->node().onCanvas() + Vec2{0, 30};
    const int pieces = std::clamp(points / 4, 3, 12);
    auto& chance = process().chance;
    for (int i = 0; i < pieces; ++i) {
        Sprite& token = tokens_.take(*flying);
        token.set("lootToken");
        Node& n = token.node();
        n.size = {38, 38};
        const Vec2 over{from.x + (to.x - from.x) * .4f + chance.part() * 160 - 80, from.y + 60 + chance.part() * 60};
        const float late = apart * float(i);
        n.need<Moves>()
            .play({{n, Motion::Place, from, over, way * .4f, late},
                {n, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, way * .4f, late, Ease::OutBack}})
            .then({{n, Motion::Place, over, to, way * .6f, 0, Ease::In}})
            .then({this, [this, &token] { tokens_.give(token); }});
    }
    auto arrive = [this] {
        flies_ = false;
        scoreTxt->showCount(info().score);
        process().tween(cart->node(), Motion::Scale, Vec2{1.12f, 1.12f}, Vec2{1, 1}, .35f);
        process().tween(scoreTxt->node(), Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .5f);
        avatar->showJump({}, {});
    };
    process().after(way, {this, arrive});
}

// --- plunder by others ---

void LeagueWarScorePanel::onUpdateInfo(const Message& msg) {
    const auto told = msg.as<LeagueWarData::ScorePlayerInfo>();
    if (told.uid == Data->role->uid.get()) ask();
    auto one = std::ranges::find(info().list, told.uid, &LeagueWarData::ScorePlayerInfo::uid);
    if (one == info().list.end()) return;
    one->score = told.score;
    one->rank = told.rank;
    one->cd = told.cd;
    stale_ = true;
}

void LeagueWarScorePanel::onUpdate() {
    if (std::exchange(stale_, false)) list->update(info().list);
    if (std::exchange(logStale_, false)) showLog();
}

void LeagueWarScorePanel::onLog(const Message& msg) {
    hisList.insert(hisList.begin(), msg.data()["msg"].text());
    logStale_ = true;
}

void LeagueWarScorePanel::showLog() {
    std::vector<std::string> lines = hisList;
    lines.insert(lines.end(), info().logs.begin(), info().logs.end());
    hisTxt->update(std::move(lines));
}
