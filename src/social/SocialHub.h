// Chat, mail, friends, and the fights between players.
#pragma once
#include "hub/HubPart.h"

class SocialHub : public HubPart {
public:
    void showChatPanel() { notOpen("ChatPanel"); }
    void showEmailPanel() { notOpen("EmailPanel"); }
    void showFirendPanel() { notOpen("FirendPanel"); }
    void showFriendFightPanel() { notOpen("FriendFightPanel"); }
    void hideFriendFightPanel() {}
    void showArenaPanel() { notOpen("ArenaPanel"); }
    void showArena2Panel() { notOpen("Arena2Panel"); }
    void hideExchangePanel() {}
};
