// The world war: its screen with the map of tiles, from which all else of it is reached.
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
    // To a tile, from anywhere: lists, reports, chat and mail. What lies over the map gives way.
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
        Property<int> won{this, "won"}; // places that nobody has looked at: the town's door tells it
    } news_;
};
