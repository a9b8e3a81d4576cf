#include "landwar/field/LandWarMineral.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/Drawn.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "pieces/people/BaseAvatar.h"

namespace {
constexpr float aboveFoot = 40; // height of a mine's middle, where it is tapped
constexpr Vec2 foot{0, -aboveFoot};
constexpr float flies = .8f, up = .25f, down = .18f; // seconds: flying away; up and down of a leap
constexpr float people = 76, player = 104; // heights of figures, so that heads stay below the names of the next row
constexpr float ofAvatar = .72f;           // height of the figure within its picture
constexpr Color behind{168, 150, 206};     // tint of a mine behind a figure
constexpr Color struck{255, 156, 140};

std::string clothed(const LandWarData::Gem& mine) { // the figure in the clothes of its side
    const bool foe = LandWarMineral::sideOf(mine) == LandWarMineral::Theirs;
    return mine.rmod.empty() ? "" : dressed(mine.rmod, foe ? Side::Foe : Side::Friend);
}
} // namespace

// --- stars ---

void LandWarStars::showStar() {
    if (std::exchange(isShow, true)) return; // a chain is running already
    cancelInvoke(&LandWarStars::twinkle);
    invoke(3 * process().chance.part(), &LandWarStars::twinkle);
}

void LandWarStars::hideStar() {
    isShow = false;
    for (auto& star : starList)
        star->setActive(false);
}

void LandWarStars::twinkle() {
    if (!isShow) return;
    constexpr float half = .5f, pause = 3;
    auto& star = drawn(process().chance, starList);
    star.setActive(true);
    auto fade = [this, &star] {
        process().tween(star.node(), Motion::Alpha, 1, 0, half).only({&star, [&star] { star.setActive(false); }});
    };
    process().tween(star.node(), Motion::Alpha, 0, 1, half).only({this, fade});
    invoke(2 * half + pause * process().chance.part(), &LandWarStars::twinkle);
}

// --- rising texts ---

void MineWords::rise(const std::string& text, const char* letters, Handler<> gone) {
    const auto lines = StringUtil::Split(text, '\n');
    first->setActive(lines.size() > 1);
    first->set(lines.front());
    last->set(lines.back());
    last->letters = letters;
    const float rises = .3f + .01f * float(process().chance.between(1, 50));
    moves->play({{node(), Motion::Shift, Vec2{}, Vec2{0, 50}, rises}, {node(), Motion::Alpha, 1, 0, .2f, .6f}})
        .then(std::move(gone));
}

// --- a mine ---

void LandWarMineral::onCreate() {
    itself->onClick = {this, &LandWarMineral::tap};
    itself->calm = true; // it lies under the buttons that play a card
    // The badge has only one character of the order's name.
    itself->tells = [this] { return held() ? plain(gemInfo.uname) : ""; };
}

void LandWarMineral::stand(Vec2 foot) {
    constexpr float highest = 324, lowest = -254;
    grow_ = 1 + .175f * (highest - foot.y) / (highest - lowest);
    node().moveTo(foot + Vec2{0, aboveFoot});
}

LandWarMineral::Side LandWarMineral::sideOf(const LandWarData::Gem& mine) {
    auto& role = *Data->role;
    if (mine.owner.empty()) return Free;
    if (mine.owner == role.uid.get()) return Own;
    const bool own = !mine.union_id.empty() && mine.union_id == role.union_id.get();
    return own || Data->of<LandWarData>().isAlly(mine.uname) ? Ours : Theirs;
}

float LandWarMineral::high() const { return side() == Own ? player : people; }

void LandWarMineral::tap() {
    if (!known_ || exhausted_ || !gemInfo.gem) return;
    const auto& command = gemInfo.owner.empty() ? CMD.UnionWar_occupy : CMD.UnionWar_fire;
    Socket->Ask(command, {{"id", gemInfo.id}, {"pos", gemInfo.pos}});
}

void LandWarMineral::show(LandWarData::Gem& record) {
    const bool drivenOut = record.fly == 1 && known_, same = held() && record.owner == gemInfo.owner;
    if (known_) record.fly = 0;
    const LandWarData::Gem before = std::exchange(gemInfo, record);
    known_ = true;
    if (same && !drivenOut) return showHp(); // a figure that is just jumping in goes on
    exhausted_ = gemInfo.owner.empty() && !gemInfo.gem;
    if (leaving_) return; // the record is shown when the last holder has gone
    drivenOut && !before.owner.empty() ? showUserOut(before) : showRecord();
}

void LandWarMineral::showHp() { hpProgress->held = gemInfo.hp_max > 0 ? float(gemInfo.hp) / float(gemInfo.hp_max) : 0; }

void LandWarMineral::showRecord() {
    coming->stop();
    avatar->node().layer = 0;
    way->setActive(false);
    showGem();
    showAvatar();
}

void LandWarMineral::showGem() {
    const Side whose = side();
    const bool free = whose == Free && !exhausted_, summit = grow_ == 1;
    const float size = (whose == Own || summit ? 126.f : 116.f) * grow_;
    mineral->set("mineral" + std::to_string(exhausted_ ? 0 : std::clamp(8 - gemInfo.quality, 1, 7)));
    mineral->tint = free || exhausted_ || summit || whose == Own ? Color{} : behind;
    mineral->node().size = {size, size};
    mineral->node().moveTo(foot + Vec2{0, size / 2 - 14});
    noneTxt->setActive(exhausted_);
    clickSign->setActive(free);
    clickTxt->setActive(free);
    exhausted_ ? stars->hideStar() : stars->showStar();

    pad->setActive(!exhausted_);
    pad->set("minePad" + std::to_string(whose));
    pad->node().size = (whose == Own ? Vec2{138, 46} : free ? Vec2{112, 38} : Vec2{104, 34}) * grow_;
    pad->node().moveTo(foot - Vec2{0, 2});
    light->setActive(whose == Own && !exhausted_);
}

void LandWarMineral::showHolder(bool on) { showIf(on, avatar, pole, shortNameTxt, nameBg, heroNameTxt, hpProgress); }

void LandWarMineral::showAvatar() {
    const Side whose = side();
    const bool there = held();
    showHolder(there);
    if (!there) return showCD(0);

    const float tall = high(), aside = -.52f * tall;
    avatar->pose(clothed(gemInfo), {.feet = foot - Vec2{0, 2}, .high = tall / ofAvatar, .looks = BaseAvatar::Right});
    const float badge = whose == Own ? 42 : 34, top = std::min(.72f * tall, 66.f); // below the names of others
    pole->node().size = {10, top + 14};
    pole->node().moveTo(foot + Vec2{aside, (top + 14) / 2});
    shortNameTxt->node().size = {badge, badge};
    shortNameTxt->node().moveTo(foot + Vec2{aside, top});
    shortNameTxt->show(Data->of<LandWarData>().badgeOf(gemInfo.uname));
    nameBg->set("minePlate" + std::to_string(whose));
    heroNameTxt->set("[b]" + HeroConstants::getHeroName(plain(gemInfo.rname), gemInfo.rquality) + "[/b]");
    showHp();
    hpProgress->color = whose == Theirs ? "barRed" : "barFill";
}

void LandWarMineral::showGemChange(LandWarData::Gem& record) {
    const int score = std::exchange(record.score, 0);
    gemInfo = record;
    showHp();
    if (score) showTipText(tr("LandWarMineral.showTipText", score), "gold");
    const bool before = std::exchange(exhausted_, !gemInfo.gem);
    if (before == exhausted_) return;
    if (!leaving_) showRecord();
}

// --- arriving and leaving ---

void LandWarMineral::showUserOut(const LandWarData::Gem& who) {
    leaving_ = true;
    auto come = [this] {
        leaving_ = false;
        loser->setActive(false);
        showRecord();
        if (held()) showUserIn();
    };
    loser->pose(clothed(who), {.feet = foot, .high = people / ofAvatar, .does = "hurt", .shadow = false});
    SoundUtils::PlaySFX("hit");
    showHolder(false);
    pad->setActive(false);
    light->setActive(false);
    const Vec2 from = loser->node().rest();
    flight
        ->play({{loser, Motion::Place, from, from + Vec2{-600, 400}, flies, 0, Ease::Linear},
            {loser, Motion::Turn, 0, 720, flies, 0, Ease::Linear},
            {burst, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .2f, 0, Ease::OutBack},
            {burst, Motion::Alpha, 1, 0, .3f, .5f}, {thrown, Motion::Alpha, .8f, 0, .35f, .1f},
            {dust, Motion::Scale, Vec2{.5f, .5f}, Vec2{1.3f, 1}, flies}, {dust, Motion::Alpha, 1, 0, flies}})
        .then({this, come});
}

void LandWarMineral::showUserIn() {
    const Vec2 to = avatar->node().rest(), from = to + Vec2{100, 50}, top = to + Vec2{50, 100};
    avatar->changeDirect = BaseAvatar::Left;
    avatar->changeState = BaseAvatar::walk;
    avatar->node().layer = 1; // in front of all others during the leap
    coming
        ->play({{avatar, Motion::Place, from, top, up}, {avatar, Motion::Place, top, to, down, up, Ease::In},
            {way, Motion::Alpha, .9f, 0, up + down - .1f, .1f}})
        .then({this, &LandWarMineral::landed});
}

void LandWarMineral::landed() {
    SoundUtils::PlaySFX("thump");
    avatar->node().layer = 0;
    avatar->changeDirect = BaseAvatar::Right;
    avatar->changeState = BaseAvatar::stand;
    exhausted_ = !gemInfo.gem;
    exhausted_ ? showRecord() : showCD(3);
}

void LandWarMineral::showUserHurt(const std::string& text) {
    showTipText(text, "red");
    if (leaving_ || !held()) return;
    Node& figure = avatar->model->node();
    SoundUtils::PlaySFX("hit");
    MovieUtils::shake(node(), 3, .5f);
    trembling
        ->play({{figure, Motion::Tint, Color{}, struck, .1f}, {blow, Motion::Alpha, 1, 0, .3f, .2f},
            {blow, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .12f}})
        .then({{figure, Motion::Tint, struck, Color{}, .1f}});
}

// --- numbers ---

void LandWarMineral::showCD(int value) {
    nowCD = value;
    cancelInvoke(&LandWarMineral::showCount);
    showCount();
}

void LandWarMineral::showCount() {
    countTimeTxt->setActive(nowCD >= 1);
    countTimeTxt->set(std::to_string(nowCD));
    if (nowCD-- >= 1) invoke(1, &LandWarMineral::showCount);
}

void LandWarMineral::showTipText(const std::string& text, const char* letters) {
    constexpr float line = 30;
    auto seen = [](auto& child) { return child->active(); };
    const float below =
        line * float(std::ranges::count_if(words->children(), seen) % 3); // leaves room for earlier ones
    auto& one = pool_.take(*words);
    one.node().moveTo({0, -below});
    one.rise(text, letters, {this, [this, &one] { pool_.give(one); }});
}
