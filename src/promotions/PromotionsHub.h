// Offers for a limited time: gifts for payments, cards, red packets, golden heroes and rare heroes.
#pragma once
#include "hub/HubPart.h"

class ActForeverPanel;
class ActFourPanel;
class ActGoldheroPanel;
class ActHeroLimitPanel;
class ActRedpacketPanel;
class ActSpecialPanel;
class CardCollectPanel;
class QuestionnairePanel;

class PromotionsHub : public HubPart {
public:
    PanelSlot<ActFourPanel> actFourPanel{this,
        {.name = "ActFourPanel", .bars = {.res = true}, .closing = 24, .resident = true}};
    PanelSlot<ActForeverPanel> actForeverPanel{this, {.name = "ActForeverPanel", .bars = {.res = true}, .closing = 22}};
    PanelSlot<ActSpecialPanel> actSpecialPanel{this, {.name = "ActSpecialPanel"}};
    PanelSlot<ActGoldheroPanel> actGoldheroPanel{this,
        {.name = "ActGoldheroPanel", .bars = {.res = true}, .closing = 23, .resident = true}};
    PanelSlot<ActHeroLimitPanel> actHeroLimitPanel{this,
        {.name = "ActHeroLimitPanel", .bars = {.res = true}, .closing = 30, .ownRewards = CMD.ActHeroLimit_search}};
    PanelSlot<ActRedpacketPanel> actRedpacketPanel{this, {.name = "ActRedpacketPanel"}};
    PanelSlot<CardCollectPanel> cardCollectPanel{this,
        {.name = "CardCollectPanel", .bars = {.res = true}, .closing = 27}};
    PanelSlot<QuestionnairePanel> questionnairePanel{this, {.name = "QuestionnairePanel"}};
    Ref<Node> zarboAdPanel;

    void showActFourPanel(int type); // type: an ActFourPanel::Kind
    void hideActFourPanel() { actFourPanel.close(); }
    void showActForeverPanel();
    void hideActForeverPanel() { actForeverPanel.close(); }
    void showActSpecialPanel();
    void showActGoldheroPanel();
    void hideActGoldheroPanel() { actGoldheroPanel.close(); }
    void showActHeroLimitPanel();
    void hideActHeroLimitPanel() { actHeroLimitPanel.close(); }
    void showActRedpacketPanel();
    void showCardCollectPanel();
    void hideCardCollectPanel() { cardCollectPanel.close(); }
    void showQuestionnairePanel();
    void showZarboAdPanel() {} // empty, as the advertisement has no content
    void hideZarboAdPanel() {
        if (zarboAdPanel) zarboAdPanel->destroy();
    }
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onStart() override;
    void onHeroCard(int hero); // called when the player gets a hero card, as some events give a reward for it

private:
    void joinOffers(HubRows& hub);
    void joinHeroes(HubRows& hub);
    void joinPublisher(HubRows& hub); // what the publisher's members have
    void joinStreet(HubRows& hub);
    void showMemberPage();
    void onPaid(const Message& msg);
    void askGoldHero(); // requests the list of the current event, if it is not known yet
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
