// What the player's machine does for the program. Without a window nothing leaves the program; a test sees here
// what was asked last.
#pragma once
#include "engine/tree/Node.h"

struct Desktop : Component {
    std::string opened, copied;
};

bool openInBrowser(const std::string& url); // http and https only, whoever the address comes from
void setClipboard(const std::string& text);
