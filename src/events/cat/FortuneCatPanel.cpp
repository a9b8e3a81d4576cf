#include "events/cat/FortuneCatPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Tooltip.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "events/ActivityData.h"
#include "events/EventTables.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"

// --- a new level ---

void CatLevelUpPanel::show(int level, int64_t amount) {
    tipTxt->set("Lv." + std::to_string(level));
    moneyTxt->set("x" + StringUtil::formatCount(amount));
    cancelInvokes();
    invoke(.2f, &CatLevelUpPanel::open);
}

void CatLevelUpPanel::open() {
    setActive(true);
    unfold("levelup");
}

// --- the price of a knock, and the cat's level ---

static constexpr float armRests = 22; // degrees above the drum

static const ActivityData::ActCat& cat() { return Services::Data->of<ActivityData>().actCat; }

static const act_neko* levelRow(int level) {
    return rowOrLastButOne(Services::Cache->of<EventTables>().ActNekoList, level);
}

FortuneCatPanel::Cost FortuneCatPanel::cost(int ahead) const {
    const int paid = cat().num + ahead + 1 - Cache->number("act_neko_free");
    if (paid < 1) return {.free = 1 - paid, .price = {}};
    auto* row = rowOrLastButOne(Cache->of<EventTables>().ActNekoPriceList, paid);
    return {.free = 0, .price = row ? row->price : ""};
}

void FortuneCatPanel::onCreate() {
    Tooltip::explain(*tipBtn, tr("FortuneCatPanel.UITooltip"));
    lineBar->color = "barGold";
    boom->turn = 8;
    clickTxt->face = Face::Bold;
    dagu->sound = ""; // the sound comes when the stick lands
    dagu->often = true;
    dagu->onClick = {this, &FortuneCatPanel::tap};
    dagu->enable(false);
}

void FortuneCatPanel::onEnable() {
    oldLevel = due_ = 0;
    hanf1->turn = armRests;
    paintAhead();
    showMood(0);
    if (cat().level) show();
    invoke(4, &FortuneCatPanel::idle, 4);
}

void FortuneCatPanel::onDisable() {
    cancelInvokes();
    due_ = std::min(due_, 1); // the request that is under way; the others are dropped
    boom->setActive(false);
    levelUpPanel->setActive(false);
}

void FortuneCatPanel::paintAhead() { // loads the pictures that a knock may need at once
    process().picture().prepare({{"luckyCat1", mao->node().size}, {"luckyCat2", mao->node().size},
        {"luckyCat2", {300, 300}}, {"catBoom", {304, 304}}, {"catHit", hanf2->node().size}});
}

void FortuneCatPanel::show() {
    oldLevel = cat().level;
    levelTxt->set("Lv." + std::to_string(cat().level));
    const Cost next = cost();
    Data->role->act_neko = next.free > 0;
    auto price = ResInfo::str2item(next.price);
    const bool known = next.free > 0 || price;
    zuan->setActive(next.free <= 0 && price && price->baseInfo);
    if (zuan->isActive()) zuan->set(price->baseInfo->icon);
    freeTxt->set(next.free > 0 ? tr("FortuneCatPanel.freeTxt", next.free)
                 : price ? tr("FortuneCatPanel.freeTxt1", price->num, price->baseInfo ? price->baseInfo->name : "")
                         : tr("FortuneCatPanel.rests"));
    dagu->enable(known, tr("FortuneCatPanel.rests"));

    auto* row = levelRow(cat().level);
    nowTxt->set("x" + StringUtil::formatCount(row ? amountOf(row->coin) : 0));
    nextTxt->set("x" + StringUtil::formatCount(row ? amountOf(row->level_up_reward) : 0));
    lineBar->held = row && row->exp > 0 ? std::clamp(float(cat().exp) / float(row->exp), 0.f, 1.f) : 0;
}

// --- a knock ---

void FortuneCatPanel::tap() {
    // A tap before the last answer counts only if it costs the price shown.
    const Cost shown = cost(), asked = cost(due_);
    if (asked.price != shown.price || (asked.free > 0) != (shown.free > 0)) return;
    const FreeOrPrice price{shown.free, amountOf(shown.price)};
    price.take(DiamondsTip::CatBuy, "FortuneCatPanel.DiamondsDialog", {this, &FortuneCatPanel::knock},
        {this, [this] { return cost().price; }});
}

void FortuneCatPanel::knock() {
    const double now = process().real();
    quick_ = now - tapped_ < .7 ? std::min(quick_ + 1, 5) : 0;
    tapped_ = now;
    paintAhead();
    constexpr Vec2 low{1.02f, .98f}, full{1, 1};
    duck_->play({{mao, Motion::Scale, full, low, .12f}})
        .then({{mao, Motion::Scale, {}, full, .12f}})
        .then({{mao, Motion::Scale, {}, low, .12f}})
        .then({{mao, Motion::Scale, {}, full, .12f}});
    constexpr float raised = 44, half = 24, down = 4;
    arm_->play({{*hanf1, Motion::Turn, {}, raised, .1f}})
        .then({{*hanf1, Motion::Turn, {}, down, .05f, 0, Ease::In}})
        .then({{*hanf1, Motion::Turn, {}, half, .05f}})
        .then({{*hanf1, Motion::Turn, {}, down, .05f, 0, Ease::In}})
        .then({{*hanf1, Motion::Turn, {}, armRests, .2f}});
    constexpr Vec2 flat{1.05f, .96f};
    beat_->play({{drum, Motion::Scale, full, flat, .1f, .15f}})
        .then({{drum, Motion::Scale, {}, full, .1f}})
        .then({{drum, Motion::Scale, {}, flat, .1f}})
        .then({{drum, Motion::Scale, {}, full, .1f}});
    strike(.15f, quick_);
    strike(.25f, quick_);
    ++due_;
    if (due_ == 1) process().after(.36f, {this, &FortuneCatPanel::send});
}

void FortuneCatPanel::strike(float after, int which) {
    auto land = [this, which] {
        if (!isActive()) return;
        SoundUtils::PlaySFX("dagu" + std::to_string(which));
        hanf2->setActive(true);
        process().tween(hanf2->node(), Motion::Scale, Vec2{.5f, .5f}, Vec2{1.1f, 1.1f}, .22f);
        process().tween(hanf2->node(), Motion::Alpha, 1, 0, .22f);
    };
    process().after(after, {this, land});
}

void FortuneCatPanel::send() { // one request after the other, as each answer tells the next price
    auto lost = [this] {
        due_ = 0;
        if (isActive()) replies.ask();
    };
    Socket->Ask(CMD.ActNeko_knock, {}, {this, &FortuneCatPanel::onKnock}, {this, lost});
}

void FortuneCatPanel::onKnock(const Message& msg) {
    due_ = std::max(0, due_ - 1);
    Data->of<ActivityData>().actCat = msg.as<ActivityData::ActCat>();
    if (due_ > 0) send();
    if (!isActive()) return;
    auto* before = levelRow(cat().level - 1);
    if (oldLevel && oldLevel != cat().level && before)
        levelUpPanel->show(cat().level, amountOf(before->level_up_reward));
    show();
    gush->setActive(true);
    process().tween(gush->node(), Motion::Alpha, 1, 0, .7f);
    constexpr int coins = 20;
    main->role->fly("goldicons", coins, main->resPanel->coinTxt->node(), &drum->node());
    if (cat().crit >= 2) return showCrit(cat().crit);
    showMood(process().chance.between(0, 3) == 0);
}

void FortuneCatPanel::idle() {
    if (mao->name() == "luckyCat0") showMood(1);
}

void FortuneCatPanel::showMood(int mood) {
    constexpr float stays = 1.2f;
    mao->set("luckyCat" + std::to_string(mood));
    cancelInvoke(&FortuneCatPanel::onRest);
    if (mood) invoke(stays, &FortuneCatPanel::onRest);
}

void FortuneCatPanel::showCrit(int times) {
    showMood(2);
    showTxt->set(tr("FortuneCatPanel.showTxt", times));
    SoundUtils::PlaySFX("catCheers");
    constexpr float falls = .15f, stays = 2;
    auto land = [this] {
        process().tween(node(), Motion::Shift, Vec2{5, -4}, Vec2{}, .3f).with(Ease::OutBack); // the booth shakes
    };
    burst_->play({{*boom, Motion::Scale, Vec2{10, 10}, Vec2{1, 1}, falls}, {*boom, Motion::Alpha, .2f, 1, falls}})
        .then({this, land})
        .after(stays, {this, [this] { boom->setActive(false); }});
}
