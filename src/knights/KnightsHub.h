// Knight orders, their land war, their tournament and the king war.
#pragma once
#include "hub/HubPart.h"

class KnightsHub : public HubPart {
public:
    PanelSlot<> knightPanel{this, {.name = "KnightPanel", .closing = 16}};
    PanelSlot<> knightApplyPanel{this, {.name = "KnightApplyPanel", .closing = 17}};
    PanelSlot<> landWarPanel{this, {.name = "LandWarPanel", .closing = 12}};
    PanelSlot<> landWarFirstPanel{this, {.name = "LandWarFirstPanel", .closing = 13}};
    PanelSlot<> landWarListPanel{this, {.name = "LandWarListPanel", .closing = 14}};
    PanelSlot<> knightDuelPanel{this, {.name = "KnightDuelPanel", .closing = 11}};
    PanelSlot<> knightWarPanel{this, {.name = "KnightWarPanel", .closing = 29}};

    void showKnightPanel() { knightPanel.show(); }
    void hideKnightPanel() { knightPanel.close(); }
    void showKnightApplyPanel() { knightApplyPanel.show(); } // of a player without an order
    void hideKnightApplyPanel() { knightApplyPanel.close(); }
    void showLandWarFirstPanel() { landWarFirstPanel.show(); }
    void hideLandWarFirstPanel() { landWarFirstPanel.close(); }
    void hideLandWarPanel() { landWarPanel.close(); }
    void hideLandWarListPanel() { landWarListPanel.close(); }
    void hideKnightDuelPanel() { knightDuelPanel.close(); }
    void showKnightWarPanel() { knightWarPanel.show(); }
    void hideKnightWarPanel() { knightWarPanel.close(); }
    void join(HubRows& hub) override;

private:
    void showOwn(bool member);
    void showKingWarShop();
    std::string beforeKingWar();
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
