// An example to copy: a market as features write their screens. It asks for its offers when it opens, lists them, and
// sells. Its texts stand in market.txt; those of the game in assets/texts. MarketHub opens it.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CommonResPanel.h"
#include "core/panels/CountdownLabel.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "pieces/forward.h"

struct Offer { // as the server describes it
    int id = 0;
    std::string name, res; // res: a reward text
    int price = 0;
    int sold = 0; // 1: the player has bought it
};
BOOST_DESCRIBE_STRUCT(Offer, (), (id, name, res, price, sold))

struct Market {
    std::vector<Offer> list;
    int end_time = 0;  // when the next offers come
    int free = 0;      // refreshes without a price
    int flush_num = 0; // refreshes that were paid: each makes the next one dearer
};
BOOST_DESCRIBE_STRUCT(Market, (), (list, end_time, free, flush_num))

// One offer. Its button only says which one is meant: what follows belongs to the panel, which outlives its rows.
class OfferItem : public BaseBehaviour {
public:
    Field<ItemGrid> rewards{this, "rewards"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<Button> buyBtn{this, "buyBtn"};
    void show(const Offer& offer);
    void onCreate() override;

private:
    Around<class MarketPanel> panel_{this};
    Offer offer_;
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
    void buy(const Offer& offer); // asks the player first
    void onCreate() override;

private:
    void flush();
    int priceOfOffer(int id) const;
    void onInfo(const Message& msg);
    void bought(int id);
    // What comes by itself; a tap hears its own answer. State is what the panel shows: it is asked for whenever that is
    // not known, and until then nothing can be bought. The game's commands have names: CMD.Mall_getinfo
    Replies replies{this, {{"Market.getinfo", {this, &MarketPanel::onInfo}, Replies::State}}};
    Market info_;
};
