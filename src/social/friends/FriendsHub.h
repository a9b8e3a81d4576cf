// Friends, the square where they meet, the friendship challenge and its exchange shop.
#pragma once
#include "hub/HubPart.h"

class CityPanel;
class ExchangePanel;
class FirendPanel;
class FriendFightPanel;

class FriendsHub : public HubPart {
public:
    PanelSlot<FirendPanel> firendPanel{this, {.name = "FirendPanel", .resident = true, .alone = true}};
    PanelSlot<CityPanel> cityPanel{this, {.name = "CityPanel", .resident = true}};
    PanelSlot<FriendFightPanel> friendFightPanel{this,
        {.name = "FriendFightPanel", .bars = {.top = true}, .closing = 2}};
    PanelSlot<ExchangePanel> exchangePanel{this, {.name = "ExchangePanel", .bars = {.top = true}, .closing = 9}};

    void showFirendPanel();
    void showCityPanel(); // the square with friends who are online
    void showFriendFightPanel();
    void hideFriendFightPanel() { friendFightPanel.close(); }
    void showExchangePanel(); // replaces the challenge; closing it leads back there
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
