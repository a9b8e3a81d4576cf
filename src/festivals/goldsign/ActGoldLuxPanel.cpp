#include "festivals/goldsign/ActGoldLuxPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "engine/draw/Figure.h"
#include "festivals/Offers.h"
#include "festivals/goldsign/ActGoldSignPanel.h"
#include "pieces/people/BaseAvatar.h"

using goldsign::event;

// --- a day ---

void ActGoldLuxItem1::onCreate() {
    signBtn->onClick = {this, [this] { luxPanel_->makeUpFor(day_); }};
}

void ActGoldLuxItem1::show(int day) {
    day_ = day;
    const int today = event().day;
    const bool done = day <= today && event().proSigned(day);
    icon->set(done ? "goldCrown2" : day == today ? "goldCrown1" : "goldCrown0");
    timeTxt->set(dayOfGoldSign(day, "ActGoldLuxItem1.timeTxt"));
    timeTxt->letters = day == today ? "gold" : "white";
    gouSign->setActive(done);
    signBtn->setActive(day < today && !done);
}

// --- a gift ---

void ActGoldLuxItem2::show(const GoldSignGift& gift) {
    static constexpr int steps[] = {GoldSignSign::Coming, GoldSignSign::Free, GoldSignSign::Signed};
    step->set("goldStep" + std::to_string(steps[std::clamp(gift.state, 0, 2)]));
    carpet->setActive(gift.state == ClaimButton::Claimed);
    nameTxt->set(gift.type == GoldSignGift::Today ? tr("ActGoldLuxItem2.today")
                                                  : tr("ActGoldLuxItem2.days", std::max(gift.max, 0)));
    numTxt->set(StringUtil::ofNeeded(gift.num, gift.max));
    boxList->show(gift.res);
    getBtn->show(ClaimButton::State(gift.state));
}

// --- the panel ---

void ActGoldLuxPanel::onCreate() {
    scrollView->lying = true;
    scrollView->onMove = {this, &ActGoldLuxPanel::showArrow};
    for (size_t i = 0; i < item.size(); ++i)
        item[i].getBtn->onClick = {this, [this, i] { claim(i); }};
}

void ActGoldLuxPanel::onEnable() {
    own->show(wearing(Data->role->mod, Headwear::Crown));
    own->model->play("wave");
    showToday();
}

void ActGoldLuxPanel::show() {
    std::vector<int> days(event().sign.size());
    for (size_t i = 0; i < days.size(); ++i)
        days[i] = int(i) + 1;
    scrollView->fill(days);
    showToday();
    draw();
}

void ActGoldLuxPanel::showToday() { // in the middle
    auto toToday = [this] {
        auto& days = *scrollView;
        if (auto* today = days.find([](auto& day) { return day.day() == event().day; }))
            days.moveTo(days.offset + days.node().fromCanvas(today->node().onCanvas()).x);
        showArrow();
    };
    process().after(0, {this, toToday});
}

void ActGoldLuxPanel::showArrow() {
    constexpr float hidden = 20; // of a day
    arrowL->setActive(scrollView->offset > hidden);
    arrowR->setActive(scrollView->offset < scrollView->room() - hidden);
}

void ActGoldLuxPanel::draw() {
    auto& gift = event().pro_gift;
    own->setActive(!gift.empty()); // otherwise there is no step
    for (size_t i = 0; i < item.size(); ++i) {
        item[i].setActive(i < gift.size());
        if (i < gift.size()) item[i].show(gift[i]);
    }
}

void ActGoldLuxPanel::makeUpFor(int day) {
    auto price = [] { return event().pro_gift.empty() ? "" : event().pro_gift.front().req; };
    payFor(DiamondsTip::ActGoldSignProSign, "ActGoldLuxItem1.DiamondsDialog", {this, price},
        {this, [this, day] { sign(day); }});
}

void ActGoldLuxPanel::sign(int day) {
    auto done = [this](const Message& msg) {
        const int signedDay = msg.data()["day"].number(), num = msg.data()["num"].number();
        if (!event().proSigned(signedDay)) event().pro_sign.push_back(std::to_string(signedDay));
        for (auto& gift : event().pro_gift) {
            if (gift.type == GoldSignGift::Today) {
                if (signedDay == event().day) gift.state = ClaimButton::Claimed;
                continue;
            }
            gift.num = num;
            if (gift.state == ClaimButton::NotYet && num >= gift.max) gift.state = ClaimButton::Open;
        }
        if (auto* cell = scrollView->find([&](auto& one) { return one.day() == signedDay; })) cell->show(signedDay);
        draw();
    };
    Socket->AskInTurn(CMD.ActGoldSign_prosign, {{"day", day}}, {this, done});
}

void ActGoldLuxPanel::claim(size_t number) {
    auto& gift = event().pro_gift.at(number);
    if (gift.type == GoldSignGift::Today) return sign(event().day);
    auto claimed = [this, id = gift.id](const Message&) {
        for (auto& one : event().pro_gift)
            if (one.id == id) one.state = ClaimButton::Claimed;
        draw();
    };
    Socket->AskInTurn(CMD.ActGoldSign_progift, {{"id", gift.id}}, {this, claimed});
}
