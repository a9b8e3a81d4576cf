#include "heroes/growth/Cheer.h"
#include "data/HeroConstants.h"
#include "pieces/people/BaseAvatar.h"
#include <algorithm>
#include <array>

void cheer(Celebration& light, Moves::Rows with, std::string_view sound) {
    light.setActive(true);
    light.begin(sound)
        .together(std::move(with))
        .after(1.2f, {{light.rays, Motion::Alpha, 1, 0, .4f}})
        .then({&light, [&light] { light.setActive(false); }});
}

void offer(Moves& moves, const std::vector<const Node*>& things, Node& to, Handler<> then) {
    moves.finish(); // a quick finger spends the next before the last have arrived
    Node& page = moves.node();
    Moves::Rows flight;
    std::vector<Ref<Node>> copies;
    float delay = 0;
    for (auto* thing : things) {
        if (!thing->live()) continue;
        Node& copy = thing->copyLook(page);
        copy.layer = 2;
        copy.alpha = 1;
        copy.moveTo(page.fromCanvas(thing->onCanvas()));
        copies.emplace_back(&copy);
        const Vec2 goal = page.fromCanvas(to.onCanvas());
        flight.push_back({copy, Motion::Flash, 1, 0, .12f, delay});
        flight.push_back({copy, Motion::Place, {}, goal, .26f, delay + .08f, Ease::In});
        flight.push_back({copy, Motion::Scale, Vec2{1, 1}, Vec2{.35f, .35f}, .26f, delay + .08f, Ease::In});
        delay += .04f;
    }
    auto arrived = [copies, goal = Ref<Node>(&to)] {
        for (auto& copy : copies)
            if (copy) copy->destroy();
        if (goal) goal->process().tween(*goal, Motion::Flash, 1, 0, .3f);
    };
    moves.play(std::move(flight)).then({&moves, arrived}).after(.1f, std::move(then));
}

// --- a value ---

void CheerGain::show(const std::string& name, int64_t before, int64_t now) {
    nameTxt->set(name);
    valueTxt->set(std::to_string(now));
    moreTxt->set("+" + std::to_string(now - before));
    bar->color = "thumb";
    constexpr float least = .08f; // part of the bar that a gain takes at least, so that it is visible
    gained_ = std::max(least, now > 0 ? float(now - before) / float(now) : 1);
    bar->held = 1 - gained_;
    bar->gained = 0;
    grows_ = false;
    setActive(true);
}

void CheerGain::grow() { grows_ = true; }

void CheerGain::onUpdate() {
    constexpr float frames = 18;
    if (grows_) bar->gained = std::min(gained_, bar->gained + gained_ / frames);
}

// --- the celebration ---

void Cheer::onCreate() {
    celebration->closes(*black, {this, [this] { setActive(false); }});
}

void Cheer::begin(const HeroInfo& before, const HeroInfo& now, const std::string& title, const Parts& last) {
    titleTxt->set(title);
    avatar->show(now.mod);
    ring->set(HeroConstants::getQualityRing(now.quality));
    before_ = before.cpi;
    now_ = now.cpi;
    cpiTxt->set(std::to_string(before_));
    gainTxt->set("+" + std::to_string(now_ - before_));

    struct Value {
        std::string_view name;
        int64_t before, now;
        float part() const { return now > 0 ? float(now - before) / float(now) : 0; }
    };
    std::vector<Value> all{{"hp", before.hp, now.hp}, {"atk", before.atk, now.atk}, {"def", before.def, now.def},
        {"crit", before.crit, now.crit}, {"tenacity", before.tenacity, now.tenacity}, {"hit", before.hit, now.hit},
        {"dodge", before.dodge, now.dodge}, {"speed", before.speed, now.speed}};
    std::erase_if(all, [](auto& v) { return v.now <= v.before; });
    for (size_t i = 0; i < gain.size(); ++i) {
        gain[i].setActive(i < all.size());
        if (i < all.size()) gain[i].show(tr("Equip.prop." + std::string(all[i].name)), all[i].before, all[i].now);
    }
    setActive(true);
    light(last);
}

void Cheer::light(const Parts& last) {
    constexpr Vec2 full{1, 1};
    Moves::Rows lines;
    float delay = 0;
    for (auto& line : gain) {
        if (!line->node().active()) continue;
        lines.push_back({line, Motion::Shift, Vec2{60, 0}, Vec2{}, .2f, delay});
        lines.push_back({line, Motion::Alpha, 0, 1, .2f, delay});
        delay += .06f;
    }
    for (auto& part : last)
        if (part.node->active()) lines.push_back({part, Motion::Alpha, 0, 1, .3f, delay + .1f});
    lines.push_back({defaultTxt, Motion::Alpha, 0, 1, .3f, delay + .5f});
    celebration->begin("win", {{avatar, Motion::Shift, Vec2{0, -120}, Vec2{}, .3f}, {avatar, Motion::Alpha, 0, 1, .2f}})
        .together({{ring, Motion::Scale, Vec2{.1f, .1f}, full, .35f}, {avatar, Motion::Flash, .9f, 0, .4f}})
        .together({{band, Motion::Shift, Vec2{-640, 0}, Vec2{}, .22f, .1f}})
        .then({this, &Cheer::count})
        .together(std::move(lines));
}

void Cheer::count() {
    cpiTxt->showCount(now_);
    for (auto& line : gain)
        line->grow();
}
