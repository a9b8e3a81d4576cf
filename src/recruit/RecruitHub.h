// Summoning, the negotiation market and the lucky-card draw.
#pragma once
#include "hub/HubPart.h"

class CallPanel;

class RecruitHub : public HubPart {
public:
    PanelSlot<CallPanel> callPanel{this,
        {.name = "CallPanel", .bars = {.top = true}, .resident = true, .ownRewards = true}};
    PanelSlot<> tavernPanel{this, {.name = "TavernPanel", .closing = 3, .alone = true}};
    PanelSlot<> luckCardPanel{this, {.name = "LuckCardPanel", .closing = 26}};

    void showCallPanel();
    void hideCallPanel() { callPanel.hide(); }
    void showTavernPanel() { tavernPanel.show(); }
    void hideTavernPanel() { tavernPanel.close(); }
    void showLuckCardPanel() { luckCardPanel.show(); }
    void hideLuckCardPanel() { luckCardPanel.close(); }
    void checkNewHeroShow() {} // who came is shown, one after the other
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void infoCallBack(const Message& msg);
    void onStoryNotify(const Message& msg);
    Replies replies{this, {
                              {CMD.Tavern_getinfo, {this, &RecruitHub::infoCallBack}},
                              {CMD.RoleScout_notify, {this, &RecruitHub::onStoryNotify}},
                          }};
};
