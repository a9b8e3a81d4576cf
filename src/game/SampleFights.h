// Sample fights: the places of the road, the giant of the opening story, and each great skill at its climax.
//   ./run --pictures DIR --only Battle.bridge
//   ./run --pictures DIR --only Battle.great311
#pragma once
#include "core/panels/PanelList.h"

void listSampleFights(PanelList& all);
