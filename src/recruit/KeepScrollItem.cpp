#include "recruit/KeepScrollItem.h"
#include "core/popups/TipsManager.h"
#include "data/Prices.h"
#include "data/records/Heroes.h"
#include "pieces/people/BaseAvatar.h"
#include "recruit/RecruitTables.h"

void KeepScrollItem::onCreate() {
    itself->onClick = {this, [this] {
                           if (state_ != Free) onClick();
                       }};
}

void KeepScrollItem::show(State state) {
    state_ = state;
    window->set(state == Locked ? "innWindow0" : "innWindow1");
    lockImg->setActive(state == Locked);
    hero->setActive(state == Taken);
    if (state == Taken) return;
    timeTxt->set(state == Free ? tr("KeepScrollItem.free") : tr("KeepScrollItem.locked"));
    costTxt->setActive(false);
}

void KeepScrollItem::show(const hero_info& who, int64_t end, std::string_view price, Handler<> left) {
    show(Taken);
    hero->show(who.model);
    auto leave = [this, left = std::move(left)] {
        showOpen();
        left();
    };
    timeTxt->show(end, {this, leave}, CountdownLabel::Hours);
    costTxt->setActive(!price.empty());
    if (!price.empty()) costTxt->show(price);
}

void offerRoom(const std::function<int()>& bought, Handler<> buy) {
    const int before = bought();
    if (before >= Services::Cache->number("scout_place_max")) return Services::Tip->show(tr("KeepScrollItem.Tip"));
    int64_t price = priceOf(Services::Cache->of<RecruitTables>().ScoutBuyPlace, before + 1, &scout_buy_place::req);
    const Subject same{buy.owner(), bought};
    confirmSpend(DiamondsTip::KeepBuy, tr("KeepScrollItem.DiamondsDialog", price), std::move(buy), same);
}
