// A list of offers, as in shops. Each row shows what one gets, the price and how many are left, and has one button. If
// the player can't pay, the price shows what is missing; the button then leads to where to get it, or tells why it is
// disabled. Rows update themselves when the player's amounts change.
//
//   Field<ExchangeList> list{this, "list"};
//
//   std::vector<Exchange> offers;
//   for (auto& o : shop)
//       offers.push_back({
//           .goods = o.res,
//           .price = o.req,
//           .taken = o.num,
//           .limit = o.max,
//           .take = {CMD.ActFestival_exchange, {{"id", o.id}}},
//       });
//   list->fill(offers);
//
// After a tap, the list sends the request and counts the exchange when the answer has come. Further taps wait in line.
//
// Rows that are things in a scene are a class derived from ExchangeStand, in a list ExchangeRows<ThatClass>.
//
// For a row of your own, use only the button. If it contains a priceTxt, that replaces the caption:
//   Field<ExchangeButton> okBtn{this, "okBtn"}; Field<PriceTag> priceTxt{this, "okBtn/priceTxt"}; okBtn->show(offer);
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

struct ItemInfo;
struct Message;

std::string withAmount(const ItemInfo& item); // "召唤券 x5", for questions

struct Exchange {             // members that are not set are not shown
    std::string goods;        // a reward text with one entry
    std::string price;        // a reward text with up to three entries
    int money = 0;            // price in yuan, instead of "price"
    int taken = 0, limit = 0; // exchanges made so far, and allowed; limit 0: no limit
    bool sold = false;        // there was only one, and it is sold
    bool daily = false;       // tomorrow there are as many again
    int level = 0;            // the level needed for it
    int discount = 0;         // 8: shows a mark for 80 % of the price; 0, or 10 and more: no mark
    std::string name;         // replaces the name of the goods
    std::string desc;
    struct Take { // the request, as for Socket->AskInTurn
        std::string_view command;
        JsonObject data = {};
        Handler<const Message&> then = {}; // the list has counted the exchange already
    } take;
    const char* asks = nullptr; // a kind of spending (DiamondsTip): asks first
    Handler<> go;               // called instead of sending "take"
    bool unchecked = false;     // the button is never off for want of the price: the server says what is missing

    bool gone() const { return sold || (limit > 0 && taken >= limit); }
    std::string identity() const { return goods + price; }
    std::string missing() const;  // what the player lacks, like "240 友情点"; empty: nothing
    std::string question() const; // asks whether to pay this price for these goods
};

class ExchangeButton : public Button {
public:
    void show(Exchange offer); // a tap calls offer.go
    void onUpdate() override;
    enum State { Gone, Missing, Ready }; // Missing: the player can't pay, or hasn't the level
    State state() const { return state_; }

private:
    void say(const std::string& caption, const std::string& whyNot = "");
    Exchange offer_;
    std::vector<ResInfo> costs_;
    std::vector<int64_t> held_; // the player's amount of each cost
    State state_ = Missing;
};

class ExchangeItem : public BaseBehaviour {
public:
    static constexpr int Prices = 3;
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Sprite> discountSign{this, "itemBox/discountSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    Fields<PriceTag> priceTxt{this, "priceTxt#", Prices, Hidden};
    Field<Label> leftTxt{this, "leftTxt", Hidden}, descTxt{this, "descTxt", Hidden};
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn"};
    void show(Exchange offer);
};

class ExchangeStand : public ExchangeItem { // a row that is a thing in a scene; its button has a fixed look
public:
    void show(const Exchange& offer);
    void onUpdate() override;

protected:
    using State = ExchangeButton::State;
    virtual void look(State now) = 0; // called by show(), and when the player can pay or no longer can

private:
    void turn(State now);
    State state_ = State::Missing;
};

class ExchangeOffers { // what a list does with its offers, whatever its rows look like
public:
    void take(const Exchange& offer); // called by the button of a row

protected:
    virtual ScrollView& list() = 0;
    virtual void showAgain() = 0;
    std::vector<Exchange> offers_;

private:
    Exchange* offerOf(const Exchange::Take& request);
};

template <class Row> class ExchangeRows : public DynamicScrollView<Row>, public ExchangeOffers {
public:
    void fill(std::vector<Exchange> offers) { // scrolls to the start
        offers_ = std::move(offers);
        DynamicScrollView<Row>::fill(offers_);
    }
    void update(std::vector<Exchange> offers) { // the scroll position stays
        offers_ = std::move(offers);
        showAgain();
    }

private:
    ScrollView& list() override { return *this; }
    void showAgain() override { DynamicScrollView<Row>::update(offers_); }
};

class ExchangeList : public ExchangeRows<ExchangeItem> {};
