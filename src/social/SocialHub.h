// Chat, mail, friends, and the fights between players.
#pragma once
#include "hub/HubPart.h"

class SocialHub : public HubPart {
public:
    PanelSlot<> chatPanel{this, {.name = "ChatPanel"}};
    PanelSlot<> emailPanel{this, {.name = "EmailPanel", .resident = true, .alone = true}};
    PanelSlot<> firendPanel{this, {.name = "FirendPanel", .resident = true, .alone = true}};
    PanelSlot<> bbsPanel{this, {.name = "BBSPanel"}};
    PanelSlot<> friendFightPanel{this, {.name = "FriendFightPanel", .closing = 2}};
    PanelSlot<> exchangePanel{this, {.name = "ExchangePanel", .closing = 9}};
    PanelSlot<> arenaPanel{this, {.name = "ArenaPanel"}};
    PanelSlot<> arena2Panel{this, {.name = "Arena2Panel"}};

    void showChatPanel() { chatPanel.show(); }
    void showEmailPanel() { emailPanel.show(); }
    void showFirendPanel() { firendPanel.show(); }
    void showFriendFightPanel() { friendFightPanel.show(); }
    void hideFriendFightPanel() { friendFightPanel.close(); }
    void showArenaPanel() { arenaPanel.show(); }   // the ladder
    void showArena2Panel() { arena2Panel.show(); } // the arena with its tiers
    void hideExchangePanel() { exchangePanel.close(); }
    void join(HubRows& hub) override;
    void onStart() override;

private:
    void onHistoryMsg(const Message& msg);
    Replies replies{this, {{CMD.Chat_all, {this, &SocialHub::onHistoryMsg}}}};
};
