#include "factionwar/results/LeagueWarEndPanel.h"

void LeagueWarEndPanel::show() { setActive(true); }
