#include "kingwar/signup/KnightWarSignPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "kingwar/KnightWarPanel.h"
#include "pieces/people/BaseAvatar.h"

using kingwar::model;

static int roundedUp(int num, int step) { return num / step * step + step; } // nobody is to count them exactly

// --- the hero whom an area gives ---

void KnightWarFirstPlayer::onCreate() {
    itself->onClick = {this, [this] {
                           if (_hInfo) main->heroes->showCardPanel(*_hInfo);
                       }};
}

static const hero_info* heroIn(const std::string& res) {
    auto entry = ResInfo::str2info(res);
    const auto parts = StringUtil::Split(entry ? entry->key : "", '_'); // hero_1021
    return parts.size() > 1 ? HeroConstants::getHeroInfo(std::atoi(parts[1].c_str())) : nullptr;
}

void KnightWarFirstPlayer::show(const std::string& res) {
    _hInfo = heroIn(res);
    setActive(_hInfo);
    if (!_hInfo) return;
    nameTxt->set(tr("KnightWarFirstPlayer.nameTxt", _hInfo->name));
    classSign->set(HeroConstants::getClassStr(*_hInfo));
}

// --- tickets ---

void KnightWarSignItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(star_); }};
}

void KnightWarSignItem::show(const KingWarData::AreaListInfo& info) {
    star_ = info.star;
    nameTxt->set(plain(info.name));
    starTxt->set("★" + std::to_string(info.star));
    numTxt->set(tr("KnightWarSignItem.numTxt", roundedUp(info.num, 10)));
}

void KnightWarSignItem::select(bool on) {
    paper->set("coachTicket" + std::to_string(star_ * 10 + on));
    node().scale = on ? Vec2{1.1f, 1.1f} : Vec2{.96f, .96f};
    node().depth = on;
}

void KnightWarTickets::show(const std::vector<KingWarData::AreaListInfo>& lands) {
    constexpr float step = 116, margin = 76;
    fill(std::vector(lands.rbegin(), lands.rend()));
    lying = true;
    node().clip = true;
    length = step * float(lands.size() - 1) + margin * 2;
    float x = margin - node().size.x / 2;
    for (Node* ticket : items()) {
        ticket->moveTo({x, 0});
        x += step;
    }
}

// --- the square ---

void KnightWarSignPanel::onCreate() {
    for (int area = 1; area <= KingWarData::areas; ++area)
        btn[size_t(area) - 1].onClick = {this, [this, area] { askArea(area); }};
    signBtn->onClick = {this, &KnightWarSignPanel::sign};
    lookBtn->onClick = {this, [this] {
                            constexpr int final = 2;
                            if (model().state >= final) return knightWarPanel->showDuelPanel(KingWarData::AreaRace);
                            knightWarPanel->ask(); // whether the war has gone on
                        }};
}

void KnightWarSignPanel::onEnable() {
    const std::array nums{int(model().num1), int(model().num2), int(model().num3)};
    for (size_t i = 0; i < nums.size(); ++i)
        numTxt[i].set(tr("KnightWarFirstPanel.num1Txt", roundedUp(nums[i], 100)));
    const std::array gifts{model().res1.get(), model().res2.get(), model().res3.get()};
    for (size_t i = 0; i < gifts.size(); ++i) {
        auto* hero = heroIn(gifts[i]);
        areaTxt[i].set(tr("KnightWarSignPanel.area" + std::to_string(i + 1)));
        head[i].set(hero ? "head_" + hero->model : "");
        heroTxt[i].set(hero ? tr("KnightWarFirstPlayer.nameTxt", hero->name) : "");
    }
    auto left = [this] {
        timeTxt->set(tr("KnightWarSignPanel.leftTxt"));
        if (dock->active() && gone()) rollAway(); // before the player's eyes
    };
    timeTxt->show(model().apply_end_time, {this, left});
    self->node().plain();
    self->show(Data->role->mod);
    showArea(area_);
    showSquare();
    askArea(area_);
}

// Once the coach has gone, nothing stands there that wants to be tapped but the way to the knock-out.
bool KnightWarSignPanel::gone() const {
    return model().apply_end_time > 0 && model().apply_end_time <= Data->role->now();
}

void KnightWarSignPanel::showSquare() {
    const bool left = gone();
    const std::initializer_list<Component*> before{items.get(), signBtn.get(), landTxt.get(), countTxt.get(),
        electorTxt.get(), crownTxt.get(), untilTxt.get()};
    const std::initializer_list<Component*> after{tracks.get(), goneTxt.get(), nextTxt.get(), lookBtn.get()};
    for (Component* part : before)
        part->setActive(!left);
    for (Component* part : after)
        part->setActive(left);
    for (auto& one : btn)
        one->setActive(!left);
    dock->setActive(!left);
    band->setActive(!left);
    if (left) player->setActive(false);
    constexpr Vec2 here{-84, 14}, onTheHill{-96, 196};
    coach->node().moveTo(left ? onTheHill : here);
    coach->node().scale = left ? Vec2{.3f, .3f} : Vec2{1, 1};
    if (left) {
        coach->show(area_, LandCoach::Shut);
        self->standAt({-110, -214}, 320);
        self->model->play("wave");
    } else {
        self->standAt({-82, -130}, 244);
    }
}

void KnightWarSignPanel::rollAway() { // without the player
    for (Component* part : std::initializer_list<Component*>{signBtn.get(), untilTxt.get(), player.get()})
        part->setActive(false);
    coach->show(area_, LandCoach::Shut);
    coach->go(true);
    SoundUtils::PlaySFX(SoundUtils::dingdong);
    const Vec2 from = coach->node().rest();
    leaving->play({{coach, Motion::Place, from, from + Vec2{700, 0}, 1.2f, .2f, Ease::In}})
        .then({this, &KnightWarSignPanel::showSquare});
}

void KnightWarSignPanel::onDisable() {
    timeTxt->stop();
    leaving->stop();
}

void KnightWarSignPanel::askArea(int area) {
    Socket->AskNewest(CMD.KingWar_getAreaInfo, {{"areaid", area}},
        {this, [this, area](const Message& msg) { onArea(area, msg); }});
}

void KnightWarSignPanel::onArea(int area, const Message& msg) {
    const bool same = std::exchange(area_, area) == area;
    model().initAreaInfo(msg.data());
    auto& lands = model().area->areaInfoList;
    if (!same || !land()) star_ = lands.empty() ? 0 : lands.back().star;
    showArea(area);
    items->show(lands);
    showLand();
}

void KnightWarSignPanel::showArea(int area) {
    const std::array gifts{model().res1.get(), model().res2.get(), model().res3.get()};
    for (size_t i = 0; i < btn.size(); ++i) {
        const bool on = int(i) + 1 == area;
        paper[i].set("coachArea" + std::to_string(i * 10 + on));
        btn[i].node().scale = on ? Vec2{1.05f, 1.05f} : Vec2{.94f, .94f};
        head[i].tint = on ? Color{} : Color{150, 140, 170};
    }
    player->show(gifts[size_t(area) - 1]);
    if (gone()) player->setActive(false);
    coach->show(area, gone() ? LandCoach::Shut : LandCoach::Open);
    coach->go(gone());
}

const KingWarData::AreaListInfo* KnightWarSignPanel::land() const {
    if (!model().area) return nullptr;
    auto& lands = model().area->areaInfoList;
    auto found = std::ranges::find(lands, star_, &KingWarData::AreaListInfo::star);
    return found == lands.end() ? nullptr : &*found;
}

void KnightWarSignPanel::choose(int star) {
    star_ = star;
    showLand();
}

// The more have signed up, the fuller it is.
void KnightWarSignPanel::showLand() {
    static constexpr const char* people[] = {"keke", "tobi", "lilisi", "xingyongluna", "baerda", "zefei", "maerta",
        "anyu_ye", "aotuo", "saixili", "weiaola", "bulomu"};
    for (auto* ticket : items->rows())
        ticket->select(ticket->id() == star_);
    auto* now = land();
    signBtn->enable(now);
    landTxt->set(now ? tr("KnightWarSignPanel.landTxt", plain(now->name), now->star) : "");
    countTxt->set(now ? tr("KnightWarSignPanel.countTxt", roundedUp(now->num, 10), LandCoach::seats) : "");
    electorTxt->set(now ? tr("KnightWarSignPanel.electorTxt", now->star) : "");
    actTxt->set(now ? tr("KnightWarSignPanel.actTxt", plain(now->name)) : "");
    std::vector<std::string> seated{player->hero() ? player->hero()->model : ""};
    constexpr int first = 2, each = 14; // have signed up for one more who is seen
    const size_t seen = now ? size_t(std::clamp(first + now->num / each, 0, int(std::size(people)))) : 0;
    for (size_t i = 0; i < seen; ++i)
        seated.emplace_back(people[(i + size_t(now->star)) % std::size(people)]);
    coach->seat(seated);
}

void KnightWarSignPanel::sign() {
    auto* now = land();
    if (!now) return;
    const JsonObject request{{"areaid", area_}, {"star", star_}};
    auto signedUp = [this](const Message&) {
        model().check = KingWarData::Ranked;
        getIn();
    };
    auto answered = [this, request, signedUp](bool yes) {
        if (yes) Socket->Ask(CMD.KingWar_apply, request, {this, signedUp});
    };
    auto about = [this] { return std::pair(area_, star_); };
    Dialog->show(tr("DialogDefaultTitle"), tr("KnightWarSignItem.signBtn.Dialog", plain(now->name)), {this, about},
        {this, answered});
}

// The player leaps through the door, it shuts, and the coach rolls away.
void KnightWarSignPanel::getIn() {
    signBtn->enable(false);
    auto shut = [this] {
        self->setActive(false);
        coach->show(area_, LandCoach::Shut);
        coach->pane[1].setActive(true); // from there the player looks out now
        coach->head[1].set("head_" + Data->role->mod.get());
        coach->go(true);
        SoundUtils::PlaySFX(SoundUtils::dingdong);
    };
    const Vec2 from = coach->node().rest();
    leaving
        ->play({{self, Motion::Shift, Vec2{}, Vec2{0, 46}, .3f}, {self, Motion::Scale, Vec2{1, 1}, Vec2{.6f, .6f}, .4f},
            {self, Motion::Alpha, 1, 0, .15f, .3f}})
        .then({this, shut})
        .after(.3f, {{coach, Motion::Place, from, from + Vec2{700, 0}, 1, 0, Ease::In}})
        .then({this, [this, from] {
                   coach->node().moveTo(from);
                   self->setActive(true);
                   knightWarPanel->showLandPanel();
               }});
}
