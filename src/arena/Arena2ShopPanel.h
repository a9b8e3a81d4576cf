// The arena's shop sells items for glory, a limited number of each.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"

class Arena2ShopPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> honerTxt{this, "honerTxt"}; // the player's glory
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> talkTxt{this, "talkTxt"};
    Field<ExchangeList> scrollView{this, "scrollView"};
    void show();
    void onCreate() override;

private:
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
