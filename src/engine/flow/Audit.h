// Checks a page for problems that players would notice: nodes that overlap or leave their parent, texts without enough
// room, lists too low to read, buttons without a text.
#pragma once
#include "engine/tree/Node.h"

std::vector<std::string> audit(Node& page);
std::string keyIn(std::string_view text); // a key like "Class.field", which is shown if its text is missing; or empty
