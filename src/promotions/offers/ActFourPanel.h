// Five offers at the fountain of the town. In three of them, payments fill the basins, and a full basin gives its
// rewards. The other two are shops: the basins hold the goods, the player selects one, and the button below buys it.
#pragma once
#include "core/popups/Balloon.h"
#include "core/session/Anew.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/ExchangeList.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"

// A reward or an item of a shop in a basin.
class PoolGift : public BaseBehaviour {
public:
    enum Look { Waits, Shines, Done };
    Field<Sprite> niche{this, "niche"};
    Field<LooseItem> item{this, "item"};
    Field<PriceTag> priceTxt{this, "priceTxt", Hidden};
    Field<Sprite> discountSign{this, "discountSign", Hidden};
    int id = 0;                                // id of the shop's item; 0 for rewards
    void show(const ResInfo& gift, Look look); // a reward
    void show(const PromotionData::ActMallInfo& ware, bool chosen, bool frozen);
};

class PoolBasin : public BaseBehaviour {
public:
    static constexpr int most = 6;
    Field<Sprite> front{this, "front"};
    Field<Button> body{this, "body"};
    Field<Label> titleTxt{this, "titleTxt", Hidden};
    Field<Sprite> done{this, "done", Hidden}; // its rewards were claimed
    Fields<PoolGift> gift{this, "gift#", most, Hidden};
    void arrange(size_t gifts, float from, float apart); // side by side along the round front of the basin
};

class ActFourPanel : public BaseBehaviour {
public:
    enum Kind { PayMore = 1, PayOnce, Mall, HeroBank, MallSpecial }; // numbered like the buttons in the town
    static constexpr int basins = 4;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<OfferClock> cdTxt{this, "cdTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    // How much the player has of the shop's currency; a tap leads to where more can be earned.
    Field<Button> addBtn{this, "addBtn", Hidden};
    Field<Sprite> crystalSp{this, "addBtn/crystalSp"};
    Field<Label> crystalTxt{this, "addBtn/crystalTxt"};

    Field<Sprite> jet{this, "jet"};
    Fields<Sprite> back{this, "back#", basins}; // the back of each basin, behind the guests
    Fields<PoolBasin> basin{this, "basin#", basins};
    Fields<BaseAvatar> guest{this, "guest#", 6, Hidden};
    // The back and front of a swimming ring or a paper boat, and a duck.
    Fields<Sprite> floats{this, "floats#", 4, Hidden};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Button> nextBtn{this, "nextBtn", Hidden}, prevBtn{this, "prevBtn", Hidden}; // scroll to further basins

    Field<Button> rechargeBtn{this, "rechargeBtn"}, getBtn{this, "getBtn"};
    Field<Label> wareTxt{this, "wareTxt", Hidden};
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn", Hidden};
    Field<PriceTag> priceTxt{this, "exchangeBtn/priceTxt"};

    void show(int kind);
    Property<int>& door() const; // opens the offer's button in the town
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    struct Row { // a basin with rewards
        int key;
        std::string title, res;
        int state;
        bool begun;          // a part of the payment was made
        bool missed = false; // its day is over
    };
    enum Water { Dry, Half, Full, Own };
    bool trades() const { return kind_ == Mall || kind_ == MallSpecial; }
    std::vector<Row> rows() const;
    std::vector<PromotionData::ActMallInfo>& wares() const;
    void ask();
    int toFill() const; // index of the row that the next payment fills
    int nowFirst() const;
    void goOn();
    void take(Kind kind, const Message& msg);
    void showInfo();
    void showHead();
    void showRows();
    void showWares();
    void showChosen();
    void showGuests(const std::array<Water, basins>& water);
    void fillBasin(size_t place, Water water);
    Water waterOf(const Row* row, bool first) const;
    void turn(int by); // scrolls by this number of steps
    void claim(int key);
    void claimNext();
    void exchange(int ware);
    void strike();
    std::vector<Replies::Row> answers();
    Replies replies{this, answers()};
    Anew anew{this, [this] { ask(); }};
    Kind kind_ = PayMore;
    bool known_ = false; // the server has sent the offer, so that further changes are animated
    int first_ = 0;      // index of the row in the highest basin
    int chosen_ = 0;     // id of the selected item
    int64_t held_ = 0;   // how much the player has of the shop's currency
};
