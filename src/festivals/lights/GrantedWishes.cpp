#include "festivals/lights/GrantedWishes.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include <algorithm>
#include <numbers>

static float part(float from, float length, float at) { return std::clamp((at - from) / length, 0.f, 1.f); }

// --- a lantern ---

void GrantedWish::hold(const ItemInfo& present) {
    gift->set(present.baseInfo ? present.baseInfo->icon : "");
    numTxt->set("x" + StringUtil::formatCount(present.num));
}

void GrantedWish::pose(Vec2 at, float grown, float opened) {
    Node& n = node();
    n.moveTo(at);
    n.scale = Vec2{1, 1} * (.2f + .8f * grown);
    n.alpha = std::min(1.f, grown * 6);
    const float bloom = eased(Ease::OutBack, opened);
    sail->node().alpha = 1 - part(.1f, .4f, opened);
    sail->node().scale = {1 + .5f * opened, 1 - .45f * opened}; // its top gives way
    for (Sprite* petals : {back.get(), front.get()}) {
        petals->node().alpha = part(0, .3f, opened);
        petals->node().scale = {.35f + .65f * bloom, .5f + .5f * bloom};
    }
    gift->node().alpha = part(.25f, .3f, opened);
    gift->node().scale = Vec2{1, 1} * (.3f + .7f * bloom);
    numTxt->node().alpha = part(.7f, .3f, opened);
    n.flash = opened > 0 && opened < 1 ? .8f * (1 - opened) : 0;
    light->node().alpha = .55f + .45f * opened;
}

// --- all of them ---

namespace {
constexpr Vec2 middle{0, 128};
constexpr float flight = .95f, apart = .12f; // of the others
constexpr float firstOpens = 1.5f, opensApart = .27f, opening = .45f;
constexpr float bestRises = firstOpens + 9 * opensApart, bestFlight = 1.3f, bestOpens = bestRises + bestFlight + .35f;
constexpr float summed = bestOpens + .9f, all = summed + .5f;
constexpr float hurried = 3.5f; // times as fast

Vec2 placeOf(int i) { // a wreath, open at its foot; from both ends to the top, the left one first
    const int step = i % 2 ? 8 - i / 2 : i / 2;
    const float angle = (207 - 29.25f * float(step)) * std::numbers::pi_v<float> / 180;
    return middle + Vec2{244 * std::cos(angle), 236 * std::sin(angle)};
}

Vec2 onWay(Vec2 from, Vec2 to, float k) { // first up, then aside
    const Vec2 over{from.x + (to.x - from.x) * .2f, to.y - 40};
    return from * ((1 - k) * (1 - k)) + over * (2 * k * (1 - k)) + to * (k * k);
}
} // namespace

void GrantedWishes::onCreate() {
    veil->onClick = {this, &GrantedWishes::tap};
    veil->sound = "";
    veil->often = true;
}

void GrantedWishes::show(const std::vector<std::string>& texts, Vec2 hands, Handler<> end) {
    std::vector<ItemInfo> presents;
    for (auto& text : texts)
        if (auto item = ResInfo::str2item(text)) presents.push_back(*item);
    if (presents.size() != others + 1) return end();
    hands_ = hands;
    end_ = std::move(end);
    time_ = 0;
    speed_ = 1;
    last_ = process().scaled();
    auto worth = [](const ItemInfo& item) { return std::pair(item.baseInfo ? item.baseInfo->appraise : 0, item.num); };
    std::rotate(std::ranges::max_element(presents, {}, worth), std::ranges::max_element(presents, {}, worth) + 1,
        presents.end());
    for (int i = 0; i < others; ++i)
        wish[size_t(i)].hold(presents[size_t(i)]);
    best->hold(presents.back());
    if (presents.back().num == 1) best->numTxt->set(""); // its name says it
    nameTxt->set(ItemConstants::getColorNameByQuality(presents.back()));
    std::ranges::stable_sort(presents, std::greater(), worth);
    showSum(presents);
    setActive(true);
    pose();
}

void GrantedWishes::showSum(const std::vector<ItemInfo>& presents) {
    std::vector<ItemInfo> kind;
    for (auto& one : presents) {
        auto same = std::ranges::find(kind, one.sysid, &ItemInfo::sysid);
        same == kind.end() ? kind.push_back(one) : void(same->num += one.num);
    }
    const int many = std::min(int(kind.size()), kinds);
    constexpr float wide = 124;
    for (int i = 0; i < kinds; ++i) {
        sumIcon[size_t(i)].setActive(i < many);
        sumTxt[size_t(i)].setActive(i < many);
        if (i >= many) continue;
        const float x = (float(i) - float(many - 1) / 2) * wide;
        sumIcon[size_t(i)].node().moveTo({x, 10});
        sumTxt[size_t(i)].node().moveTo({x, -36});
        sumIcon[size_t(i)].set(kind[size_t(i)].baseInfo ? kind[size_t(i)].baseInfo->icon : "");
        sumTxt[size_t(i)].set("x" + StringUtil::formatCount(kind[size_t(i)].num));
    }
}

void GrantedWishes::leave() {
    setActive(false);
    end_();
}

void GrantedWishes::tap() {
    constexpr double meantForIt = .8; // an earlier tap was to hurry them
    if (time_ >= all) return process().scaled() - ended_ > meantForIt ? leave() : void();
    if (speed_ > 1) {
        if (time_ < bestOpens) {
            SoundUtils::PlaySFX("gift");
            onBest();
        }
        time_ = all;
        ended_ = process().scaled();
        return pose();
    }
    speed_ = hurried;
}

void GrantedWishes::onUpdate() {
    const double now = process().scaled();
    const float before = time_;
    time_ = std::min(all, time_ + float(now - std::exchange(last_, now)) * speed_);
    if (time_ != before) sound(before);
    if (time_ == all && before < all) ended_ = now;
    pose();
}

void GrantedWishes::sound(float before) const {
    auto passed = [&](float moment) { return before < moment && time_ >= moment; };
    for (int i = 0; i < others; ++i)
        if (passed(firstOpens + opensApart * float(i))) SoundUtils::PlaySFX("page");
    if (passed(bestRises)) SoundUtils::PlaySFX("swell");
    if (passed(bestOpens)) {
        SoundUtils::PlaySFX("gift");
        onBest();
    }
}

void GrantedWishes::pose() {
    const double now = process().scaled();
    for (int i = 0; i < others; ++i) {
        const float way = eased(Ease::Out, part(apart * float(i), flight, time_));
        const Vec2 sways{0, 5 * std::sin(float(now) * 1.7f + float(i) * 1.3f) * way};
        wish[size_t(i)].pose(onWay(hands_, placeOf(i), way) + sways, way,
            part(firstOpens + opensApart * float(i), opening, time_));
    }
    const float way = eased(Ease::InOut, part(bestRises, bestFlight, time_)), opened = part(bestOpens, .6f, time_);
    best->pose(onWay(hands_, middle + Vec2{0, 8}, way) + Vec2{0, 4 * std::sin(float(now) * 1.3f)}, way, opened);
    rays->node().alpha = .25f * way + .75f * opened;
    rays->node().scale = Vec2{1, 1} * (.3f + .3f * way + .4f * eased(Ease::OutBack, opened));
    rays->node().turn = float(std::fmod(now * 6, 360.));
    const float ring = part(bestOpens, .7f, time_);
    wave->node().scale = Vec2{1, 1} * (.2f + 1.2f * eased(Ease::Out, ring));
    wave->node().alpha = ring > 0 ? 1 - ring : 0;
    nameTxt->node().alpha = part(bestOpens + .3f, .3f, time_);
    const float told = eased(Ease::OutBack, part(summed, .4f, time_));
    sum->alpha = part(summed, .2f, time_);
    sum->scale = Vec2{1, 1} * (.7f + .3f * told);
    hintTxt->node().alpha = part(all - .1f, .1f, time_);
}
