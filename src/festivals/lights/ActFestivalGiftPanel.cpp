#include "festivals/lights/ActFestivalGiftPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "engine/draw/Figure.h"
#include "festivals/FestivalData.h"
#include "festivals/Offers.h"
#include "festivals/lights/ActFestivalPanel.h"
#include "pieces/people/BaseAvatar.h"

static ActFestival& festival() { return Services::Data->of<FestivalData>().actFestival; }

// --- gifts ---

void ActFestivalGiftPanel::onCreate() {
    prayTxt->show("pray_ticket");
    exchangeTxt->show("clover");
    closeBtn->onClick = {this, [this] { festivalPanel_->show(); }};
    keeper->show(holding("xierwei", Tool::Lantern));
    lights->horizon = 250;
    lights->far = 70;
    lights->near = 0;
}

static bool has(const std::vector<int>& all, int type) { return std::ranges::find(all, type) != all.end(); }

void ActFestivalGiftPanel::showBoats() {
    auto& gifts = festival().gift;
    for (int i = 0; i < boats; ++i) {
        boat[size_t(i)].setActive(i < int(gifts.list.size()));
        gift[size_t(i)].setActive(i < int(gifts.list.size()) && !has(gifts.done, i));
    }
}

void ActFestivalGiftPanel::show() {
    auto& gift = festival().gift;
    std::vector<Task> tasks;
    for (int type = 0; type < std::min(boats, int(gift.list.size())); ++type) {
        const bool open = type == 0 || has(gift.cards, type);
        auto taken = [this](const Message& msg) {
            festival().gift.done.push_back(msg.data()["type"].number());
            showBoats();
        };
        tasks.push_back({
            .title = tr("ActFestivalGiftPanel.boat" + std::to_string(type + 1)),
            .res = gift.list[size_t(type)],
            .state = has(gift.done, type) ? ClaimButton::Claimed
                     : open               ? ClaimButton::Open
                                          : ClaimButton::NotYet,
            .claim = {CMD.ActFestival_giftres, {{"type", type}}, {this, taken}},
            .menu = open ? "" : "RechargePanel",
        });
    }
    list->order = TaskList::AsGiven;
    list->fill(std::move(tasks));
    showBoats();
    setActive(true);
}

// --- the shop ---

void ActFestivalShopPanel::onCreate() {
    prayTxt->show("pray_ticket");
    exchangeTxt->show("clover");
    closeBtn->onClick = {this, [this] { festivalPanel_->show(); }};
    keeper->show(holding("lilisi", Tool::Lantern));
}

std::vector<Exchange> ActFestivalShopPanel::offers() {
    auto taken = [this](const Message& msg) {
        countTaken(festival().shop, msg.data());
        scrollView->update(offers());
    };
    return offersOf(festival().shop, CMD.ActFestival_exchange, {this, taken});
}

void ActFestivalShopPanel::show() {
    scrollView->fill(offers());
    setActive(true);
}
