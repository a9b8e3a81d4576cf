// An example of a feature's part of the hub, here with a single panel, the market. In the game, IndexMain has a pointer
// to each part, and src/game/Hub.cpp makes them all. Other features then call main->market->showMarketPanel().
#pragma once
#include "hub/HubPart.h"

class MarketPanel;

class MarketHub : public HubPart {
public:
    PanelSlot<MarketPanel> marketPanel{this, {.name = "MarketPanel"}};

    void showMarketPanel();
    void panels(PanelList& all) override;
};
