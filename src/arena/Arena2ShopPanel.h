// The arena's shop sells items for glory, a limited number of each.
#pragma once
#include "arena/ArenaData.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"

class LaurelStatue : public ExchangeStand { // a champion of marble who holds what is sold
public:
    Field<Sprite> beam{this, "beam"}, statue{this, "statue"}; // the beam falls on what the player can pay
    void show(const Exchange& offer);

private:
    void look(State now) override;
    int who_ = 0;
};

class Arena2ShopPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> honerTxt{this, "honerTxt"}; // the player's glory
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> talkTxt{this, "talkTxt"};
    Field<ExchangeRows<LaurelStatue>> scrollView{this, "scrollView"};
    void show(const std::vector<ArenaData::ShopList>& goods);
    void onCreate() override;

private:
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
