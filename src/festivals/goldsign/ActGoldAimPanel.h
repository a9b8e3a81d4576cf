// Goals of the golden sign, for activity or for recharging, and the shop for the event's coins.
#pragma once
#include "core/session/Replies.h"
#include "festivals/Purse.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/TaskList.h"

struct GoldSignAim;

class ActGoldAimPanel : public BaseBehaviour {
public:
    Field<TaskList> scrollView{this, "scrollView"};
    Field<BaseAvatar> herald{this, "herald"};                                // stands on the carpet
    void show(const std::vector<GoldSignAim>& aims, std::string_view claim); // claim: the command that claims a reward
};

class ActGoldExchangePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> coinTxt{this, "coinTxt"};
    Field<ExchangeList> scrollView{this, "scrollView"};
    void onCreate() override;
    void onEnable() override { scrollView->fill({}); } // empty until the server has sent the offers

private:
    std::vector<Exchange> offers();
    void onShop(const Message& msg);
    Replies replies{this, {
                              {CMD.ActGoldSign_shop, {this, &ActGoldExchangePanel::onShop}, Replies::State},
                          }};
};
