// Events, welfare, the shop and payment.
#pragma once
#include "hub/HubPart.h"

struct act_level_gift;

class EventsHub : public HubPart {
public:
    void showActivityPanel(int) { notOpen("ActivityPanel"); }
    void showActFourPanel(int) { notOpen("ActFourPanel"); }
    void showRechargePanel() { notOpen("RechargePanel"); }
    void showDailyPanel() { notOpen("DailyPanel"); }
    void showSevenDaysPanel() { notOpen("SevenDaysPanel"); }
    void showColorDiamondPanel() { notOpen("ColorDiamonWelfarePanel"); }
    void showLimitwelfarePanel() { notOpen("LimitWelfarePanel"); }
    void showFirstwelfarePanel() { notOpen("FirstWelfarePanel"); }
    void showRechargeReturnPanel() { notOpen("RechargeReturnPanel"); }
    void showQuickRisePanel() { notOpen("QuickRisePanel"); }
    void showMagicGirlPanel() { notOpen("MagicGirlPanel"); }
    void showActForeverPanel() { notOpen("ActForeverPanel"); }
    void showActGoldheroPanel() { notOpen("ActGoldheroPanel"); }
    void showActRedpacketPanel() { notOpen("ActRedpacketPanel"); }
    void showActSpecialPanel() { notOpen("ActSpecialPanel"); }
    void showActGoldPanel() { notOpen("ActGoldPanel"); }
    void showActHeroLimitPanel() { notOpen("ActHeroLimitPanel"); }
    void showCardCollectPanel() { notOpen("CardCollectPanel"); }
    void showUpdateWelfarePanel() { notOpen("UpdateWelfarePanel"); }
    void showQuestionnairePanel() { notOpen("QuestionnairePanel"); }
    void showActFestivalPanel() { notOpen("ActFestivalPanel"); }
    void showAnniversaryPanel() { notOpen("AnniversaryPanel"); }
    void showSignInPanel() { notOpen("SignInPanel"); }
    void showGiftAward1Panel(const act_level_gift&, bool, bool) { notOpen("GiftAward1Panel"); }
    void hideDailyPanel() {}
    void hideSevenDaysPanel() {}
    void hideColorDiamond() {}
    void hideRechargeReturn() {}
    void hideMagicGirlPanel() {}
    void hideActForeverPanel() {}
    void hideActGoldheroPanel() {}
    void hideActFourPanel() {}
    void hideActFestivalPanel() {}
    void hideCardCollectPanel() {}
    void hideActHeroLimitPanel() {}
    void hideActGoldPanel() {}
};
