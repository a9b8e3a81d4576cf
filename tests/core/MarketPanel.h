// An example: a market as features write their screens. It asks for its offers when it opens, lists them, and sells.
#pragma once
#include "core/panels/CommonResPanel.h"
#include "core/panels/CountdownLabel.h"
#include "core/panels/DialogManager.h"
#include "core/panels/DynamicScrollView.h"
#include "core/panels/TipsManager.h"
#include "core/session/Replies.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "items/ItemBox.h"

struct Offer {
    int id = 0;
    std::string name, res; // res: a reward text
    int price = 0, sold = 0;
};
BOOST_DESCRIBE_STRUCT(Offer, (), (id, name, res, price, sold))

struct Market {
    std::vector<Offer> list;
    int end_time = 0, free = 0, flush_num = 0; // free: refreshes without a price; flush_num: those that were paid
};
BOOST_DESCRIBE_STRUCT(Market, (), (list, end_time, free, flush_num))

// One offer. Its button only says which one is meant: what follows belongs to the panel, which outlives its rows.
class OfferItem : public BaseBehaviour {
public:
    Field<ItemGrid> rewards{this, "rewards"};
    Field<Label> nameTxt{this, "nameTxt"}, priceTxt{this, "priceTxt"};
    Field<Button> buyBtn{this, "buyBtn"};
    Around<class MarketPanel> panel{this};
    Offer offer;
    void show(const Offer& o);
    void onCreate() override;
};

class MarketPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<CommonResPanel> res{this, "res"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<DynamicScrollView<OfferItem>> list{this, "list"};
    Field<Button> flushBtn{this, "flushBtn"};
    Field<TipSign> flushSign{this, "flushSign", Hidden};

    void onCreate() override {
        closeBtn->onClick = {this, [this] { node().destroy(); }};
        flushBtn->onClick = {this, &MarketPanel::flush};
    }
    void onEnable() override { ask(); }

    void buy(const Offer& offer) {
        confirmSpend(DiamondsTip::MerchantBuy, "花费 " + std::to_string(offer.price) + " 钻石购买" + offer.name + "？",
            {this, [this, id = offer.id] {
                 Socket->Send("Market.buy", {{"id", id}});
                 bought = id;
             }});
    }

private:
    void ask() { Socket->Send("Market.getinfo"); }
    void flush() {
        if (info.free > 0) return void(Socket->Send("Market.flush"));
        int64_t price = priceOf(Cache->ScoutRefreshPayList, info.flush_num + 1, &scout_refresh_pay::req);
        confirmSpend(DiamondsTip::MerchantFresh, "花费 " + std::to_string(price) + " 钻石刷新？",
            {this, [] { Socket->Send("Market.flush"); }});
    }
    void onInfo(const Message& msg) {
        info = msg.data().as<Market>(CacheData::report);
        list->fill(info.list);
        cdTxt->show(info.end_time, {this, &MarketPanel::ask}); // the next offers
        flushSign->show(info.free);
    }
    void onBuy(const Message&) { // the amounts of the player have come with it; here only the offer changes
        for (auto& offer : info.list) {
            if (offer.id == bought) {
                offer.sold = 1;
                Tip->show("获得 " + offer.name);
            }
        }
        list->update(info.list);
    }
    Replies replies{this, {
                              {"Market.getinfo", {this, &MarketPanel::onInfo}},
                              {"Market.flush", {this, &MarketPanel::onInfo}},
                              {"Market.buy", {this, &MarketPanel::onBuy}},
                          }};
    Market info;
    int bought = 0; // the offer that the request was for
};

// In the game these stand in a file of assets/texts/: MarketPanel.title = 商队
inline std::string marketText(std::string_view key) {
    for (auto& [name, text] : {std::pair("MarketPanel.title", "商队"), {"MarketPanel.cdTxt", "下一批货物 {0}"},
             {"MarketPanel.flushBtn", "刷新"}, {"OfferItem.buyBtn", "购买"}})
        if (key == name) return text;
    return "";
}

inline void OfferItem::onCreate() {
    buyBtn->onClick = {this, [this] { panel->buy(offer); }};
}

inline void OfferItem::show(const Offer& o) {
    offer = o;
    nameTxt->set(o.name);
    priceTxt->set(std::to_string(o.price) + " 钻石");
    rewards->show(o.res);
    buyBtn->enable(!o.sold);
}
