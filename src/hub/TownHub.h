// The town menu and the hub's own windows.
#pragma once
#include "hub/HubPart.h"

class IndexPanel;

class TownHub : public HubPart {
public:
    PanelSlot<IndexPanel> indexPanel{this, {.name = "IndexPanel", .bars = {true, true, true}, .resident = true}};
};
