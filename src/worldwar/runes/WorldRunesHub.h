// Runes: the workshop that makes them, and the heroes who wear them.
#pragma once
#include "hub/HubPart.h"

class WorldRunesHub : public HubPart {
public:
    PanelSlot<> runePanel{this, {.name = "RunePanel", .backTo = "WorldWarPanel"}};
    PanelSlot<> wow3WorkshopPanel{this, {.name = "Wow3WorkshopPanel", .backTo = "WorldWarPanel"}};

    void showRunePanel(int /*tab*/) { runePanel.show(); }
    void hideRunePanel() { runePanel.hide(); }
    void showWorkShopPanel() { wow3WorkshopPanel.show(); }
    void join(HubRows& hub) override;

private:
    void onRunes(Json change);
};
