#include "worldwar/society/WorldSocietyHub.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"

void WorldSocietyHub::join(HubRows& hub) {
    hub.menu({.name = "Wow3ChatPanel", .screen = {this, [this](int) {
                                                      main->worldMap->showWorldWarPanel();
                                                      showWow3ChatPanel();
                                                  }}});
}

void WorldSocietyHub::panels(PanelList& all) {
    alliancePanels(all);
    talkPanels(all);
    postPanels(all);
    newsPanels(all);
}
