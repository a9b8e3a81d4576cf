// Looks over a page as it stands and tells what a player would stumble over: things on top of each other or outside
// of their parent, texts without room, lists too low to read, buttons whose text is missing.
#pragma once
#include "engine/tree/Node.h"

std::vector<std::string> audit(Node& page);
