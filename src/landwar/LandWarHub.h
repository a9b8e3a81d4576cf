// The war of the orders over lands and their mines. The entry leads to the map, and the map to a land:
//   main->landWar->showLandWarFirstPanel();
//   main->landWar->enterLand("8"); // asks the server
#pragma once
#include "hub/HubPart.h"

class LandWarEndPanel;
class LandWarFirstPanel;
class LandWarList;
class LandWarPanel;

class LandWarHub : public HubPart {
public:
    PanelSlot<LandWarPanel> landWarPanel{this, {.name = "LandWarPanel", .closing = 12}};
    PanelSlot<LandWarFirstPanel> landWarFirstPanel{this,
        {.name = "LandWarFirstPanel", .backTo = "KnightPanel", .bars = {.res = true}, .closing = 13, .resident = true}};
    PanelSlot<LandWarList> landWarListPanel{this,
        {.name = "LandWarListPanel", .backTo = "LandWarFirstPanel", .bars = {.res = true}, .closing = 14}};
    PanelSlot<LandWarEndPanel> landWarEndPanel{this, {.name = "LandWarEndPanel"}};

    void showLandWarFirstPanel(); // without an order, the search for one opens instead
    void hideLandWarFirstPanel() { landWarFirstPanel.close(); }
    void showLandListPanel(int send); // 1: asks the server for the state of the war first
    void hideLandWarListPanel() { landWarListPanel.close(); }
    void showLandWarPanel(); // opens the land in LandWarData::landInfo
    void hideLandWarPanel() { landWarPanel.close(); }
    void showLandEndPanel(); // on top of the current panel
    void hideLandWarEndPanel() { landWarEndPanel.close(); }

    // Opens the land when the server lets the player in, also when coming from another land. The map sends the id as a
    // text, the list of lands as a number. The land's mountain is painted until the answer comes.
    void enterLand(JsonValue id);
    void leaveLand();      // returns to the map
    bool isWarDay() const; // true on one day of the week
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void landPanels(PanelList& all); // the panels that open on a land, or lead there
    std::function<void()> onLand(int id, std::function<void(LandWarPanel&)> then = {});
    void onEnterLand(const Message& msg);
    void onClose(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_close, {this, &LandWarHub::onClose}, Replies::Alive}}};
};
