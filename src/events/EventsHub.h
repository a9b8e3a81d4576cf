// Events, welfare, the shop and payment.
#pragma once
#include "hub/HubPart.h"

struct act_level_gift;

class EventsHub : public HubPart {
public:
    PanelSlot<> activityPanel{this, {.name = "ActivityPanel", .bars = {.res = true, .bottom = true}, .resident = true}};
    PanelSlot<> actFourPanel{this, {.name = "ActFourPanel", .bars = {.res = true}, .closing = 24, .resident = true}};
    PanelSlot<> rechargePanel{this, {.name = "RechargePanel", .bars = {.res = true}, .alone = true}};
    PanelSlot<> dailyPanel{this, {.name = "DailyPanel", .bars = {.res = true}, .closing = 10, .resident = true}};
    PanelSlot<> sevenDaysPanel{this, {.name = "SevenDaysPanel", .bars = {.res = true}, .closing = 18}};
    PanelSlot<> colordiamondPanel{this, {.name = "ColorDiamonWelfarePanel", .bars = {.res = true}, .closing = 19}};
    PanelSlot<> limitwelfarePanel{this, {.name = "LimitWelfarePanel"}};
    PanelSlot<> firstwelfarePanel{this, {.name = "FirstWelfarePanel"}};
    PanelSlot<> rechargeReturnPanel{this, {.name = "RechargeReturnPanel", .bars = {.res = true}, .closing = 20}};
    PanelSlot<> quickRisePanel{this, {.name = "QuickRisePanel"}};
    PanelSlot<> magicGirlPanel{this,
        {.name = "MagicGirlPanel", .bars = {.res = true}, .closing = 21, .resident = true}};
    PanelSlot<> actForeverPanel{this, {.name = "ActForeverPanel", .bars = {.res = true}, .closing = 22}};
    PanelSlot<> actGoldheroPanel{this,
        {.name = "ActGoldheroPanel", .bars = {.res = true}, .closing = 23, .resident = true}};
    PanelSlot<> actRedpacketPanel{this, {.name = "ActRedpacketPanel"}};
    PanelSlot<> actSpecialPanel{this, {.name = "ActSpecialPanel"}};
    PanelSlot<> actGoldPanel{this, {.name = "ActGoldPanel", .bars = {.res = true}, .closing = 31}};
    PanelSlot<> actHeroLimitPanel{this, {.name = "ActHeroLimitPanel", .bars = {.res = true}, .closing = 30}};
    PanelSlot<> cardCollectPanel{this, {.name = "CardCollectPanel", .bars = {.res = true}, .closing = 27}};
    PanelSlot<> updateWelfarePanel{this, {.name = "UpdateWelfarePanel"}};
    PanelSlot<> questionnairePanel{this, {.name = "QuestionnairePanel"}};
    PanelSlot<> actFestivalPanel{this, {.name = "ActFestivalPanel", .bars = {.res = true}, .closing = 25}};
    PanelSlot<> anniversaryPanel{this, {.name = "AnniversaryPanel", .bars = {.res = true}}};
    PanelSlot<> signInPanel{this, {.name = "SignInPanel", .ownRewards = true, .first = true}};
    PanelSlot<> giftAward1Panel{this, {.name = "GiftAward1Panel"}};
    Ref<Node> zarboAdPanel;

    void showActivityPanel(int /*showShop*/) { activityPanel.show(); }
    void showActFourPanel(int /*type*/) { actFourPanel.show(); }
    void hideActFourPanel() { actFourPanel.close(); }
    void showRechargePanel() { rechargePanel.show(); }
    void showDailyPanel() { dailyPanel.show(); }
    void hideDailyPanel() { dailyPanel.close(); }
    void showSevenDaysPanel() { sevenDaysPanel.show(); }
    void hideSevenDaysPanel() { sevenDaysPanel.close(); }
    void showColorDiamondPanel() { colordiamondPanel.show(); }
    void hideColorDiamond() { colordiamondPanel.close(); }
    void showLimitwelfarePanel() { limitwelfarePanel.showOver(); }
    void showFirstwelfarePanel() { firstwelfarePanel.showOver(); }
    void showRechargeReturnPanel() { rechargeReturnPanel.show(); }
    void hideRechargeReturn() { rechargeReturnPanel.close(); }
    void showQuickRisePanel() { quickRisePanel.showOver(); }
    void showMagicGirlPanel() { magicGirlPanel.show(); }
    void hideMagicGirlPanel() { magicGirlPanel.close(); }
    void showActForeverPanel() { actForeverPanel.show(); }
    void hideActForeverPanel() { actForeverPanel.close(); }
    void showActGoldheroPanel() { actGoldheroPanel.show(); }
    void hideActGoldheroPanel() { actGoldheroPanel.close(); }
    void showActRedpacketPanel() { actRedpacketPanel.showOver(); }
    void showActSpecialPanel() { actSpecialPanel.showOver(); }
    void showActGoldPanel() { actGoldPanel.show(); }
    void hideActGoldPanel() { actGoldPanel.close(); }
    void showActHeroLimitPanel() { actHeroLimitPanel.show(); }
    void hideActHeroLimitPanel() { actHeroLimitPanel.close(); }
    void showCardCollectPanel() { cardCollectPanel.show(); }
    void hideCardCollectPanel() { cardCollectPanel.close(); }
    void showUpdateWelfarePanel() { updateWelfarePanel.showOver(); }
    void showQuestionnairePanel() { questionnairePanel.showOver(); }
    void showActFestivalPanel() { actFestivalPanel.show(); }
    void hideActFestivalPanel() { actFestivalPanel.close(); }
    void showAnniversaryPanel() { anniversaryPanel.show(); }
    void showSignInPanel() { signInPanel.showOver(); }
    void showGiftAward1Panel(const act_level_gift&, bool /*isShowNow*/, bool /*isShow1*/) {
        giftAward1Panel.showOver();
    }
    void showZarboAdPanel() {} // the channel's advertisement has no content
    void hideZarboAdPanel() {
        if (zarboAdPanel) zarboAdPanel->destroy();
    }
    void join(HubRows& hub) override;
    void onStart() override;

    void onHeroCard(int hero); // one came: some events give an award for it
    void offerLevelGift();     // the next one, if the player has reached its level

private:
    void joinSession(HubRows& hub);
    void joinTown(HubRows& hub);
    void joinWelfare(HubRows& hub);
    void joinEvents(HubRows& hub);
    static void picture(Node& button, const std::string& name);
    void showMemberPage();
    bool inFirstWeek();
    bool weekOver = false;
    int lastWeekAward = -1;
    void follow(Bindings& bind);
    void onGift(const int& value);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void onNews(const Message& msg);
    void onGoldSign(const Message& msg);
    void onCatchup(const Message& msg);
    void onGoldHero(const Message& msg);
    void onWonderInfo(const Message& msg);
    void onSignInfo(const Message& msg);
    void onNew(const Message& msg);
    void onGiftInfo(const Message& msg);
    void onGiftReward(const Message& msg);
    void onShare(const Message& msg);
    void updateBox(std::string_view event, Json box);
    void updateBoxes(std::string_view event, Json boxes);
    void updateGoal(std::string_view name, Json now);
    void checkMeal(); // each second
    double nextMeal_ = 0;
    Replies replies{this, {
                              {CMD.ActFirstPay_update, {this, &EventsHub::onNews}},
                              {CMD.ActMeal_new, {this, &EventsHub::onNews}},
                              {CMD.ActCountdown_reward, {this, &EventsHub::onNews}},
                              {CMD.ActPayMore_notify, {this, &EventsHub::onNews}},
                              {CMD.ActPayOnce_notify, {this, &EventsHub::onNews}},
                              {CMD.ActHeroBank_notify, {this, &EventsHub::onNews}},
                              {CMD.ActGoldSign_notify, {this, &EventsHub::onGoldSign}},
                              {CMD.ActCatchup_info, {this, &EventsHub::onCatchup}},
                              {CMD.ActGoldenHero_getinfo, {this, &EventsHub::onGoldHero}},
                              {CMD.ActSplendid_getinfo, {this, &EventsHub::onWonderInfo}},
                              {CMD.Sign_getinfo, {this, &EventsHub::onSignInfo}},
                              {CMD.Resource_new, {this, &EventsHub::onNew}},
                              {CMD.ActLevelGift_getinfo, {this, &EventsHub::onGiftInfo}},
                              {CMD.ActLevelGift_reward, {this, &EventsHub::onGiftReward}},
                              {CMD.ActShare_notify, {this, &EventsHub::onShare}},
                          }};
};
