// Shared pieces as features use them, on panels of their own: so their looks are seen before and beside the features.
//   ./run --pictures DIR --only Sample
#pragma once
#include "core/panels/PanelList.h"

void listSamples(PanelList& all);
