#include "factionwar/loot/WarHangPanel.h"

void WarHangPanel::show() { setActive(true); }
