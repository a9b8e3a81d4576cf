#include "MarketPanel.h"
#include "core/panels/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "data/Prices.h"
#include "data/records/Events.h"

void OfferItem::onCreate() {
    buyBtn->onClick = SoundUtils::clicked({this, [this] { panel_->buy(offer_); }});
}

void OfferItem::show(const Offer& offer) {
    offer_ = offer;
    nameTxt->set(offer.name);
    priceTxt->set(tr("OfferItem.priceTxt", offer.price));
    rewards->show(offer.res);
    buyBtn->enable(!offer.sold);
}

void MarketPanel::onCreate() {
    closeBtn->onClick = SoundUtils::clicked({this, [this] { node().destroy(); }});
    flushBtn->onClick = SoundUtils::clicked({this, &MarketPanel::flush});
}

void MarketPanel::onEnable() { ask(); }

void MarketPanel::ask() { Socket->Send("Market.getinfo"); }

void MarketPanel::onInfo(const Message& msg) {
    info_ = msg.data().as<Market>(CacheData::report);
    list->fill(info_.list);
    cdTxt->show(info_.end_time, {this, &MarketPanel::ask});
    flushSign->show(info_.free);
}

void MarketPanel::buy(const Offer& offer) {
    Handler<> pay{this, [this, id = offer.id] {
                      Socket->Ask("Market.buy", {{"id", id}}, {this, [this, id](auto&) { bought(id); }});
                  }};
    confirmSpend(DiamondsTip::MerchantBuy, tr("MarketPanel.buy", offer.price, offer.name), pay);
}

void MarketPanel::bought(int id) { // what the player owns has changed already; here only the offer does
    auto offer = std::ranges::find(info_.list, id, &Offer::id);
    if (offer == info_.list.end()) return;
    offer->sold = 1;
    list->update(info_.list);
    Tip->show(tr("MarketPanel.bought", offer->name));
}

void MarketPanel::flush() {
    Handler<> renew{this, [this] { Socket->Ask("Market.flush", {}, {this, &MarketPanel::onInfo}); }};
    if (info_.free > 0) return renew();
    int64_t price = priceOf(Cache->ScoutRefreshPayList, info_.flush_num + 1, &scout_refresh_pay::req);
    confirmSpend(DiamondsTip::MerchantFresh, tr("MarketPanel.flush", price), renew);
}
