// The map of the world war, and the way to it from everywhere.
#pragma once
#include "core/models/BaseData.h"
#include "hub/HubPart.h"

class WorldWarPanel;

class WorldMapHub : public HubPart {
public:
    PanelSlot<WorldWarPanel> worldWarPanel{this,
        {.name = "WorldWarPanel", .bars = {.res = true}, .closing = 28, .resident = true}};

    void showWorldWarPanel();
    void hideWorldWarPanel();
    // Opens the map at a tile. Used by lists, reports, chat and mail; panels above the map are closed.
    void showWorldWarPos(int x, int y);
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onStart() override;

private:
    void whenOpen(void (WorldMapHub::*show)());
    void showSiege();
    void showWon();
    void closeTop();
    void closeOthers();
    void countWon();
    void onWow3MarkInfo(const Message& msg);
    void onOccupiedInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_mark, {this, &WorldMapHub::onWow3MarkInfo}},
                              {CMD.WorldWar_occupied, {this, &WorldMapHub::onOccupiedInfo}},
                          }};
    struct News : BaseData {
        Property<int> won{this, "won"}; // places that the player hasn't looked at, for the red dot in the town
    } news_;
};
