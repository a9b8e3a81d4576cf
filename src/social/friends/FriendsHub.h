// Friends, the friendship challenge and its exchange shop.
#pragma once
#include "hub/HubPart.h"

class FirendPanel;

class FriendsHub : public HubPart {
public:
    PanelSlot<FirendPanel> firendPanel{this, {.name = "FirendPanel", .resident = true, .alone = true}};
    PanelSlot<> friendFightPanel{this, {.name = "FriendFightPanel", .closing = 2}};
    PanelSlot<> exchangePanel{this, {.name = "ExchangePanel", .closing = 9}};

    void showFirendPanel();
    void showFriendFightPanel() { friendFightPanel.show(); }
    void hideFriendFightPanel() { friendFightPanel.close(); }
    void hideExchangePanel() { exchangePanel.close(); }
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void onNotify(const Message& msg);
    void onBless(const Message& msg);
    Replies replies{this, {
                              {CMD.Friend_blessnew, {this, &FriendsHub::onBless}},
                              {CMD.Friend_notify, {this, &FriendsHub::onNotify}},
                              {CMD.Friend_agreex, {this, &FriendsHub::onNotify}},
                          }};
};
