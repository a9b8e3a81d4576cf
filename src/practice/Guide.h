// Walks the game by itself, as a finger would: the road of a newcomer, and on it the panels that the features list
// (core/panels/PanelList.h).
#pragma once
#include "engine/Process.h"

// Opens every panel, and calls "look" at each screen that has come to rest; with "wanted" only those that it takes, by
// name. False when a screen did not come; the reason is in the log.
bool showAround(Process& process, const std::function<void(const std::string& screen, Node& page)>& look,
    const std::function<bool(const std::string& screen)>& wanted = {});

// Opens the panel of this name and leaves the game there. Empty: it is open; else why it is not.
std::string guideTo(Process& process, const std::string& panel);
