// The world war: its screen with the map of tiles, from which all else of it is reached.
#pragma once
#include "hub/HubPart.h"

class WorldMapHub : public HubPart {
public:
    PanelSlot<> worldWarPanel{this, {.name = "WorldWarPanel", .closing = 28}};

    void showWorldWarPanel() { worldWarPanel.show(); }
    void hideWorldWarPanel() { worldWarPanel.close(); }
    void join(HubRows& hub) override;

private:
    void closeTop();
    void onWow3MarkInfo(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_mark, {this, &WorldMapHub::onWow3MarkInfo}}}};
};
