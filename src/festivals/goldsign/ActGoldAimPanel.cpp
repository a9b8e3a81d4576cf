#include "festivals/goldsign/ActGoldAimPanel.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "festivals/FestivalData.h"
#include "festivals/Offers.h"

using goldsign::event;

// --- a goal ---

void ActGoldAimItem::onCreate() {
    getBtn->onClick = {this, [this] { aimPanel_->claim(id_); }};
}

void ActGoldAimItem::show(const GoldSignAim& aim) {
    id_ = aim.id;
    const bool reached = aim.state > ClaimButton::NotYet, counts = aim.max > 0;
    cloth->set("goldFlag" + std::to_string(std::clamp(aim.state, 0, int(ClaimButton::Claimed))));
    nameTxt->set(aim.amount > 0 ? tr("ActGoldAimItem.nameTxt", aim.amount) : aim.desc);
    const int num = std::clamp(aim.num, 0, std::max(aim.max, 0));
    numTxt->set(counts ? StringUtil::ofNeeded(num, aim.max) : "");
    boxList->largest = 48;
    boxList->show(aim.res);
    const bool known = aim.state >= ClaimButton::NotYet && aim.state <= ClaimButton::Claimed;
    getBtn->setActive(known);
    if (known) getBtn->show(ClaimButton::State(aim.state));
    risen_ = reached ? 1 : counts ? float(num) / float(aim.max) : 0;
    constexpr float lowest = -76, highest = 140;
    placeOnBoard(*flag, {0, lowest + (highest - lowest) * risen_});
    flag->touch();
}

void ActGoldAimItem::hoist() {
    constexpr float way = 130;
    process().tween(*flag, Motion::Shift, Vec2{0, -way * risen_}, Vec2{}, .7f);
}

// --- goals ---

std::vector<GoldSignAim>& ActGoldAimPanel::aims() const {
    return which_ == ForActivity ? event().active : event().recharge;
}

void ActGoldAimPanel::show(Aims which) {
    which_ = which;
    draw();
}

void ActGoldAimPanel::onEnable() {
    for (auto* aim : scrollView->rows())
        aim->hoist();
}

void ActGoldAimPanel::draw() { // what can be claimed comes first, and what was claimed last
    auto shown = aims();
    auto turn = [](const GoldSignAim& aim) {
        return std::pair(aim.state == ClaimButton::Open ? 0 : aim.state == ClaimButton::NotYet ? 1 : 2, aim.id);
    };
    std::ranges::sort(shown, {}, turn);
    scrollView->update(shown);
    constexpr float each = 126, most = 632;
    Node& list = scrollView->node();
    list.size.x = shown.empty() ? most : std::min(each * float(shown.size()), most);
    list.touch();
}

void ActGoldAimPanel::claim(int id) {
    auto claimed = [this, id](const Message&) {
        for (auto& one : aims())
            if (one.id == id) one.state = ClaimButton::Claimed;
        draw();
    };
    const auto command = which_ == ForActivity ? CMD.ActGoldSign_gift : CMD.ActGoldSign_recharge;
    Socket->AskInTurn(command, {{"int", id}}, {this, claimed});
}

// --- the shop ---

void ActGoldExchangePanel::onCreate() {
    coinSp->set("goldCoin");
    coinTxt->show("x_coin");
}

void ActGoldExchangePanel::onShop(const Message& msg) {
    event().exchangeList = msg.as<std::vector<FestivalOffer>>("list");
    scrollView->update(offers());
}

std::vector<Exchange> ActGoldExchangePanel::offers() {
    auto taken = [this](const Message& msg) {
        countTaken(event().exchangeList, msg.data());
        scrollView->update(offers());
    };
    return offersOf(event().exchangeList, CMD.ActGoldSign_exchange, {this, taken});
}
