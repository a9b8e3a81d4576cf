#include "core/panels/PanelList.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/loot/LeagueWarAwardPanel.h"
#include "factionwar/loot/WarHangPanel.h"

void FactionWarHub::lootPanels(PanelList& all) {
    all.made<WarHangPanel>("WarHangPanel");
    all.made<LeagueWarAwardPanel>("LeagueWarAwardPanel");
}
