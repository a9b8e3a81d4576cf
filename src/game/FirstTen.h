// The formation right after a new player has drawn ten heroes for the first time.
//   ./run --pictures DIR --only HerosPanel.cards
#pragma once
#include "core/panels/PanelList.h"

void listFirstTen(PanelList& all);
