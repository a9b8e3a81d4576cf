// The shop and the cards that are bought, and what newcomers and everybody get by the day.
#pragma once
#include "hub/HubPart.h"

struct act_level_gift;
struct vip;

class WelfareHub : public HubPart {
public:
    PanelSlot<> rechargePanel{this, {.name = "RechargePanel", .bars = {.res = true}, .alone = true}};
    PanelSlot<> vipWarningPanel{this, {.name = "VipWarningPanel"}};
    PanelSlot<> signInPanel{this, {.name = "SignInPanel", .ownRewards = true, .first = true}};
    PanelSlot<> dailyPanel{this, {.name = "DailyPanel", .bars = {.res = true}, .closing = 10, .resident = true}};
    PanelSlot<> sevenDaysPanel{this, {.name = "SevenDaysPanel", .bars = {.res = true}, .closing = 18}};
    PanelSlot<> giftAward1Panel{this, {.name = "GiftAward1Panel"}};
    PanelSlot<> firstwelfarePanel{this, {.name = "FirstWelfarePanel"}};
    PanelSlot<> limitwelfarePanel{this, {.name = "LimitWelfarePanel"}};
    PanelSlot<> colordiamondPanel{this, {.name = "ColorDiamonWelfarePanel", .bars = {.res = true}, .closing = 19}};
    PanelSlot<> rechargeReturnPanel{this, {.name = "RechargeReturnPanel", .bars = {.res = true}, .closing = 20}};
    PanelSlot<> quickRisePanel{this, {.name = "QuickRisePanel"}};
    PanelSlot<> updateWelfarePanel{this, {.name = "UpdateWelfarePanel"}};

    void showRechargePanel() { rechargePanel.show(); }
    void showVipWarningPanel(int card); // which card opens what was tapped
    // What is only for players with a certain card. Without it the window opens that says which one.
    //   if (!main->welfare->allows(&vip::bag_item_auto)) return;       // a column of the table "vip"
    bool allows(int vip::*feature);
    static int cardFor(int vip::*feature); // the highest card that has it; 0: everybody may
    void hideVipWarningPanel() { vipWarningPanel.close(); }
    void showSignInPanel() { signInPanel.showOver(); }
    void showDailyPanel() { dailyPanel.show(); }
    void hideDailyPanel() { dailyPanel.close(); }
    void showSevenDaysPanel() { sevenDaysPanel.show(); }
    void hideSevenDaysPanel() { sevenDaysPanel.close(); }
    void showGiftAward1Panel(const act_level_gift&, bool /*isShowNow*/, bool /*isShow1*/) {
        giftAward1Panel.showOver();
    }
    void showFirstwelfarePanel() { firstwelfarePanel.showOver(); }
    void showLimitwelfarePanel() { limitwelfarePanel.showOver(); }
    void showColorDiamondPanel() { colordiamondPanel.show(); }
    void hideColorDiamond() { colordiamondPanel.close(); }
    void showRechargeReturnPanel() { rechargeReturnPanel.show(); }
    void hideRechargeReturn() { rechargeReturnPanel.close(); }
    void showQuickRisePanel() { quickRisePanel.showOver(); }
    void showUpdateWelfarePanel() { updateWelfarePanel.showOver(); }
    void join(HubRows& hub) override;
    void onStart() override;
    void offerLevelGift(); // the next one, if the player has reached its level
    void checkCatchup();   // whether there is an offer for somebody who started late

private:
    void joinShop(HubRows& hub);
    void joinGifts(HubRows& hub);
    bool inFirstWeek();
    bool weekOver = false;
    int lastWeekAward = -1;
    void onCountdown(const Message& msg);
    void onCatchup(const Message& msg);
    void onSignInfo(const Message& msg);
    void onNew(const Message& msg);
    void onGiftInfo(const Message& msg);
    void onGiftReward(const Message& msg);
    // Role.loginr: the answer to a claim may have been lost with the line.
    Replies replies{this, {
                              {CMD.ActCountdown_reward, {this, &WelfareHub::onCountdown}},
                              {CMD.ActCatchup_info, {this, &WelfareHub::onCatchup}},
                              {CMD.Sign_getinfo, {this, &WelfareHub::onSignInfo}},
                              {CMD.Resource_new, {this, &WelfareHub::onNew}},
                              {CMD.ActLevelGift_getinfo, {this, &WelfareHub::onGiftInfo}},
                              {CMD.ActLevelGift_reward, {this, &WelfareHub::onGiftReward}},
                              {CMD.Role_loginr, {this, &WelfareHub::onGiftReward}},
                          }};
};
