// The armies of the world war: the main city in which they stand, their marches, fortresses and reports.
#pragma once
#include "hub/HubPart.h"

class WorldArmyHub : public HubPart {
public:
    PanelSlot<> wow3MainPanel{this, {.name = "Wow3MainPanel", .backTo = "WorldWarPanel"}};

    void skip2Wow3SciencePanel(int /*tab*/, int /*id*/) { wow3MainPanel.show(); } // research is a page of the city
    void hideWow3MainPanel() { wow3MainPanel.close(); }
};
