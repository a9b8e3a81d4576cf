#include "factionwar/siege/LeagueBattleWar.h"
#include "core/panels/TipsManager.h"

void LeagueBattleWar::show() { Tip->show(tr("HubPart.notOpen")); }
