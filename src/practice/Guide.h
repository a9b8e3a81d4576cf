// Walks the game by itself, as a finger would: the road of a newcomer, and on it every panel that the features list.
// At each screen that has come to rest it calls "look". With "only" it opens just the panels whose names begin so.
#pragma once
#include "engine/Process.h"

// False when a screen did not come; the reason is in the log.
bool guide(Process& process, const std::function<void(const std::string& screen, Node& page)>& look,
    const std::string& only = "");
