// The gift for the first payment. A hero stands in the shadow behind the gifts and steps forward when they are claimed.
#pragma once
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "events/ActivityData.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

class FirstDayPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"}, timeTxt{this, "timeTxt"};
    Field<BaseAvatar> hero{this, "hero"};
    Fields<ItemBox> item{this, "item#", 8, Hidden};
    Field<PrizeButton> getBtn{this, "getBtn"};
    Field<Label> getTxt{this, "getTxt", Hidden}; // shown instead of the button after claiming
    void onCreate() override;
    void onEnable() override;

private:
    void show();
    void press();
    void stepOut();
    Replies replies{this,
        {
            {CMD.ActFirstPay_getinfo, told(this, &ActivityData::firstInfo, &FirstDayPanel::show), Replies::State},
            {CMD.ActFirstPay_update, {this, [this](const Message&) { replies.ask(); }}},
        }};
};
