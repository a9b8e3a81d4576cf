// Offers that stand for a while: gifts for what was paid, cards, red packets, golden and limited heroes.
#pragma once
#include "hub/HubPart.h"

class PromotionsHub : public HubPart {
public:
    PanelSlot<> actFourPanel{this, {.name = "ActFourPanel", .bars = {.res = true}, .closing = 24, .resident = true}};
    PanelSlot<> actForeverPanel{this, {.name = "ActForeverPanel", .bars = {.res = true}, .closing = 22}};
    PanelSlot<> actSpecialPanel{this, {.name = "ActSpecialPanel"}};
    PanelSlot<> actGoldheroPanel{this,
        {.name = "ActGoldheroPanel", .bars = {.res = true}, .closing = 23, .resident = true}};
    PanelSlot<> actHeroLimitPanel{this, {.name = "ActHeroLimitPanel", .bars = {.res = true}, .closing = 30}};
    PanelSlot<> actRedpacketPanel{this, {.name = "ActRedpacketPanel"}};
    PanelSlot<> cardCollectPanel{this, {.name = "CardCollectPanel", .bars = {.res = true}, .closing = 27}};
    PanelSlot<> questionnairePanel{this, {.name = "QuestionnairePanel"}};
    Ref<Node> zarboAdPanel;

    void showActFourPanel(int /*type*/) { actFourPanel.show(); }
    void hideActFourPanel() { actFourPanel.close(); }
    void showActForeverPanel() { actForeverPanel.show(); }
    void hideActForeverPanel() { actForeverPanel.close(); }
    void showActSpecialPanel() { actSpecialPanel.showOver(); }
    void showActGoldheroPanel() { actGoldheroPanel.show(); }
    void hideActGoldheroPanel() { actGoldheroPanel.close(); }
    void showActHeroLimitPanel() { actHeroLimitPanel.show(); }
    void hideActHeroLimitPanel() { actHeroLimitPanel.close(); }
    void showActRedpacketPanel() { actRedpacketPanel.showOver(); }
    void showCardCollectPanel() { cardCollectPanel.show(); }
    void hideCardCollectPanel() { cardCollectPanel.close(); }
    void showQuestionnairePanel() { questionnairePanel.showOver(); }
    void showZarboAdPanel() {} // the channel's advertisement has no content
    void hideZarboAdPanel() {
        if (zarboAdPanel) zarboAdPanel->destroy();
    }
    void join(HubRows& hub) override;
    void onStart() override { askGoldHero(); }
    void onHeroCard(int hero); // one came: some events give an award for it

private:
    void showMemberPage();
    void onPaid(const Message& msg);
    void askGoldHero(); // for the list of the event that runs, once
    void onGoldHero(const Message& msg);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    Replies replies{this, {
                              {CMD.ActPayMore_notify, {this, &PromotionsHub::onPaid}},
                              {CMD.ActPayOnce_notify, {this, &PromotionsHub::onPaid}},
                              {CMD.ActHeroBank_notify, {this, &PromotionsHub::onPaid}},
                              {CMD.ActGoldenHero_getinfo, {this, &PromotionsHub::onGoldHero}},
                          }};
};
