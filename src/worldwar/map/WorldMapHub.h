// The map of the world war, and the way to it from everywhere.
#pragma once
#include "core/models/BaseData.h"
#include "hub/HubPart.h"

class WorldWarPanel;
enum class Goal; // worldwar/map/Nearest.h

class WorldMapHub : public HubPart {
public:
    PanelSlot<WorldWarPanel> worldWarPanel{this,
        {.name = "WorldWarPanel", .bars = {.res = true}, .closing = 28, .resident = true}};

    void showWorldWarPanel();
    void hideWorldWarPanel();
    // Opens the map at a tile. Used by lists, reports, chat and mail; panels above the map are closed.
    void showWorldWarPos(int x, int y);
    // The same for the nearest place where a goal can be reached, or for a field with this yield.
    void showNearest(Goal goal, const std::string& yields = {});
    struct News : BaseData {                  // each lights the town's door to the war, and its own button on the map
        Property<int> won{this, "won"};       // places that the player hasn't looked at
        Property<int> report{this, "report"}; // 1: there is an unread one, also after a restart
        Property<int> alliance{this, "alliance"}; // 1: one has taken the player in
    } news;
    void tellReport(bool unread);

    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onStart() override;

private:
    void whenOpen(void (WorldMapHub::*show)());
    void showSiege();
    void showWon();
    void openMap();
    void closeTop();
    void closeOthers();
    void countWon();
    void onWow3MarkInfo(const Message& msg);
    void onOccupiedInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_mark, {this, &WorldMapHub::onWow3MarkInfo}},
                              {CMD.WorldWar_occupied, {this, &WorldMapHub::onOccupiedInfo}},
                              {CMD.WorldWar_report, {this, [this](const Message&) { tellReport(true); }}},
                          }};
};
