#include "core/panels/PanelList.h"
#include "factionwar/FactionWarHub.h"

void FactionWarHub::siegePanels(PanelList&) {}
