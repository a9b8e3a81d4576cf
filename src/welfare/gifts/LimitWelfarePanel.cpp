#include "welfare/gifts/LimitWelfarePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/publisher/GameManager.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "events/EventsHub.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"
#include "welfare/shop/RechargePanel.h"
#include <cmath>

static WelfareData::ActTimeLimit& info() { return Services::Data->of<WelfareData>().actTimeLimit; }

// --- an extra reward ---

void LimitWelfareItem::onCreate() { getBtn->onClick = {this, &LimitWelfareItem::claim}; }

void LimitWelfareItem::claim() {
    auto& welfare = *main->welfare;
    if (itemType == Bonus) {
        Handler<const Message&> taken{&welfare, [](const Message&) { Data->role->act_timelimit.update(0); }};
        return void(Socket->Ask(CMD.ActTimeLimit_reward, {}, taken));
    }
    welfare.hideLimitwelfare();
    if (itemType == FirstPayment) return main->events->showActivityPanel("FirstDayPanel");
    welfare.rechargePanel.show().welfareBtn->tap();
}

void LimitWelfareItem::show(Kind kind) {
    itemType = kind;
    auto* bonus = Cache->of<WelfareTables>().ActWeekCardBonusList[1];
    auto* card = Cache->VipList[1];
    const std::string reward = kind == Bonus      ? bonus ? bonus->reward : ""
                               : kind == CardGift ? card ? card->special_offer : ""
                                                  : Cache->setting("act_first_pay_reward");
    const bool had = kind == Bonus ? info().done == 1 : kind == CardGift ? info().gift == 1 : info().firstpay == 2;
    titleTxt->set(tr("LimitWelfareItem.title" + std::to_string(kind)));
    rewards->show(reward);
    getBtn->setActive(info().card != 0); // the rewards come with the card
    getBtn->show(had ? ClaimButton::Claimed : ClaimButton::Open);
    if (!had && kind != Bonus) stateTxt->set(tr("TaskItem.go"));
}

// --- the panel ---

void LimitWelfarePanel::onCreate() {
    tree->set("orchardTree1");
    buyBtn->onClick = {this, [] {
                           if (auto* row = Cache->PayInfo[1]) Manager->pay(row->price, row->name, *row);
                       }};
}

void LimitWelfarePanel::show() {
    const std::string old = Cache->setting("act_week_card_bonus_old_price"),
                      now = Cache->setting("act_week_card_bonus_price");
    const float price = Cache->real("act_week_card_bonus_price");
    const int percent = price > 0 ? int(Cache->real("act_week_card_bonus_old_price") / price * 100) : 0;
    oldPrice->set(tr("LimitWelfarePanel.oldPrice", old));
    nowPrice->set(tr("LimitWelfarePanel.nowPrice", now));
    returnPercentTxt->set(tr("LimitWelfarePanel.returnPercentTxt", percent));
    buyBtn->setActive(info().card == 0);
    getedTxt->setActive(info().card != 0);
    const int64_t end = Data->role->reg_time + int64_t(Cache->number("act_week_card_bonus_time")) * 3600;
    const float all = std::max(1.f, float(Cache->number("act_week_card_bonus_time")) * 3600),
                left = std::clamp(float(end - Data->role->now()) / all, 0.f, 1.f);
    glass->set("offerGlass" + std::to_string(int(std::ceil(left * 10)) * 10));
    tree->node().scale = Vec2{1, 1} * (1 - .4f * left);
    const std::string over = tr("LimitWelfarePanel.timeTxt.over");
    timeTxt->show(end, {this, [this, over] { buyBtn->enable(false, over); }});
    buyBtn->enable(timeTxt->left() > 0, over);
    for (size_t i = 0; i < item.size(); ++i)
        item[i].show(LimitWelfareItem::Kind(i + 1));
}
