// Walks the game by itself, as a finger would: the road of a newcomer, and on it the panels that the features list
// (core/panels/PanelList.h).
#pragma once
#include "engine/Process.h"

// Opens every panel, and calls "look" at each screen that has come to rest; "wanted" can leave some out by their names.
// False: a screen did not come, and the log tells why.
bool showAround(Process& process, const std::function<void(const std::string& screen, Node& page)>& look,
    const std::function<bool(const std::string& screen)>& wanted = {});

// Opens the panel of this name and leaves the game there, for the grown role or for the one on the newest server.
// Returns why that role can't open it, and the game is in the town; empty: it is open. Throws if there is no such
// panel, or no way into the town.
enum class Who { Grown, Newest };
std::string guideTo(Process& process, const std::string& panel, Who who = Who::Grown);
