// What the dice board says around the track. Above it are the floor with its stones and the party's progress, below it
// the dice, and the price of the next one with a chosen face. All this is read from MysteryData.
//
//   Field<BoardBars> bars{this, ""};              // labels and signs of the panel
#pragma once
#include "core/models/BaseData.h"
#include "pieces/PriceTag.h"

class BoardBars : public BaseBehaviour {
public:
    Field<Label> coinTxt{this, "coinTxt"}, moneyTxt1{this, "moneyTxt1"}, moneyTxt2{this, "moneyTxt2"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Gauge> per{this, "per"};
    Field<Sprite> runner{this, "runner"}; // the lead hero's head on the progress bar
    Field<Label> percentTxt{this, "percentTxt"};
    Fields<Sprite> descSp{this, "descSp#", 3};
    Fields<Label> descTxt{this, "descTxt#", 3};
    Field<Sprite> state{this, "state", Hidden}; // shown while an effect helps or harms the party
    Field<Button> stateBtn{this, "state"};      // explains the effect
    Field<Label> diceNum{this, "diceNum"}, CDTxt{this, "CDTxt"}, diceTxt{this, "diceTxt"};
    Field<PriceTag> goldTxt{this, "goldTxt"};
    void showFloor();
    void showProgress();
    void update(); // the rest: what a throw, an event or the time may have changed
    void onCreate() override { per->color = "barGold"; }

private:
    void follow(Bindings& bind);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
};
