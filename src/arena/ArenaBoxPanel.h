// The chest of the arena: arena points open it, and from time to time it is free. What is in it goes by the tier.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/session/GameSocket.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

class ArenaBoxPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> scoreTxt{this, "scoreTxt"}; // arena points
    Field<Sprite> lightRound{this, "lightRound"};
    Field<Moves> box{this, "box"};
    Field<Sprite> chest{this, "box/chest"};
    Field<Label> rankTxt{this, "rankTxt"}; // the tier
    Field<Node> grid{this, "grid"};
    Fields<ItemBox> itembox{this, "grid/itembox#", 6, Hidden};
    Field<Label> countTxt{this, "countTxt"}; // openings up to the next free one
    Field<Label> resetTxt{this, "resetTxt"};
    Field<Button> okBtn{this, "okBtn"};
    Field<PriceTag> costTxt{this, "okBtn/costTxt"};
    void show();
    void fill(); // as the model is by now
    void onCreate() override;
    void onDisable() override;

private:
    int left() const;          // openings up to the free one; 0: this one is free, or none ever is
    std::string price() const; // a reward text; empty: nobody says what it costs
    void open();
    void opened(const Message& msg);
    void rest();
    void reveal(bool on);
    bool reveals_ = false;
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
