// Summoning, scouting, the negotiation market and the lucky-card draw.
#pragma once
#include "hub/HubPart.h"

class CallPanel;
class LuckCardPanel;
class RecuitPanel;
class TavernPanel;

class RecruitHub : public HubPart {
public:
    PanelSlot<CallPanel> callPanel{this,
        {.name = "CallPanel", .bars = {.top = true}, .resident = true, .ownRewards = AllMessages}};
    PanelSlot<TavernPanel> tavernPanel{this,
        {.name = "TavernPanel", .bars = {.top = true}, .closing = 3, .alone = true}};
    PanelSlot<RecuitPanel> recuitPanel{this,
        {.name = "RecuitPanel", .backTo = "CallPanel", .bars = {.top = true}, .closing = 32}};
    PanelSlot<LuckCardPanel> luckCardPanel{this,
        {.name = "LuckCardPanel", .bars = {.res = true}, .closing = 26, .ownRewards = "LuckCard."}};

    void showCallPanel();
    void hideCallPanel() { callPanel.hide(); }
    void showTavernPanel();
    void hideTavernPanel() { tavernPanel.close(); }
    void showRecuitPanel(); // scouting
    void showLuckCardPanel();
    void hideLuckCardPanel() { luckCardPanel.close(); }
    void checkNewHeroShow() {} // does nothing at present
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void infoCallBack(const Message& msg);
    void onStoryNotify(const Message& msg);
    void onLuckCard(const Message& msg);
    Replies replies{this, {
                              {CMD.Tavern_getinfo, {this, &RecruitHub::infoCallBack}},
                              {CMD.RoleScout_notify, {this, &RecruitHub::onStoryNotify}},
                              {CMD.LuckCard_notify, {this, &RecruitHub::onLuckCard}},
                          }};
};
