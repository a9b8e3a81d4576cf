// Shows the shared pieces on panels of their own, so that their looks can be checked without opening features.
//   ./run --pictures DIR --only Sample
#pragma once
#include "core/panels/PanelList.h"

void listSamples(PanelList& all);
