// The exchange shop of the friendship challenge. The player pays with friendship points and medals.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"

class ExchangePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the counter in the inn
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> defaultTxt1{this, "defaultTxt1"}; // what the innkeeper says
    Field<Label> friendshipTxt{this, "friendshipTxt"}, courageTxt{this, "courageTxt"}, championTxt{this, "championTxt"};
    Field<ExchangeList> scroll{this, "scroll"};
    void onCreate() override;

private:
    void show();
    void leave(); // back to the challenge, where the points are won
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
