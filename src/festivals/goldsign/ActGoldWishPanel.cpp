#include "festivals/goldsign/ActGoldWishPanel.h"
#include "core/session/GameSocket.h"
#include "core/tools/SoundUtils.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/sound/Sound.h"
#include "festivals/FestivalData.h"
#include "festivals/Offers.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "items/ItemsHub.h"
#include "pieces/AwardGivePanel.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"

using goldsign::event;
static constexpr int next(int niche, int by = 1) { return (niche + by + Wheel::niches) % Wheel::niches; }

static int qualityOf(const GoldSignWish& wish) { // 0: it was won already
    auto item = wish.done ? std::nullopt : ResInfo::str2item(wish.res);
    return item && item->baseInfo ? item->baseInfo->appraise : 0;
}

static bool great(int niche) { // true for the best reward left
    auto& wishes = event().wish_list;
    const auto best = std::ranges::max_element(wishes, {}, qualityOf);
    return best != wishes.end() && qualityOf(*best) > 0 && best - wishes.begin() == niche;
}

// --- a niche ---

void ActGoldWishItem::show(const GoldSignWish& wish) {
    auto item = ResInfo::str2item(wish.res);
    const bool won = wish.done == 1;
    const int quality = item && item->baseInfo ? std::max(1, item->baseInfo->appraise) : 1;
    icon->set("goldNiche" + std::to_string(won ? 0 : quality));
    itemBox->setActive(item.has_value());
    if (item) itemBox->show(*item);
    itemBox->box->node().alpha = 0; // the niche replaces the frame
    itemBox->node().alpha = won ? .4f : 1;
    getSign->setActive(won);
}

void ActGoldWishItem::dim() {
    light->node().alpha = trail->node().alpha = 0;
    itemBox->node().scale = {1, 1};
    node().depth = 0;
}

// --- the wheel at rest ---

void ActGoldWishPanel::onCreate() {
    wishBtn->onClick = {this, &ActGoldWishPanel::wish};
    for (int i = 0; i < Wheel::niches; ++i)
        item[size_t(i)].node().moveTo(Wheel::niche(i));
    for (int i = 0; i < lamps; ++i) {
        lampL[size_t(i)].node().moveTo(Wheel::lamp(i, false));
        lampR[size_t(i)].node().moveTo(Wheel::lamp(i, true));
    }
}

void ActGoldWishPanel::onEnable() {
    invoke(0, &ActGoldWishPanel::blink, .1f);
    feel(Calm);
    showPrice();
    // Prepares the pictures that a run needs.
    process().picture().prepare({{"goldSun2", {292, 292}}, {"goldSun3", {292, 292}}, {"goldSun4", {292, 292}},
        {"goldDusk", dusk->node().size}, {"goldShine", shine->node().size}});
}

void ActGoldWishPanel::show() {
    if (target_ >= 0) return; // the light is running: settle() counts the reward when it stops
    auto& wishes = event().wish_list;
    for (size_t i = 0; i < item.size(); ++i) {
        item[i].setActive(i < wishes.size());
        if (i < wishes.size()) item[i].show(wishes[i]);
        item[i].dim();
        const float scale = great(int(i)) ? 1.17f : 1;
        item[i].node().scale = {scale, scale};
    }
    item[size_t(now_)].light->node().alpha = 1;
    showPrice();
}

void ActGoldWishPanel::showPrice() {
    if (event().wish_list.empty()) { // not known yet
        needTxt->set("");
        return wishBtn->enable(false);
    }
    const bool more = event().wish_num < Wheel::niches;
    const bool free = event().wish_req.empty();
    if (more && !free)
        needTxt->show(event().wish_req);
    else
        needTxt->set(tr(more ? "ActGoldWishPanel.freeTxt" : "ActGoldWishPanel.needTxt"));
    const bool ready = more && target_ < 0;
    wishBtn->enable(ready, more ? "" : tr("ActGoldWishPanel.needTxt"));
    wishTxt->color = ready ? Color{92, 48, 10} : Color{140, 146, 166};
}

void ActGoldWishPanel::blink() { // Resting: one dark lamp moves up on both sides. Running: every second lamp is lit.
    ++blinks_;
    for (int i = 0; i < lamps; ++i) {
        const bool lit = target_ >= 0 ? (i + blinks_) % 2 : i != lamps - 1 - blinks_ % lamps;
        for (auto* side : {&lampL, &lampR})
            (*side)[size_t(i)].set(lit ? "goldBulb1" : "goldBulb0");
    }
}

void ActGoldWishPanel::feel(Mood mood) {
    if (std::exchange(mood_, mood) == mood && !sun->name().empty()) return;
    sun->set("goldSun" + std::to_string(mood));
    gaze->set("goldGaze");
    gaze->setActive(mood != Glad);
    const float from = mood == Breathless ? .94f : 1.06f;
    process()
        .tween(sun->node(), Motion::Scale, Vec2{from, from}, Vec2{1, 1}, mood == Sighing ? 1.4f : .4f)
        .with(Ease::OutBack);
}

// --- a wish ---

void ActGoldWishPanel::wish() {
    auto ask = [this] { Socket->Ask(CMD.ActGoldSign_wish, {}, {this, &ActGoldWishPanel::onWish}); };
    if (event().wish_req.empty()) return ask();
    payFor(DiamondsTip::ActGoldSignWish, "ActGoldWishPanel.DiamondsDialog", {this, [] { return event().wish_req; }},
        {this, ask});
}

void ActGoldWishPanel::onWish(const Message& msg) {
    event().wish_num = msg.data()["num"].number();
    event().wish_req = msg.data()["req"].text();
    auto& wishes = event().wish_list;
    const int id = msg.data()["id"].number();
    int won = std::min(Wheel::niches, int(wishes.size())) - 1;
    while (won >= 0 && wishes[size_t(won)].id != id) // if several have this id, the last one wins
        --won;
    if (won < 0) {
        process().log.error("the wheel has no niche " + std::to_string(id));
        return showPrice();
    }
    target_ = won;
    won_ = wishes[size_t(won)].res;
    start_ = event().start_time;
    showPrice();
    if (!isActive()) return settle();
    begin();
}

// --- the light ---

void ActGoldWishPanel::begin() {
    cancelInvoke(&ActGoldWishPanel::blink);
    invoke(0, &ActGoldWishPanel::blink, .07f);
    braking_ = false;
    steps_ = 0;
    length_ = .15f;
    shine->setActive(false);
    feel(Calm);
    step();
}

void ActGoldWishPanel::step() {
    ++steps_;
    auto& here = item[size_t(now_)];
    here.node().depth = 6; // above the darkness
    process().tween(here.light->node(), Motion::Alpha, 0, 1, length_ / 2);
    if (braking_) {
        process().tween(here.itemBox->node(), Motion::Scale, Vec2{1, 1}, Vec2{1.22f, 1.22f}, length_ / 2);
        process().tweenTo(dusk->node(), Motion::Place, Wheel::niche(now_), length_ / 2);
    }
    const Vec2 way = Wheel::niche(now_) - Wheel::hub;
    process().tweenTo(gaze->node(), Motion::Place, way * (7 / Wheel::lane), length_ / 2);
    static constexpr const char* ticks[] = {"hop4", "hop3", "hop2", "hop1", "stone"}; // lower from step to step
    const int left = next(target_, -now_);
    SoundUtils::PlaySFX(braking_ ? ticks[std::clamp(4 - left, 0, 4)] : "hop5");
    const bool there = braking_ && now_ == target_;
    invoke(length_ / 2, there ? &ActGoldWishPanel::arrive : &ActGoldWishPanel::leave);
}

void ActGoldWishPanel::leave() {
    auto& here = item[size_t(now_)];
    process().tween(here.light->node(), Motion::Alpha, 1, 0, length_ / 2);
    process().tween(here.trail->node(), Motion::Alpha, .9f, 0, .5f + length_);
    process().tweenTo(here.itemBox->node(), Motion::Scale, Vec2{1, 1}, length_ / 2);
    constexpr int least = 15, before = 4; // least: steps at full speed; before: niches left when it starts to brake
    if (steps_ > least && next(now_, before) == target_) brake();
    if (braking_) length_ += .15f;
    invoke(braking_ ? (length_ - .15f) / 2 : length_ / 2, &ActGoldWishPanel::step);
    here.node().depth = 0;
    now_ = next(now_);
}

void ActGoldWishPanel::brake() {
    braking_ = true;
    feel(Breathless);
    music_ = process().sound().playing();
    process().sound().music("");
    dusk->setActive(true);
    dusk->node().moveTo(Wheel::niche(now_));
    process().tween(dusk->node(), Motion::Alpha, 0, 1, 1);
}

void ActGoldWishPanel::arrive() {
    const bool missed = !great(now_) && (great(next(now_)) || great(next(now_, -1)));
    process().tweenTo(dusk->node(), Motion::Alpha, 0, .15f);
    shine->node().moveTo(Wheel::niche(now_));
    shine->setActive(true);
    process().tween(shine->node(), Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .4f).with(Ease::OutBack);
    process().tween(shine->node(), Motion::Turn, 0, 40, 6);
    feel(missed ? Sighing : Glad);
    SoundUtils::PlaySFX(SoundUtils::levelup);
    settle();
}

// Counts the reward and shows it, also if the player has left the wheel while it ran.
void ActGoldWishPanel::settle() {
    now_ = std::exchange(target_, -1);
    auto wish = [this, at = size_t(now_)]() -> GoldSignWish* { // null: the server has told of others meanwhile
        auto& all = event().wish_list;
        return event().start_time == start_ && at < all.size() ? &all[at] : nullptr;
    };
    if (auto* granted = wish()) granted->done = 1;
    auto& sound = process().sound();
    if (const std::string paused = std::exchange(music_, {}); !paused.empty() && sound.playing().empty())
        sound.music(paused);
    constexpr float admired = .9f; // seconds that the reward stays in the light
    auto take = [this, wish, at = size_t(now_)] {
        auto* granted = wish();
        granted ? item[at].show(*granted) : show();
    };
    auto fly = [this, take, res = won_] {
        main->role->flyHome(res, item[size_t(now_)].node());
        take();
    };
    auto tell = [items = main->items, res = won_] { items->awardGivePanel.load().show(res, true); };
    isActive() ? process().after(admired, {this, fly}) : take();
    if (!isActive()) process().after(0, {main->items, tell}); // the player has left before it stopped
    cancelInvoke(&ActGoldWishPanel::blink);
    invoke(0, &ActGoldWishPanel::blink, .1f);
    showPrice();
}

void ActGoldWishPanel::onDisable() {
    cancelInvokes();
    dusk->setActive(false);
    shine->setActive(false);
    if (target_ < 0 || !main) return;
    item[size_t(now_)].dim();
    settle();
    item[size_t(now_)].light->node().alpha = 1;
    cancelInvokes();
}
