// The orders of knights: the one of the player, and the search for one.
#pragma once
#include "hub/HubPart.h"

class KnightsHub : public HubPart {
public:
    PanelSlot<> knightPanel{this, {.name = "KnightPanel", .closing = 16}};
    PanelSlot<> knightApplyPanel{this, {.name = "KnightApplyPanel", .closing = 17}};

    void showKnightPanel() { knightPanel.show(); }
    void hideKnightPanel() { knightPanel.close(); }
    void showKnightApplyPanel() { knightApplyPanel.show(); } // of a player without an order
    void hideKnightApplyPanel() { knightApplyPanel.close(); }
    void join(HubRows& hub) override;

private:
    void showOwn(bool member);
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
