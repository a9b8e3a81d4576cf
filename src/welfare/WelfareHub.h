// The shop and the cards, gifts for new players, and daily gifts.
#pragma once
#include "hub/HubPart.h"

class ColorDiamonWelfarePanel;
class DailyPanel;
class FirstWelfarePanel;
class GiftAward1Panel;
class LevelGift1;
class LimitWelfarePanel;
class MallPanel;
class QuickRisePanel;
class RechargePanel;
class RechargeReturnPanel;
class SevenDaysPanel;
class SignInPanel;
class UpdateWelfarePanel;
class VipWarningPanel;
struct act_level_gift;
struct vip;

class WelfareHub : public HubPart {
public:
    PanelSlot<RechargePanel> rechargePanel{this,
        {.name = "RechargePanel", .bars = {.res = true}, .resident = true, .alone = true}};
    PanelSlot<MallPanel> mallPanel{this,
        {.name = "MallPanel", .backTo = "RechargePanel", .bars = {.res = true}, .resident = true}};
    PanelSlot<VipWarningPanel> vipWarningPanel{this, {.name = "VipWarningPanel"}};
    PanelSlot<SignInPanel> signInPanel{this, {.name = "SignInPanel", .ownRewards = AllMessages, .first = true}};
    PanelSlot<DailyPanel> dailyPanel{this,
        {.name = "DailyPanel", .bars = {.res = true}, .closing = 10, .resident = true}};
    PanelSlot<SevenDaysPanel> sevenDaysPanel{this, {.name = "SevenDaysPanel", .bars = {.res = true}, .closing = 18}};
    PanelSlot<GiftAward1Panel> giftAward1Panel{this,
        {.name = "GiftAward1Panel", .ownRewards = CMD.ActLevelGift_reward, .first = true}};
    PanelSlot<FirstWelfarePanel> firstwelfarePanel{this, {.name = "FirstWelfarePanel"}};
    PanelSlot<LimitWelfarePanel> limitwelfarePanel{this, {.name = "LimitWelfarePanel"}};
    PanelSlot<ColorDiamonWelfarePanel> colordiamondPanel{this,
        {.name = "ColorDiamonWelfarePanel", .bars = {.res = true}, .closing = 19}};
    PanelSlot<RechargeReturnPanel> rechargeReturnPanel{this,
        {.name = "RechargeReturnPanel", .bars = {.res = true}, .closing = 20}};
    PanelSlot<QuickRisePanel> quickRisePanel{this, {.name = "QuickRisePanel"}};
    PanelSlot<UpdateWelfarePanel> updateWelfarePanel{this, {.name = "UpdateWelfarePanel"}};

    void showRechargePanel();
    void showMallPanel();
    void showVipWarningPanel(int card); // tells which card unlocks the feature
    // Returns whether the player's card unlocks the feature. If not, it opens a window that names the right card.
    //   if (!main->welfare->allows(&vip::bag_item_auto)) return; // a column of the table "vip"
    bool allows(int vip::* feature);
    static int cardFor(int vip::* feature); // the highest card with this feature; 0: it needs none
    void hideVipWarningPanel() { vipWarningPanel.close(); }
    void showSignInPanel();
    void showDailyPanel();
    void hideDailyPanel() { dailyPanel.close(); }
    void showSevenDaysPanel();
    void hideSevenDaysPanel() { sevenDaysPanel.close(); }
    // claim: false shows the gift only, true lets the player claim it.
    void showGiftAward1Panel(const act_level_gift& row, bool claim);
    void hideGiftAward1() { giftAward1Panel.close(); }
    void openLevelGift();           // the next gift, when its button on the road is tapped
    void lightLevelGift(bool soon); // soon: what lies on the road brings the next level
    void showFirstwelfarePanel();
    void hideFirstwelfare() { firstwelfarePanel.close(); }
    void showLimitwelfarePanel();
    void hideLimitwelfare() { limitwelfarePanel.close(); }
    void showColorDiamondPanel();
    void hideColorDiamond() { colordiamondPanel.close(); }
    void showRechargeReturnPanel();
    void hideRechargeReturn() { rechargeReturnPanel.close(); }
    void showQuickRisePanel();
    void showUpdateWelfarePanel();
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onStart() override;
    // Shows the names of the rewards and lets their icons fly from the node to the player's resources.
    void gather(std::string_view reward, const Node& from);
    void offerLevelGift(); // opens the next gift if the player has reached its level

private:
    void joinShop(HubRows& hub);
    void joinGifts(HubRows& hub);
    bool inFirstWeek();
    bool weekOver = false;
    int lastWeekAward = -1;
    void onCountdown(const Message& msg);
    void onCatchup(const Message& msg);
    void onCaughtUp(const Message& msg);
    void onSevenDays(const Message& msg);
    void onSignInfo(const Message& msg);
    void onSign(const Message& msg);
    void onNew(const Message& msg);
    const act_level_gift* nextGift() const; // null: all were claimed
    bool giftReached() const;
    void showLevelGift();
    bool caughtUp_ = false;    // in this session the level jump was bought, or the player was not behind the others
    Ref<LevelGift1> levelGift; // the button on the road below the town
    bool levelSoon_ = false;
    // Offer the next gift when the list of gifts arrives; true from the login until no reached gift is left.
    bool claiming_ = true;
    void onGiftInfo(const Message& msg);
    void onGiftReward(const Message& msg);
    void onSignIn(const Message& msg);
    Replies replies{this, {
                              {CMD.ActCountdown_reward, {this, &WelfareHub::onCountdown}},
                              {CMD.ActCatchup_info, {this, &WelfareHub::onCatchup}},
                              {CMD.ActCatchup_do, {this, &WelfareHub::onCaughtUp}},
                              {CMD.Act7Day_getinfo, {this, &WelfareHub::onSevenDays}},
                              {CMD.Sign_getinfo, {this, &WelfareHub::onSignInfo}},
                              {CMD.Sign_start, {this, &WelfareHub::onSign}},
                              {CMD.Resource_new, {this, &WelfareHub::onNew}},
                              {CMD.ActLevelGift_getinfo, {this, &WelfareHub::onGiftInfo}},
                              {CMD.ActLevelGift_reward, {this, &WelfareHub::onGiftReward}},
                              {CMD.Role_loginr, {this, &WelfareHub::onSignIn}},
                          }};
};
