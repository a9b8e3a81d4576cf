// Friends, the friendship challenge and its exchange shop.
#pragma once
#include "hub/HubPart.h"

class FriendsHub : public HubPart {
public:
    PanelSlot<> firendPanel{this, {.name = "FirendPanel", .resident = true, .alone = true}};
    PanelSlot<> friendFightPanel{this, {.name = "FriendFightPanel", .closing = 2}};
    PanelSlot<> exchangePanel{this, {.name = "ExchangePanel", .closing = 9}};

    void showFirendPanel() { firendPanel.show(); }
    void showFriendFightPanel() { friendFightPanel.show(); }
    void hideFriendFightPanel() { friendFightPanel.close(); }
    void hideExchangePanel() { exchangePanel.close(); }
    void join(HubRows& hub) override;

private:
    void onFirendNew(const Message& msg);
    Replies replies{this, {
                              {CMD.Friend_blessnew, {this, &FriendsHub::onFirendNew}},
                              {CMD.Friend_notify, {this, &FriendsHub::onFirendNew}},
                              {CMD.Friend_agreex, {this, &FriendsHub::onFirendNew}},
                          }};
};
