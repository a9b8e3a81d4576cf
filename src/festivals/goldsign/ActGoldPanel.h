// The golden sign: an event of ten days, high above the clouds. It has five pages: sign-in rewards, luxury sign-in
// rewards, goals for activity, goals for recharging, and the wheel of wishes. The shop of the event is a sixth one.
#pragma once
#include "core/lists/Tabs.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "festivals/goldsign/ActGoldAimPanel.h"
#include "festivals/goldsign/ActGoldLuxPanel.h"
#include "festivals/goldsign/ActGoldSignPanel.h"
#include "festivals/goldsign/ActGoldWishPanel.h"

class ActGoldPanel : public BaseBehaviour {
public:
    static constexpr int pages = 5, wheel = 4;
    Field<Stage> stage{this, "stage"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Sprite> icon{this, "icon"};
    Field<Label> title{this, "title"}, timeTxt1{this, "timeTxt1"};
    Field<CountdownLabel> timeTxt2{this, "timeTxt2"};
    Fields<BaseAvatar> guest{this, "guest#", 4}; // they watch the wheel

    Field<ActGoldSignPanel> signPanel{this, "signPanel"};
    Field<ActGoldLuxPanel> luxPanel{this, "luxPanel"};
    Field<ActGoldAimPanel> aimPanel{this, "aimPanel"}, payPanel{this, "payPanel"};
    Field<ActGoldWishPanel> wishPanel{this, "wishPanel"};
    Tabs tabBtn{this, "tabBtn#", {"signPanel", "luxPanel", "aimPanel", "payPanel", "wishPanel"}};
    Fields<Sprite> highLight{this, "tabBtn#/highLight", pages};
    Field<Button> exchangeBtn{this, "exchangeBtn"};
    Field<ActGoldExchangePanel> exchangePanel{this, "exchangePanel", Hidden};
    void onCreate() override;
    void onEnable() override;

private:
    void turnTo(int page);
    void showTip();
    void onInfo(const Message& msg);
    Replies replies{this,
        {
            {CMD.ActGoldSign_getinfo, {this, &ActGoldPanel::onInfo}, Replies::State},
            {CMD.ActGoldSign_notify, {this, [this](const Message&) { replies.ask(); }}}, // a goal was reached
        }};
};
