// Four events with scenes of their own: the festival of lights, the anniversary, the golden sign and the magical girls.
#pragma once
#include "hub/HubPart.h"

class ActFestivalPanel;
class ActGoldPanel;
class AnniversaryPanel;
class MagicGirlPanel;

class FestivalsHub : public HubPart {
public:
    PanelSlot<ActFestivalPanel> actFestivalPanel{this,
        {.name = "ActFestivalPanel", .bars = {.res = true}, .closing = 25, .resident = true}};
    PanelSlot<AnniversaryPanel> anniversaryPanel{this,
        {.name = "AnniversaryPanel", .bars = {.res = true}, .resident = true}};
    PanelSlot<ActGoldPanel> actGoldPanel{this,
        {.name = "ActGoldPanel", .bars = {.res = true}, .closing = 31, .resident = true}};
    PanelSlot<MagicGirlPanel> magicGirlPanel{this,
        {.name = "MagicGirlPanel", .bars = {.res = true}, .closing = 21, .resident = true}};

    void showActFestivalPanel();
    void hideActFestivalPanel() { actFestivalPanel.close(); }
    void showAnniversaryPanel();
    void hidAnniversaryPanel() { anniversaryPanel.close(); }
    void showActGoldPanel();
    void hideActGoldPanel() { actGoldPanel.close(); }
    void showMagicGirlPanel();
    void hideMagicGirlPanel() { magicGirlPanel.close(); }
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void onGoldSign(const Message& msg);
    Replies replies{this, {{CMD.ActGoldSign_notify, {this, &FestivalsHub::onGoldSign}}}};
};
