#include "festivals/goldsign/ActGoldAimPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "festivals/FestivalData.h"
#include "festivals/Offers.h"

using goldsign::event;

// --- goals ---

void ActGoldAimPanel::show(const std::vector<GoldSignAim>& aims, std::string_view claim) {
    std::vector<Task> tasks;
    for (auto& aim : aims) {
        auto claimed = [id = aim.id, byMoney = aim.amount > 0](const Message&) {
            for (auto& one : byMoney ? event().recharge : event().active)
                if (one.id == id) one.state = ClaimButton::Claimed;
        };
        tasks.push_back({
            .title = aim.amount > 0 ? tr("ActGoldAimItem.nameTxt", aim.amount) : aim.desc,
            .num = aim.num,
            .max = aim.max,
            .res = aim.res,
            .state = ClaimButton::State(aim.state),
            .claim = {claim, {{"int", aim.id}}, {&Data->of<FestivalData>(), claimed}},
        });
    }
    scrollView->update(std::move(tasks));
}

// --- the shop ---

void ActGoldExchangePanel::onCreate() { coinTxt->show("x_coin"); }

void ActGoldExchangePanel::onShop(const Message& msg) {
    Data->of<FestivalData>().initGoldSignExchange(msg.data()["list"]);
    scrollView->fill(offers());
}

std::vector<Exchange> ActGoldExchangePanel::offers() {
    auto taken = [this](const Message& msg) {
        countTaken(event().exchangeList, msg.data());
        scrollView->update(offers());
    };
    return offersOf(event().exchangeList, CMD.ActGoldSign_exchange, {this, taken});
}
