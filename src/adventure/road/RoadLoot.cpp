#include "adventure/road/RoadLoot.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "welfare/WelfareHub.h"

void RoadLoot::onCreate() {
    screenEvents->onAsk = {this, &RoadLoot::onAsked};
    screenEvents->onPicked = {this, &RoadLoot::pour};
}

void RoadLoot::onDisable() {
    if (pours_) endPour();
}

void RoadLoot::show(const ::main& site) {
    screenEvents->ripen();
    earnings_.count(site);
    if (pours_) return;
    const int64_t lies = earnings_.promised();
    if (lies > 0 && !screenEvents->lying()) // it gathered while the game was closed
        for (int kind : {RoadDrops::Coin, RoadDrops::Exp})
            screenEvents->add(kind);
    const bool before = expBar->enough();
    expBar->lie(lies, site.team_exp_sec);
    const bool enough = expBar->enough(), shines = enough && !main->guide->isGuide();
    if (enough && !before) chat->tell(tr("AdventrueMovie.enough"));
    if (!enough) chat->takeBack(tr("AdventrueMovie.enough")); // a reward has brought the level
    main->welfare->lightLevelGift(enough);
    screenEvents->show(expBar->worth(), shines);
    goal->shine(!shines); // only one thing does
}

// --- picking up ---

void RoadLoot::pickUp() { screenEvents->lying() ? screenEvents->collect() : chat->tell(tr("AdventrueMovie.nothing")); }

void RoadLoot::onAsked(bool asked) {
    if (asked) return expBar->hold();
    if (!Socket->refused()) { // without an answer nobody knows whether it was given
        earnings_.taken();
        screenEvents->clear();
    }
    expBar->release();
    settled();
}

void RoadLoot::onUpdateBack(const Message& msg) {
    constexpr int toast = 20; // font size
    Json data = msg.data();
    if (data["exp"].big() > 0) earnings_.taken();
    if (data["login"].number() < 1) return; // the amounts rise from the heap
    screenEvents->clear();
    for (auto [name, key] : {std::pair("coin", "coinTip"), {"exp", "expTip"}, {"heroExp", "heroExpTip"}})
        if (data[name].big() > 0) Tip->show(tr(std::string("AdventrueMovie.onUpdate.") + key, data[name].big()), toast);
    // The earnings were claimed: a player far behind the others may get an offer to catch up.
    if (Data->role->level >= Cache->number("level_catch_up_min")) Socket->Send(CMD.ActCatchup_info);
}

// --- the heap pours out ---

void RoadLoot::pour(const Message& msg) {
    constexpr int stars = 15;
    const Json gains = msg.data();
    const bool risen = expBar->risen(), coin = gains["coin"].big() > 0, heroExp = gains["heroExp"].big() > 0;
    const int64_t exp = gains["exp"].big();
    cancelInvokes(); // of what still pours
    pours_ = true;
    main->reveal(*this); // a new level is celebrated when all has arrived
    expBar->gain(exp);
    screenEvents->hop();
    screenEvents->tell(gains);

    auto arrive = [this](int star) {
        if (!pours_) return;
        expBar->pour(float(star) / stars);
        SoundUtils::PlaySFX("roadPour" + std::to_string(star));
    };
    auto send = [=, this](int star) {
        const float part = float(star) / stars;
        const Node &coins = main->TopPanel->res->coinTxt->node(), &heroes = main->town->indexPanel->heroBtn->node();
        screenEvents->sink(part);
        if (exp > 0) screenEvents->send(RoadDrops::Exp, expBar->end(part), .1f, {this, [=] { arrive(star); }});
        if (coin && star % 2) screenEvents->send(RoadDrops::Coin, coins.onCanvas(), .45f);
        if (heroExp && star % 4 == 0) screenEvents->send(RoadDrops::HeroExp, heroes.onCanvas(), .4f);
    };
    auto turnLevel = [this] {
        expBar->turnLevel();
        if (Node* gift = node().find("levelGift"))
            process().tween(*gift, Motion::Shift, Vec2{0, 46}, Vec2{}, .3f).with(Ease::In);
    };
    constexpr float beat = .05f;
    auto at = [this](int beats, auto what) { process().after(float(beats) * beat, {this, what}); };
    for (int star = 1; star <= stars; ++star)
        at(star, [=] { send(star); });
    if (risen) at(17, [this] { expBar->shine(); });
    if (risen) at(18, turnLevel);
    at(risen ? 24 : 18, [this] { endPour(); });
}

void RoadLoot::endPour() {
    cancelInvokes();
    pours_ = false;
    expBar->release();
    main->reveal(*this, 0);
    settled();
}
