#include "MarketPanel.h"
#include "core/popups/DialogManager.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"

void OfferItem::show(const Offer& offer) {
    const std::string price = "2:gold:" + std::to_string(offer.price);
    nameTxt->set(offer.name);
    priceTxt->show(price);
    rewards->show(offer.res);
    buyBtn->show({.price = price, .sold = offer.sold != 0, .go = {this, [this, offer] { panel_->buy(offer); }}});
}

void MarketPanel::onCreate() { flushBtn->onClick = {this, &MarketPanel::flush}; }

void MarketPanel::onInfo(const Message& msg) {
    info_ = msg.as<Market>();
    list->update(info_.list);
    cdTxt->askAt(info_.end_time, {this, [this] { replies.ask(); }});
    flushSign->show(info_.free);
}

void MarketPanel::buy(const Offer& offer) {
    Handler<> pay{this, [this, id = offer.id] {
                      Socket->AskInTurn(Market_buy, {{"id", id}}, {this, [this, id](auto&) { bought(id); }});
                  }};
    // New offers may arrive while the player thinks. Then the question closes, so that nothing else is bought.
    // Players can switch off the question for a kind of spending: add one of your own to DiamondsTip.
    Subject price{this, [this, id = offer.id] { return priceOfOffer(id); }};
    confirmSpend(DiamondsTip::MerchantBuy, tr("MarketPanel.buy", offer.price, offer.name), pay, price);
}

int MarketPanel::priceOfOffer(int id) const { // -1: the offer has gone
    auto offer = std::ranges::find(info_.list, id, &Offer::id);
    return offer == info_.list.end() || offer->sold ? -1 : offer->price;
}

void MarketPanel::bought(int id) { // the player's things have been updated already; only the offer changes here
    auto offer = std::ranges::find(info_.list, id, &Offer::id);
    if (offer == info_.list.end()) return;
    offer->sold = 1;
    list->update(info_.list);
    Tip->show(tr("MarketPanel.bought", offer->name));
}

void MarketPanel::flush() {
    Handler<> renew{this, [this] { Socket->Ask(Market_flush, {}, {this, &MarketPanel::onInfo}); }};
    Subject times{this, [this] { return info_.flush_num; }};
    FreeOrPrice cost{info_.free, priceOf(Cache->ScoutRefreshPayList, info_.flush_num + 1, &scout_refresh_pay::req)};
    cost.take(DiamondsTip::MerchantFresh, "MarketPanel.flush", renew, times);
}
