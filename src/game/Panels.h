// All panels that can be opened in the current scene.
#pragma once
#include "core/panels/PanelList.h"

PanelList panelsHere(Process& process);
// Closes what was opened since "but" was listed; the hub then shows the town.
void closePanels(Process& process, const std::vector<Ref<Node>>& but);
