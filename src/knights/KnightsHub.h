// The player's order of knights, and the search for one.
#pragma once
#include "hub/HubPart.h"

class KnightApplyPanel;
class KnightPanel;

class KnightsHub : public HubPart {
public:
    PanelSlot<KnightPanel> knightPanel{this,
        {.name = "KnightPanel", .bars = {.res = true}, .closing = 16, .resident = true}};
    PanelSlot<KnightApplyPanel> knightApplyPanel{this,
        {.name = "KnightApplyPanel", .bars = {.res = true}, .closing = 17}};

    void showKnightPanel();
    void hideKnightPanel() { knightPanel.close(); }
    void showKnightApplyPanel(); // for a player without an order
    void hideKnightApplyPanel() { knightApplyPanel.close(); }

    // Asks the server for the player's order and opens it, or the search for one. Nothing opens if the player has gone
    // elsewhere before the answer.
    void openOwn();
    void know();                          // asks for the player's order, unless it is known
    void accepted(const std::string& id); // by this order, which opens if the player is still looking for one
    void joined(const std::string& id);   // opens the order that has accepted the player
    void left();                          // the player is no longer in an order; opens the search for one
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void showOwn();
    void onUnionGetInfo(const Message& msg);
    void onUnionBeinvite(const Message& msg);
    void onUnionPass(const Message& msg);
    void onUnionNotifyInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.Union_getinfo, {this, &KnightsHub::onUnionGetInfo}, Replies::Alive},
                              {CMD.Union_beinvite, {this, &KnightsHub::onUnionBeinvite}, Replies::Alive},
                              {CMD.Union_pass, {this, &KnightsHub::onUnionPass}, Replies::Alive},
                              {CMD.Union_notify, {this, &KnightsHub::onUnionNotifyInfo}},
                          }};
};
