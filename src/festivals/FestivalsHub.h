// Festivals, the anniversary, the gold sign and the magical girls: events with a world of their own.
#pragma once
#include "hub/HubPart.h"

class FestivalsHub : public HubPart {
public:
    PanelSlot<> actFestivalPanel{this, {.name = "ActFestivalPanel", .bars = {.res = true}, .closing = 25}};
    PanelSlot<> anniversaryPanel{this, {.name = "AnniversaryPanel", .bars = {.res = true}}};
    PanelSlot<> actGoldPanel{this, {.name = "ActGoldPanel", .bars = {.res = true}, .closing = 31}};
    PanelSlot<> magicGirlPanel{this,
        {.name = "MagicGirlPanel", .bars = {.res = true}, .closing = 21, .resident = true}};

    void showActFestivalPanel() { actFestivalPanel.show(); }
    void hideActFestivalPanel() { actFestivalPanel.close(); }
    void showAnniversaryPanel() { anniversaryPanel.show(); }
    void showActGoldPanel() { actGoldPanel.show(); }
    void hideActGoldPanel() { actGoldPanel.close(); }
    void showMagicGirlPanel() { magicGirlPanel.show(); }
    void hideMagicGirlPanel() { magicGirlPanel.close(); }
    void join(HubRows& hub) override;

private:
    void onGoldSign(const Message& msg);
    Replies replies{this, {{CMD.ActGoldSign_notify, {this, &FestivalsHub::onGoldSign}}}};
};
