// A list of exchanges, as shops have them. Each row says what one gets, what it costs and how many are left, and has
// one button. When it is too dear the price tells what is missing, and the button leads to where that is had, or says
// why it rests. Rows follow by themselves what the player has.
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
// The list asks for what was tapped, one after the other, and counts it once its answer has come.
//
// A row with a look of its own has the button alone. With a priceTxt in it, that stands there instead of a caption:
//   Field<ExchangeButton> okBtn{this, "okBtn"}; Field<PriceTag> priceTxt{this, "okBtn/priceTxt"}; okBtn->show(offer);
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

struct Message;

struct Exchange {             // What is left out takes no room.
    std::string goods;        // a reward text with one entry
    std::string price;        // one with up to three
    int money = 0;            // yuan, instead
    int taken = 0, limit = 0; // so often, of so many times; limit 0: as often as one likes
    bool sold = false;        // there was only this one
    int level = 0;            // from which on one gets it
    int discount = 0;         // 8: for 80 %, a mark on the goods; 0, or 10 and more: none
    std::string name;         // instead of that of the goods
    std::string desc;
    struct Take { // as Socket->AskInTurn takes it
        std::string_view command;
        JsonObject data = {};
        Handler<const Message&> then = {}; // The list has counted it already: for what else is different now.
    } take;
    const char* asks = nullptr; // a kind of spending (DiamondsTip): the player is asked before
    Handler<> go;               // does this instead: opens details, asks otherwise, pays
    Handler<> way;              // to where one gets what it costs; for diamonds it is known

    bool gone() const { return sold || (limit > 0 && taken >= limit); }
    std::string identity() const { return goods + price; }
    std::string missing() const;  // "240 友情点" that the player lacks; empty: it can be paid
    std::string question() const; // whether to pay that for this
};

class ExchangeButton : public Button {
public:
    void show(Exchange offer); // a tap does its "go"
    void onUpdate() override;

private:
    void say(const std::string& caption, const std::string& whyNot = "");
    Exchange offer_;
    std::vector<ResInfo> costs_;
    std::vector<int64_t> held_; // of each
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

private:
    Around<class ExchangeList> list_{this};
};

class ExchangeList : public DynamicScrollView<ExchangeItem> {
public:
    void fill(std::vector<Exchange> offers);   // seen from the first one
    void update(std::vector<Exchange> offers); // what the player looks at stays in view
    void take(const Exchange& offer);          // what the button of a row does

private:
    Exchange* find(const Exchange::Take& request);
    std::vector<Exchange> offers_;
};
