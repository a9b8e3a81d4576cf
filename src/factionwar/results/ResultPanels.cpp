#include "core/panels/PanelList.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/results/LeagueWarEndPanel.h"

void FactionWarHub::resultPanels(PanelList& all) { all.made<LeagueWarEndPanel>("LeagueWarEndPanel"); }
