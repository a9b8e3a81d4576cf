// What one can reach while the golden sign lasts, by activity or by recharge; and the shop in which its coins are
// spent.
#pragma once
#include "core/session/Replies.h"
#include "festivals/Purse.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/TaskList.h"

struct GoldSignAim;

class ActGoldAimPanel : public BaseBehaviour {
public:
    Field<TaskList> scrollView{this, "scrollView"};
    Field<BaseAvatar> herald{this, "herald"};                                // on the carpet
    void show(const std::vector<GoldSignAim>& aims, std::string_view claim); // claim: the command
};

class ActGoldExchangePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> coinTxt{this, "coinTxt"};
    Field<ExchangeList> scrollView{this, "scrollView"};
    void onCreate() override;
    void onEnable() override { scrollView->fill({}); } // until it is told what there is

private:
    std::vector<Exchange> offers();
    void onShop(const Message& msg);
    Replies replies{this, {
                              {CMD.ActGoldSign_shop, {this, &ActGoldExchangePanel::onShop}, Replies::State},
                          }};
};
