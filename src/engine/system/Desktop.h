// Opens web pages and copies texts on the player's machine. Without a window it only remembers the last request, for
// tests.
#pragma once
#include "engine/tree/Node.h"

struct Desktop : Component {
    std::string opened, copied;
};

bool openInBrowser(const std::string& url); // http and https only, as the address may come from anybody
void setClipboard(const std::string& text);
