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

static int roundedUp(int num, int step) { return num / step * step + step; } // hides the exact number

// --- areas ---

static const hero_info* heroIn(const std::string& res) {
    auto entry = ResInfo::str2info(res);
    const auto parts = StringUtil::Split(entry ? entry->key : "", '_'); // like hero_1021
    return parts.size() > 1 ? HeroConstants::getHeroInfo(toNumber(parts[1])) : nullptr;
}

void KnightWarAreaItem::onCreate() {
    itself->onClick = {this, [this] { panel_->askArea(node().number); }};
}

void KnightWarAreaItem::show(int num, const std::string& res) {
    const std::string area = std::to_string(node().number);
    hero_ = heroIn(res);
    landSp->set("Division" + area);
    nameTxt->set(tr("KnightWarAreaItem.nameTxt." + area));
    numTxt->set(tr("KnightWarFirstPanel.num1Txt", roundedUp(num, 100)));
    head->set(hero_ ? "head_" + hero_->model : "");
    heroTxt->set(hero_ ? tr("KnightWarFirstPlayer.nameTxt", hero_->name) : "");
}

void KnightWarAreaItem::select(bool on) {
    paper->set("coachArea" + std::to_string(node().number * 10 + on));
    head->tint = on ? Color{} : Color{150, 140, 170};
    node().scale = on ? Vec2{1.05f, 1.05f} : Vec2{.94f, .94f};
}

void KnightWarFirstPlayer::onCreate() {
    itself->onClick = {this, [this] { main->heroes->showCardPanel(*_hInfo); }};
}

void KnightWarFirstPlayer::show(const hero_info* hero) {
    _hInfo = hero;
    setActive(hero);
    if (!hero) return;
    nameTxt->set(tr("KnightWarFirstPlayer.nameTxt", HeroConstants::getHeroName(*hero)));
    classSign->set(HeroConstants::getClassStr(*hero));
}

// --- tickets ---

void KnightWarSignItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(star_); }};
}

void KnightWarSignItem::show(const KingWarData::AreaListInfo& info) {
    star_ = info.star;
    nameTxt->set(info.name);
    starTxt->set("★" + std::to_string(info.star));
    numTxt->set(tr("KnightWarSignItem.numTxt", roundedUp(info.num, 10)));
}

void KnightWarSignItem::select(bool on) {
    paper->set("coachTicket" + std::to_string(KingWarData::gradeOf(star_) * 10 + on));
    node().scale = on ? Vec2{1.1f, 1.1f} : Vec2{.96f, .96f};
    node().depth = on;
}

void KnightWarTickets::show(const std::vector<KingWarData::AreaListInfo>& lands) {
    constexpr float step = 116, margin = 76;
    fill(lands);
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

static constexpr Vec2 inTheSquare{-84, 14}, onTheHill{-96, 196}; // places of the coach

// The player's places.
static constexpr BaseAvatar::Pose onTheSteps{{-82, -130}, 244}, inFront{{-110, -214}, 320, "wave"};

void KnightWarSignPanel::onCreate() {
    signBtn->onClick = {this, &KnightWarSignPanel::sign};
    lookBtn->onClick = {this, [this] { knightWarPanel->watch(); }};
}

void KnightWarSignPanel::onEnable() {
    if (Data->of<KingWarData>().check != KingWarData::SignUp)
        return knightWarPanel->showRace(); // signed up, but the panel was hidden when the coach left
    draw();
    askArea(area_);
}

void KnightWarSignPanel::onDisable() {
    timeTxt->stop();
    nextTxt->stop();
    leaving->stop();
}

bool KnightWarSignPanel::gone() const { return Data->of<KingWarData>().apply_end_time <= Data->role->now(); }

void KnightWarSignPanel::show() {
    if (leaving->playing()) return; // everything is drawn anew at the end
    if (gone() && before->active()) return miss();
    draw();
}

void KnightWarSignPanel::draw() {
    showTime();
    showPlaces();
    auto& war = Data->of<KingWarData>();
    titleTxt->set(tr("KnightWarSignPanel.titleTxt", war.round));
    const std::array nums{int(war.num1), int(war.num2), int(war.num3)};
    const std::array gifts{war.res1.get(), war.res2.get(), war.res3.get()};
    for (size_t i = 0; i < btn.size(); ++i)
        btn[i].show(nums[i], gifts[i]);
    showChoice();
}

void KnightWarSignPanel::showTime() {
    if (!gone()) return timeTxt->show(Data->of<KingWarData>().apply_end_time, {this, &KnightWarSignPanel::show});
    timeTxt->set(tr("KnightWarSignPanel.timeTxt"));
    const int64_t next = Data->of<KingWarData>().nextWar();
    if (next) return nextTxt->askAt(next, {knightWarPanel.get(), &KnightWarPanel::ask});
    nextTxt->set(tr("KnightWarSignPanel.nextTxt.none"));
}

void KnightWarSignPanel::showPlaces() {
    const bool left = gone();
    before->setActive(!left);
    before->plain();
    after->setActive(left);
    coach->node().moveTo(left ? onTheHill : inTheSquare);
    coach->node().scale = left ? Vec2{.3f, .3f} : Vec2{1, 1};
    self->node().plain();
    self->pose(Data->role->mod, left ? inFront : onTheSteps);
}

void KnightWarSignPanel::showChoice() {
    auto& area = btn[size_t(area_) - 1];
    for (auto& card : btn)
        card->select(card.get() == &area);
    for (auto* ticket : items->rows())
        ticket->select(ticket->star() == star_);
    player->show(area.hero());
    showPassengers();
    auto* now = land();
    showIf(now, landTxt, countTxt, electorTxt, signBtn);
    if (!now) return;
    const bool full = now->num >= KingWarData::racers;
    const char* count = full ? "KnightWarSignPanel.countTxt" : "KnightWarSignPanel.countTxt.free";
    landTxt->set(KingWarData::getColorByStar(now->star) + tr("KnightWarSignPanel.landTxt", now->name, now->star));
    countTxt->set(tr(count, KingWarData::racers, roundedUp(now->num, 10)));
    electorTxt->set(tr("KnightWarSignPanel.electorTxt", now->star));
    signBtnTxt->set(tr("KnightWarSignPanel.signBtnTxt", now->name));
}

// The hero of the area drives. The more players have signed up, the more passengers are shown.
void KnightWarSignPanel::showPassengers() {
    static constexpr std::array people{"keke", "tobi", "lilisi", "xingyongluna", "baerda", "zefei", "maerta", "anyu_ye",
        "aotuo", "saixili", "weiaola", "bulomu"};
    constexpr int first = 2, each = 14; // first: passengers that are always shown; each: one more for so many players
    auto* hero = btn[size_t(area_) - 1].hero();
    std::vector<std::string> seated{hero ? hero->model : ""};
    if (auto* now = land())
        for (int i = 0; i < std::min(first + now->num / each, int(people.size())); ++i)
            seated.emplace_back(people[size_t(i + now->star) % people.size()]);
    coach->show(area_, gone() ? LandCoach::Shut : LandCoach::Open);
    coach->go(gone());
    coach->seat(seated);
}

// --- choosing area and land ---

void KnightWarSignPanel::askArea(int area) {
    Socket->AskNewest(CMD.KingWar_getAreaInfo, {{"areaid", area}},
        {this, [this, area](const Message& msg) { onArea(area, msg); }});
}

void KnightWarSignPanel::onArea(int area, const Message& msg) {
    const bool same = std::exchange(area_, area) == area;
    lands_ = msg.as<std::vector<KingWarData::AreaListInfo>>("lands");
    for (int star = 0; auto& land : lands_)
        land.star = ++star;
    if (!same || !land()) star_ = int(lands_.size());
    items->show(lands_);
    show();
    if (auto* ticket = items->find([this](auto& one) { return one.star() == star_; }))
        items->moveTo(items->offset + ticket->node().rest().x); // in the middle, if there is room
}

const KingWarData::AreaListInfo* KnightWarSignPanel::land() const {
    auto found = std::ranges::find(lands_, star_, &KingWarData::AreaListInfo::star);
    return found == lands_.end() ? nullptr : &*found;
}

void KnightWarSignPanel::choose(int star) {
    star_ = star;
    show();
}

void KnightWarSignPanel::sign() {
    auto* now = land();
    if (!now || leaving->playing()) return;
    const JsonObject request{{"areaid", area_}, {"star", star_}};
    auto ask = [this, request] {
        auto then = [this](const Message&) { signedUp(); };
        Socket->Ask(CMD.KingWar_apply, request, {this, then}, {knightWarPanel.get(), &KnightWarPanel::ask});
    };
    auto about = [this] { return std::tuple(area_, star_, gone()); };
    confirm(tr("KnightWarSignItem.signBtn.Dialog", now->name, now->star), {this, ask}, {this, about});
}

// --- the departure ---

void KnightWarSignPanel::signedUp() {
    Data->of<KingWarData>().check = KingWarData::Ranked;
    if (!isActive()) return;                       // it is shown when the panel opens again
    if (gone()) return knightWarPanel->showRace(); // the coach has left with the player
    auto inside = [this] { coach->lookOut(LandCoach::windows - 1, Data->role->mod); };
    leaving->play({
        {self, Motion::Shift, Vec2{}, Vec2{0, 46}, .3f}, // leaps through the door
        {self, Motion::Scale, Vec2{1, 1}, Vec2{.6f, .6f}, .4f},
        {self, Motion::Alpha, 1, 0, .15f, .3f},
    });
    leaving->then({this, inside});
    rollAway({knightWarPanel.get(), &KnightWarPanel::showRace});
}

void KnightWarSignPanel::miss() { // the coach leaves without the player
    showTime();
    leaving->play({});
    rollAway({this, &KnightWarSignPanel::lookAfterIt});
}

void KnightWarSignPanel::lookAfterIt() { // the player steps forward and sees the coach on the hill
    draw();
    constexpr float length = .4f, small = onTheSteps.high / inFront.high;
    const Vec2 from = BaseAvatar::middleOf(onTheSteps.feet, onTheSteps.high);
    process().tween(self->node(), Motion::Shift, from - self->node().rest(), Vec2{}, length);
    process().tween(self->node(), Motion::Scale, Vec2{small, small}, Vec2{1, 1}, length);
    process().tween(coach->node(), Motion::Alpha, 0, 1, length);
    process().tween(*after, Motion::Alpha, 0, 1, length);
}

void KnightWarSignPanel::rollAway(Handler<> then) {
    auto shut = [this] {
        coach->show(area_, LandCoach::Shut);
        coach->go(true);
        SoundUtils::PlaySFX(SoundUtils::dingdong);
    };
    const Vec2 outOfSight = inTheSquare + Vec2{700, 0};
    leaving->then({this, shut})
        .together({{before, Motion::Alpha, 1, 0, .3f}})
        .then({{coach, Motion::Place, inTheSquare, outOfSight, 1.1f, 0, Ease::In}})
        .then(std::move(then));
}
