// The war of the orders over lands and their mines. From the entry one comes to the map, from there onto a land:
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
        {.name = "LandWarFirstPanel", .backTo = "KnightPanel", .bars = {.res = true}, .closing = 13}};
    PanelSlot<LandWarList> landWarListPanel{this,
        {.name = "LandWarListPanel", .backTo = "LandWarFirstPanel", .bars = {.res = true}, .closing = 14}};
    PanelSlot<LandWarEndPanel> landWarEndPanel{this, {.name = "LandWarEndPanel"}};

    void showLandWarFirstPanel(); // who is in no order comes to the list of orders
    void hideLandWarFirstPanel() { landWarFirstPanel.close(); }
    void showLandListPanel(int send); // 1: it asks the server first for how the war stands
    void hideLandWarListPanel() { landWarListPanel.close(); }
    void showLandWarPanel(); // the land of LandWarData::landInfo
    void hideLandWarPanel() { landWarPanel.close(); }
    void showLandEndPanel(); // over whatever is shown
    void hideLandWarEndPanel() { landWarEndPanel.close(); }

    // Leads there when the server lets the player in; from another land, too. The map sends the id as a text, the list
    // of the lands as a number. Its mountain is painted meanwhile.
    void enterLand(JsonValue id, Handler<> lost = {});
    void leaveLand();      // back to the map
    bool isWarDay() const; // once a week
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void landPanels(PanelList& all); // those that open on a land, and the way there
    std::function<void()> onLand(int id, std::function<void(LandWarPanel&)> then = {});
    void onEnterLand(const Message& msg);
    void onClose(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_close, {this, &LandWarHub::onClose}, Replies::Alive}}};
};
