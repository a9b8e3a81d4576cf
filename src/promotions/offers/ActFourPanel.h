// Five offers at the fountain of the town. What is paid runs into it from above, and a full basin gives what lies in
// it. Two of them trade instead: goods lie in all basins, one of them is chosen, and the button below takes it.
#pragma once
#include "core/popups/Balloon.h"
#include "core/session/Anew.h"
#include "engine/widgets/Stage.h"
#include "pieces/SeenFirst.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/ExchangeList.h"
#include "promotions/LooseItem.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"

// Something that lies in a basin.
class PoolGift : public BaseBehaviour {
public:
    enum Look { Waits, Shines, Done };
    Field<Sprite> niche{this, "niche"};
    Field<LooseItem> item{this, "item"};
    Field<PriceTag> priceTxt{this, "priceTxt", Hidden};
    Field<Sprite> discountSign{this, "discountSign", Hidden};
    int id = 0;                                // of the ware, if it is one
    void show(const ResInfo& gift, Look look); // of a full basin
    void show(const PromotionData::ActMallInfo& ware, bool chosen, bool frozen);
};

class PoolBasin : public BaseBehaviour {
public:
    static constexpr int most = 6;
    Field<Sprite> front{this, "front"};
    Field<Button> body{this, "body"};
    Field<Label> titleTxt{this, "titleTxt", Hidden};
    Fields<PoolGift> gift{this, "gift#", most, Hidden};
    void arrange(size_t gifts, float from, float apart); // side by side, along its round front
};

class ActFourPanel : public BaseBehaviour {
public:
    enum Kind { PayMore = 1, PayOnce, Mall, HeroBank, MallSpecial }; // as the doors of the town number them
    static constexpr int basins = 4;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<OfferClock> cdTxt{this, "cdTxt"};
    Field<SeenFirst> first{this, ""};
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    Field<Button> addBtn{this, "addBtn", Hidden}; // what the player can trade, and where more of it is had
    Field<Sprite> crystalSp{this, "addBtn/crystalSp"};
    Field<Label> crystalTxt{this, "addBtn/crystalTxt"};

    Field<Sprite> jet{this, "jet"};
    Fields<Sprite> back{this, "back#", basins}; // of each basin, behind those who bathe
    Fields<PoolBasin> basin{this, "basin#", basins};
    Fields<BaseAvatar> guest{this, "guest#", 6, Hidden};
    Fields<Sprite> floats{this, "floats#", 4, Hidden}; // a swimming ring or a paper boat, back and front; a duck
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Button> moreBtn{this, "moreBtn", Hidden}, lessBtn{this, "lessBtn", Hidden}; // further basins

    Field<Button> rechargeBtn{this, "rechargeBtn"}, getBtn{this, "getBtn"};
    Field<Label> wareTxt{this, "wareTxt", Hidden};
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn", Hidden};
    Field<PriceTag> priceTxt{this, "exchangeBtn/priceTxt"};

    void show(int kind);
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    struct Row { // a basin of one that gives
        int key;
        std::string title, res;
        int state;
        bool begun; // something has been paid for it
    };
    enum Water { Dry, Half, Full, Own };
    bool trades() const { return kind_ == Mall || kind_ == MallSpecial; }
    std::vector<Row> rows() const;
    std::vector<PromotionData::ActMallInfo>& wares() const;
    void ask();
    int toFill() const; // row that the next payment goes into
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
    void turn(int by); // to the basins below or above
    void claim(int key);
    void claimNext();
    void exchange(int ware);
    void strike();
    std::vector<Replies::Row> answers();
    Replies replies{this, answers()};
    Anew anew{this, [this] { ask(); }};
    Kind kind_ = PayMore;
    bool known_ = false; // the server has told of it: from now on water rises before one's eyes
    int first_ = 0;      // row in the highest basin
    int chosen_ = 0;     // ware
    int64_t held_ = 0;   // of what is traded
};
