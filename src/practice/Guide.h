// Walks the way of a newcomer by itself, as a finger would, and leaves a picture of each screen.
#pragma once
#include "engine/Process.h"

struct GuideStep {
    std::string shows;   // a node that must be there, by the end of its path
    std::string picture; // its name
    std::string tap;     // what is pressed then; empty: nothing
};

// False when a screen did not come; the reason is in the log.
bool guide(Process& process, const std::vector<GuideStep>& way, const std::string& folder);
