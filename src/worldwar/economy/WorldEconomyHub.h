// What the world war is paid with: resources, their exchange, and research.
#pragma once
#include "hub/HubPart.h"

class WorldEconomyHub : public HubPart {
public:
    void join(HubRows& hub) override;

private:
    static int scienceTab(int id);
};
