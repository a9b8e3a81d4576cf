#include "factionwar/loot/LeagueWarAwardPanel.h"

void LeagueWarAwardPanel::show() { setActive(true); }
