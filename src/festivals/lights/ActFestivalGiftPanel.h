// The gifts of the festival come in four boats: one for everybody, three for owners of cards. The festival's shop,
// which takes clovers, is here too.
#pragma once
#include "core/panels/ClaimButton.h"
#include "engine/widgets/Stage.h"
#include "festivals/Purse.h"
#include "festivals/lights/Lights.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/GiftLine.h"

// A boat at its landing. It waits behind a rope until the player owns the card, and sails home when its gifts are
// taken.
class GiftBoat : public BaseBehaviour {
public:
    Field<Node> boat{this, "boat"};
    Field<Sprite> light{this, "boat/light"}, hull{this, "boat/hull"}, lantern{this, "boat/lantern"},
        floats{this, "floats"};
    Field<BaseAvatar> crew{this, "boat/crew"};
    Field<Label> titleTxt{this, "boat/titleTxt"};
    Field<GiftLine> gifts{this, "boat/gifts"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Button> rechargeBtn{this, "rechargeBtn"};
    Field<Label> rechargeTxt{this, "rechargeBtn/Label"}, getedTxt{this, "getedTxt"};
    enum State { RopedOff, Moored, Homeward };
    void castOff();                                            // the boat leaves for home
    void show(const std::string& res, State state, bool card); // card: the player owns the one that it needs
    void onCreate() override;

private:
    void sailHome();
    void sail(State to, float seconds);
};

class ActFestivalGiftPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Lights> lights{this, "lights"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> prayTxt{this, "prayTxt"}, exchangeTxt{this, "exchangeTxt"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> qipaoTxt{this, "qipaoTxt"};
    Fields<GiftBoat> boats{this, "boat#", 4, Hidden};
    void show();
    void onCreate() override;

private:
    void showBoat(int type);
    void claim(int type);
    Around<class ActFestivalPanel> festivalPanel_{this};
};

// A good on a tray below a paper light. The light burns if the player can pay. Once all are sold, it has flown away.
class LiftedGood : public ExchangeStand {
public:
    Field<Sprite> light{this, "light"}, tray{this, "tray"};

private:
    void look(State now) override;
};

class ActFestivalShopPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> prayTxt{this, "prayTxt"}, exchangeTxt{this, "exchangeTxt"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> qipaoTxt{this, "qipaoTxt"};
    Field<ExchangeRows<LiftedGood>> scrollView{this, "scrollView"};
    void show();
    void onCreate() override;

private:
    std::vector<Exchange> offers();
    Around<class ActFestivalPanel> festivalPanel_{this};
};
