#include "festivals/lights/GrantedWishes.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResourceManager.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include <algorithm>
#include <numbers>

// --- the contents of the lanterns ---

// In round numbers: 16000 for three lanterns are 5400, 5300, 5300.
static int64_t shareOf(int64_t all, int64_t lanterns) {
    int64_t share = (all + lanterns - 1) / lanterns, step = 1;
    while (share / step >= 100)
        step *= 10;
    return lanterns > 1 ? (share + step - 1) / step * step : all;
}

std::vector<ItemInfo> shareOut(const std::vector<ItemInfo>& came, size_t lanterns) {
    std::vector<ItemInfo> presents;
    for (int64_t round = 0; presents.size() < lanterns; ++round) {
        const size_t before = presents.size();
        for (auto& kind : came)
            if (kind.num > round && presents.size() < lanterns) presents.push_back(kind);
        if (presents.size() == before) break; // everything is distributed
    }
    for (auto& kind : came) {
        int64_t left = kind.num, lanternsLeft = std::ranges::count(presents, kind.sysid, &ItemInfo::sysid);
        for (auto& present : presents) {
            if (present.sysid != kind.sysid) continue;
            present.num = shareOf(left, lanternsLeft--);
            left -= present.num;
        }
    }
    return presents;
}

// --- timing ---

namespace {
struct Span { // in seconds
    float from, lasts;
    float at(float time) const { return std::clamp((time - from) / lasts, 0.f, 1.f); } // 0 before the span, 1 after it
};

// The i-th lantern of the wreath.
Span rises(int i) { return {.12f * float(i), .95f}; }
Span opens(int i) { return {1.5f + .27f * float(i), .45f}; }

// The best lantern, from the moment when it starts.
namespace great {
constexpr Span rises{0, 1.3f};
constexpr Span opens{1.65f, .6f};
constexpr Span wave{1.65f, .7f};
constexpr Span name{1.95f, .3f};
constexpr Span sum{2.55f, .4f};
constexpr Span hint{2.95f, .1f};
constexpr float end = 3.05f;
} // namespace great
float greatLeaves(int wreath) { return wreath ? opens(wreath).from : 0; }

constexpr float hurried = 3.5f;    // speed after the first tap
constexpr float meantForEnd = .8f; // seconds; an earlier tap was meant to speed it up, not to close it
} // namespace

// --- a lantern ---

void GrantedWish::hold(const ItemInfo& present) {
    Res->showItemIcon(*gift, present);
    numTxt->set("x" + StringUtil::formatCount(present.num));
}

void GrantedWish::pose(Vec2 at, float grown, float opened) {
    constexpr Span sailGoes{.1f, .4f}, petalsCome{0, .3f}, giftComes{.25f, .3f}, numberComes{.7f, .3f};
    const float bloom = eased(Ease::OutBack, opened);
    Node& n = node();
    n.moveTo(at);
    n.scale = Vec2{1, 1} * (.2f + .8f * grown);
    n.alpha = std::min(1.f, grown * 6);
    n.flash = opened > 0 && opened < 1 ? .8f * (1 - opened) : 0;
    light->node().alpha = .55f + .45f * opened;
    sail->node().alpha = 1 - sailGoes.at(opened);
    sail->node().scale = {1 + .5f * opened, 1 - .45f * opened}; // the top opens
    for (Sprite* petals : {back.get(), front.get()}) {
        petals->node().alpha = petalsCome.at(opened);
        petals->node().scale = {.35f + .65f * bloom, .5f + .5f * bloom};
    }
    gift->node().alpha = giftComes.at(opened);
    gift->node().scale = Vec2{1, 1} * (.3f + .7f * bloom);
    numTxt->node().alpha = numberComes.at(opened);
}

// --- the panel ---

static constexpr Vec2 middle{0, 128}; // middle of the wreath

// An arc that is open at the bottom, filled from both ends to the top, beginning at the left.
static Vec2 placeInWreath(int i, int many) {
    const int step = i % 2 ? many - 1 - i / 2 : i / 2;
    const float side = many > 1 ? 1 - 2 * float(step) / float(many - 1) : 0; // 1: left end, -1: right end
    const float angle = (90 + 117 * side) * std::numbers::pi_v<float> / 180;
    return middle + Vec2{244 * std::cos(angle), 236 * std::sin(angle)};
}

static Vec2 onWay(Vec2 from, Vec2 to, float part) { // first up, then sideways
    const Vec2 over{from.x + (to.x - from.x) * .2f, to.y - 40};
    return from * ((1 - part) * (1 - part)) + over * (2 * part * (1 - part)) + to * (part * part);
}

void GrantedWishes::onCreate() {
    veil->onClick = {this, &GrantedWishes::tap};
    veil->sound = "";
    std::vector<Ahead> petals; // painted while the lanterns rise
    for (GrantedWish* one : {&wish[0], best.get()})
        for (Sprite* part : {one->back.get(), one->front.get()})
            petals.push_back({part->name(), part->node().size});
    process().picture().prepare(petals);
}

int GrantedWishes::show(std::vector<ItemInfo> came, int lanterns, Vec2 hands) {
    auto rank = [](const ItemInfo& item) { return std::pair(item.baseInfo ? item.baseInfo->appraise : 0, -item.num); };
    // Of two kinds with the same quality, the one with the smaller number comes first.
    std::ranges::stable_sort(came, std::greater(), rank);
    const auto presents = shareOut(came, std::min(size_t(lanterns), wish.size() + 1));
    if (presents.empty()) return 0;
    hands_ = hands;
    wreath_ = int(presents.size()) - 1;
    for (int i = 0; i < int(wish.size()); ++i) {
        wish[size_t(i)].setActive(i < wreath_);
        if (i < wreath_) wish[size_t(i)].hold(presents[size_t(wreath_ - i)]); // the better ones come later
    }
    best->hold(presents[0]);
    if (presents[0].num == 1) best->numTxt->set(""); // the name is enough
    nameTxt->set(ItemConstants::getColorNameByQuality(presents[0]));
    showSum(came);
    sum->setActive(came.size() > 1 || wreath_ > 0);
    time_ = 0;
    speed_ = 1;
    setActive(true);
    pose();
    return int(presents.size());
}

void GrantedWishes::showSum(const std::vector<ItemInfo>& came) {
    constexpr size_t inLine = 5;
    constexpr float wide = 124, high = 112, room = 620;
    const size_t lines = came.size() > inLine ? 2 : 1, each = (came.size() + lines - 1) / lines;
    const float scale = std::min(lines > 1 ? .62f : 1, room / (wide * float(each)));
    const Template<GrantedKind> kind{"kind"};
    kinds->destroyChildren();
    for (size_t i = 0; i < came.size(); ++i) {
        auto& one = kind.make(*kinds);
        Res->showItemIcon(*one.icon, came[i]);
        one.numTxt->set("x" + StringUtil::formatCount(came[i].num));
        one.node().scale = {scale, scale};
        one.node().moveTo(inMiddle(i, came.size(), Vec2{wide, high} * scale, each));
    }
}

void GrantedWishes::leave() {
    setActive(false);
    onEnd();
}

void GrantedWishes::tap() {
    const float end = greatLeaves(wreath_) + great::end;
    if (time_ >= end + meantForEnd) return leave();
    if (time_ >= end) return;
    if (speed_ > 1)
        runTo(end);
    else
        speed_ = hurried;
}

void GrantedWishes::onUpdate() { runTo(time_ + float(Process::frameTime) * process().timeScale * speed_); }

void GrantedWishes::runTo(float time) {
    const float start = greatLeaves(wreath_), end = start + great::end, before = std::exchange(time_, time);
    auto comes = [&](float moment) { return before < moment && time_ >= moment; };
    auto oneOpens = [&] {
        for (int i = 0; i < wreath_; ++i)
            if (comes(opens(i).from)) return true;
        return false;
    };
    if (comes(start + great::opens.from)) {
        SoundUtils::PlaySFX("gift");
        onBest();
    } else if (comes(start)) {
        SoundUtils::PlaySFX("swell");
    } else if (oneOpens()) {
        SoundUtils::PlaySFX("page");
    }
    if (comes(end)) { // the totals are shown at normal speed
        time_ = end;
        speed_ = 1;
    }
    pose();
}

void GrantedWishes::pose() {
    const double now = process().scaled(); // the swaying doesn't get faster after a tap
    for (int i = 0; i < wreath_; ++i) {
        const float way = eased(Ease::Out, rises(i).at(time_));
        const Vec2 sways{0, 5 * float(std::sin(now * 1.7 + i * 1.3)) * way};
        wish[size_t(i)].pose(onWay(hands_, placeInWreath(i, wreath_), way) + sways, way, opens(i).at(time_));
    }
    const float time = time_ - greatLeaves(wreath_);
    const float way = eased(Ease::InOut, great::rises.at(time)), opened = great::opens.at(time);
    best->pose(onWay(hands_, middle + Vec2{0, 8}, way) + Vec2{0, 4 * float(std::sin(now * 1.3))}, way, opened);
    rays->node().alpha = .25f * way + .75f * opened;
    rays->node().scale = Vec2{1, 1} * (.3f + .3f * way + .4f * eased(Ease::OutBack, opened));
    rays->node().turn = float(std::fmod(now * 6, 360.));
    const float ring = great::wave.at(time);
    wave->node().scale = Vec2{1, 1} * (.2f + 1.2f * eased(Ease::Out, ring));
    wave->node().alpha = ring > 0 ? 1 - ring : 0;
    nameTxt->node().alpha = great::name.at(time);
    const float told = great::sum.at(time);
    sum->alpha = std::min(1.f, 2 * told);
    sum->scale = Vec2{1, 1} * (.7f + .3f * eased(Ease::OutBack, told));
    hintTxt->node().alpha = great::hint.at(time);
}
