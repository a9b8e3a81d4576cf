#include "festivals/goldsign/ActGoldSignPanel.h"
#include "core/session/GameSocket.h"
#include "core/tools/GameDay.h"
#include "festivals/Offers.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"

using goldsign::event;

std::string dayOfGoldSign(int day, std::string_view form) {
    return GameDay::text(GameDay::begin(event().start_time, day), tr(form));
}

// --- a day ---

void ActGoldSignItem::onCreate() {
    getBtn->onClick = {this, [this] { signPanel_->sign(day_); }};
    signBtn->onClick = {this, [this] { signPanel_->makeUpFor(day_); }};
}

void ActGoldSignItem::show(const GoldSignSign& day) {
    day_ = day.day;
    titleTxt->set(dayOfGoldSign(day.day, "ActGoldSignItem.titleTxt2"));
    rewards->show(day.res);
    const bool missed = day.state == GoldSignSign::Missed;
    stateTxt->set(missed                              ? tr("ActGoldSignItem.canSign1")
                  : day.state == GoldSignSign::Coming ? tr("ActGoldSignItem.unTxt1")
                                                      : "");
    signBtn->setActive(missed);
    signTxt->show(day.req);
    getBtn->setActive(day.state == GoldSignSign::Free || day.state == GoldSignSign::Signed);
    getBtn->show(day.state == GoldSignSign::Signed ? ClaimButton::Claimed : ClaimButton::Open);
}

// --- the panel ---

void ActGoldSignPanel::show() { // days that can be claimed come first, then missed ones
    auto days = event().sign;
    auto turn = [](const GoldSignSign& day) {
        static constexpr int turns[] = {0, 2, 1, 3, 4};
        return day.state > 0 && day.state < int(std::size(turns)) ? turns[day.state] : 0;
    };
    std::ranges::stable_sort(days, {}, turn);
    scrollView->update(days);
}

void ActGoldSignPanel::sign(int day) {
    auto signedIn = [this, day](const Message&) {
        for (auto& one : event().sign)
            if (one.day == day) one.state = GoldSignSign::Signed;
        show();
    };
    Socket->AskInTurn(CMD.ActGoldSign_sign, {{"day", day}}, {this, signedIn});
}

void ActGoldSignPanel::makeUpFor(int day) {
    auto price = [day]() -> std::string {
        auto one = std::ranges::find(event().sign, day, &GoldSignSign::day);
        return one == event().sign.end() || one->state != GoldSignSign::Missed ? "" : one->req;
    };
    payFor(DiamondsTip::ActGoldSignSign, "ActGoldSignItem.DiamondsDialog", {this, price},
        {this, [this, day] { sign(day); }});
}
