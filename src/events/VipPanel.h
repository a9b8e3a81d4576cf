// The daily gift for owners of a card.
#pragma once
#include "core/models/BaseData.h"
#include "core/popups/Balloon.h"
#include "engine/widgets/Stage.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

struct act_vip_reward;

class VipPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"}, titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Fields<ItemBox> item{this, "item#", 6, Hidden};
    Field<PrizeButton> getBtn{this, "getBtn"};
    Field<Balloon> talk{this, "talk", Hidden};
    void onCreate() override;

private:
    const act_vip_reward* gift() const; // for the player's card; null: there is none
    void show();
    void claim();
    void follow(Bindings& bind);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
};
