// Alliances of the world war, what is said and written there, its rankings and targets.
#pragma once
#include "hub/HubPart.h"

class WorldSocietyHub : public HubPart {
public:
    PanelSlot<> wow3ChatPanel{this, {.name = "Wow3ChatPanel"}};

    void showWow3ChatPanel(Node* /*upPanel*/, const std::string& /*text*/) { wow3ChatPanel.show(); }
    void showTargetDone(int id); // flies by the town
    void join(HubRows& hub) override;

private:
    void onWow3ChatMsg(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_chatmsg, {this, &WorldSocietyHub::onWow3ChatMsg}}}};
};
