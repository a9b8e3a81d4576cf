// The world war: a map of tiles, armies on the march, research, runes and alliances.
#pragma once
#include "hub/HubPart.h"

class WorldWarHub : public HubPart {
public:
    PanelSlot<> worldWarPanel{this, {.name = "WorldWarPanel", .closing = 28}};
    PanelSlot<> wow3MainPanel{this, {.name = "Wow3MainPanel"}};
    PanelSlot<> runePanel{this, {.name = "RunePanel"}};
    PanelSlot<> wow3WorkshopPanel{this, {.name = "Wow3WorkshopPanel"}};
    PanelSlot<> wow3ChatPanel{this, {.name = "Wow3ChatPanel"}};

    void showWorldWarPanel() { worldWarPanel.show(); }
    void hideWorldWarPanel() { worldWarPanel.close(); }
    void hideWow3MainPanel() { wow3MainPanel.close(); }
    void skip2Wow3SciencePanel(int /*tab*/, int /*id*/) { wow3MainPanel.show(); }
    void showRunePanel(int /*tab*/) { runePanel.show(); }
    void hideRunePanel() { runePanel.hide(); }
    void showWorkShopPanel() { wow3WorkshopPanel.show(); }
    void showWow3ChatPanel(Node* /*upPanel*/, const std::string& /*text*/) { wow3ChatPanel.show(); }
    void showTargetDone(int id); // flies by the town
    void join(HubRows& hub) override;

private:
    void joinSession(HubRows& hub);
    void onRunes(Json change);
    void onWow3ChatMsg(const Message& msg);
    void onWow3MarkInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_chatmsg, {this, &WorldWarHub::onWow3ChatMsg}},
                              {CMD.WorldWar_mark, {this, &WorldWarHub::onWow3MarkInfo}},
                          }};
    static int scienceTab(int id);
};
