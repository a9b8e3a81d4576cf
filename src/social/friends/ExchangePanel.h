// The exchange shop of the friendship challenge. After the fights everybody sits in the inn, each with something to
// give away for friendship points and medals.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/ExchangeList.h"
#include <map>

class SwapTable : public ExchangeStand { // a friend behind a table with what they offer
public:
    Field<BaseAvatar> guest{this, "guest"};
    Field<Sprite> table{this, "table"}, candle{this, "candle"}; // the candle burns while the player can pay
    void show(const Exchange& offer);

private:
    void look(State now) override;
    Around<class ExchangePanel> panel_{this};
};

class ExchangePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the counter in the inn
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> defaultTxt1{this, "defaultTxt1"}; // what the innkeeper says
    Field<Label> friendshipTxt{this, "friendshipTxt"}, courageTxt{this, "courageTxt"}, championTxt{this, "championTxt"};
    Field<ExchangeRows<SwapTable>> scroll{this, "scroll"};
    void onCreate() override;
    const std::string& guestOf(int offer) const { return guests_.at(offer); } // a model

private:
    void show();
    void seatGuests();
    std::map<int, std::string> guests_;
    void leave(); // back to the challenge, where the points are won
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
