#include "hub/TownHub.h"
#include "core/StartScenes.h"
#include "engine/Touches.h"
#include "hub/TapLight.h"

void TownHub::onCreate() { CheckQuit::Instance()->onTouch = {this, &TownHub::showTapLight}; }
void TownHub::showTapLight() { taplight.load().show(process().touches().finger()); }
