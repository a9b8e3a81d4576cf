// The exchange shop of the friendship challenge: friendship points and medals become things.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/DynamicScrollView.h"
#include "engine/widgets/Stage.h"
#include "pieces/BaseAvatar.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"

struct friendship_exchange;

class ExchangeScrollItem : public BaseBehaviour {
public:
    Field<ItemBox> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<PriceTag> prizeTxt1{this, "prizeTxt1"}, prizeTxt2{this, "prizeTxt2", Hidden};
    Field<Button> okBtn{this, "okBtn"};
    void show(const friendship_exchange& offer);
    void onCreate() override;

private:
    int id_ = 0;
};

class ExchangePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the counter in the inn
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> defaultTxt1{this, "defaultTxt1"}; // what the keeper says
    Field<Label> friendshipTxt{this, "friendshipTxt"}, courageTxt{this, "courageTxt"}, championTxt{this, "championTxt"};
    Field<DynamicScrollView<ExchangeScrollItem>> scroll{this, "scroll"};
    void show();
    void onCreate() override;

private:
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
