// The arena's chest, opened with arena points and sometimes free. Its contents depend on the tier.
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
    Field<Label> scoreTxt{this, "scoreTxt"}; // the player's arena points
    Field<Sprite> lightRound{this, "lightRound"};
    Field<Moves> box{this, "box"};
    Field<Sprite> chest{this, "box/chest"};
    Field<Label> rankTxt{this, "rankTxt"}; // name of the tier
    Field<Node> grid{this, "grid"};
    Fields<ItemBox> itembox{this, "grid/itembox#", 6, Hidden};
    Field<Label> countTxt{this, "countTxt"}; // number of openings until the next free one
    Field<Label> resetTxt{this, "resetTxt"};
    Field<Button> okBtn{this, "okBtn"};
    Field<PriceTag> costTxt{this, "okBtn/costTxt"};
    void show();
    void fill(); // shows the current data
    void onCreate() override;
    void onDisable() override { box->stop(); }

private:
    int left() const;          // openings until the free one; 0: this one is free, or there are no free ones
    std::string price() const; // a reward text; empty: unknown
    void open();
    void opened(const Message& msg);
    void rest();
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
