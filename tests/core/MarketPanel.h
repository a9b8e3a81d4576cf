// An example to copy: a market, written like the screens of the game. It requests its offers when it opens, lists them,
// and sells them. Its texts are in market.txt; those of the game are in assets/texts. MarketHub opens it.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CommonResPanel.h"
#include "core/panels/CountdownLabel.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"

// New commands. Those that the server knows already are called CMD.Mall_getinfo.
inline constexpr std::string_view Market_getinfo = "Market.getinfo";
inline constexpr std::string_view Market_buy = "Market.buy";
inline constexpr std::string_view Market_flush = "Market.flush";

struct Offer { // as described by the server
    int id = 0;
    std::string name, res; // res: a reward text
    int price = 0;
    int sold = 0; // 1: the player has bought it
};
BOOST_DESCRIBE_STRUCT(Offer, (), (id, name, res, price, sold))

struct Market {
    std::vector<Offer> list;
    int end_time = 0;  // when the next offers arrive
    int free = 0;      // number of free refreshes left
    int flush_num = 0; // number of paid refreshes; each makes the next one more expensive
};
BOOST_DESCRIBE_STRUCT(Market, (), (list, end_time, free, flush_num))

// A row with one offer. Its button only tells the panel which offer was tapped, as rows can be replaced at any time.
class OfferItem : public BaseBehaviour {
public:
    Field<ItemGrid> rewards{this, "rewards"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<ExchangeButton> buyBtn{this, "buyBtn"}; // leads to diamonds if the player has too few
    void show(const Offer& offer);

private:
    Around<class MarketPanel> panel_{this};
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
    // Messages that the panel handles. State marks what it shows: it is requested whenever it is unknown, and until it
    // has arrived nothing can be bought. Answers to taps go to the handlers given to Ask.
    Replies replies{this, {{Market_getinfo, {this, &MarketPanel::onInfo}, Replies::State}}};
    Market info_;
};
