// All panels that can come up in the scene that is shown.
#pragma once
#include "core/panels/PanelList.h"

PanelList panelsHere(Process& process);
// what has come up since; then the hub shows the town
void closePanels(Process& process, const std::vector<Ref<Node>>& but);
