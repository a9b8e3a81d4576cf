// What the first payment brings. Somebody waits behind the gifts, in the shadow, and steps out when they are claimed.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

class FirstDayPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"}, timeTxt{this, "timeTxt"};
    Field<BaseAvatar> hero{this, "hero"};
    Fields<ItemBox> item{this, "item#", 8, Hidden};
    Field<PrizeButton> getBtn{this, "getBtn"};
    Field<Label> getTxt{this, "getTxt", Hidden}; // instead, once it was claimed
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { endReveal(); }

private:
    void show();
    void press();
    void stepOut();
    void endReveal();
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.ActFirstPay_getinfo, {this, &FirstDayPanel::onInfo}, Replies::State},
                              {CMD.ActFirstPay_update, {this, [this](const Message&) { replies.ask(); }}},
                          }};
    bool revealing_ = false; // what else the gift brings waits until the hero was seen
};
