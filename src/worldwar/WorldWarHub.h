// The world war: a map of tiles, armies on the march, research, runes and alliances.
#pragma once
#include "hub/HubPart.h"

class WorldWarHub : public HubPart {
public:
    void showWorldWarPanel() { notOpen("WorldWarPanel"); }
    void hideWorldWarPanel() {}
    void hideWow3MainPanel() {}
    void skip2Wow3SciencePanel(int, int) { notOpen("Wow3MainPanel"); }
    void showRunePanel(int) { notOpen("RunePanel"); }
    void hideRunePanel() {}
    void showWorkShopPanel() { notOpen("Wow3WorkshopPanel"); }
    void showWow3ChatPanel(Node&, const std::string&) { notOpen("Wow3ChatPanel"); }
};
