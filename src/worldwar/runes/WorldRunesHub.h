// Runes: the workshop, and the heroes who wear them.
#pragma once
#include "hub/HubPart.h"

class RunePanel;
class Wow3WorkshopPanel;

class WorldRunesHub : public HubPart {
public:
    PanelSlot<RunePanel> runePanel{this, {.name = "RunePanel", .backTo = "WorldWarPanel", .ownPower = true}};
    PanelSlot<Wow3WorkshopPanel> wow3WorkshopPanel{this,
        {.name = "Wow3WorkshopPanel", .backTo = "Wow3MainPanel", .bars = {.res = true}, .resident = true}};

    void showRunePanel(int tab); // tab: RunePanel::Set …
    void hideRunePanel() { runePanel.close(); }
    void showWorkShopPanel();
    void hideWorkShopPanel() { wow3WorkshopPanel.hide(); }
    void checkTips(); // updates the red dot at the main screen's door
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void onRunes(Json change);
    void openWar();
};
