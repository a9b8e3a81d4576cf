// The gifts of the festival in four boats: one for everybody, three for owners of cards. The festival's shop, which
// takes clovers, is here too.
#pragma once
#include "engine/widgets/Stage.h"
#include "festivals/Purse.h"
#include "festivals/lights/Lights.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/TaskList.h"

class ActFestivalGiftPanel : public BaseBehaviour {
public:
    static constexpr int boats = 4;
    Field<Stage> stage{this, "stage"};
    Field<Lights> lights{this, "lights"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> prayTxt{this, "prayTxt"}, exchangeTxt{this, "exchangeTxt"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> qipaoTxt{this, "qipaoTxt"};
    Fields<Sprite> boat{this, "boat#", boats}, gift{this, "gift#", boats}; // gift: shown until it is claimed
    Field<TaskList> list{this, "list"};
    void show();
    void onCreate() override;

private:
    void showBoats();
    Around<class ActFestivalPanel> festivalPanel_{this};
};

class ActFestivalShopPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> prayTxt{this, "prayTxt"}, exchangeTxt{this, "exchangeTxt"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> qipaoTxt{this, "qipaoTxt"};
    Field<ExchangeList> scrollView{this, "scrollView"};
    void show();
    void onCreate() override;

private:
    std::vector<Exchange> offers();
    Around<class ActFestivalPanel> festivalPanel_{this};
};
