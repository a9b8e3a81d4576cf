// Checks a page for problems that players would notice: nodes that overlap or leave their parent, texts that are
// missing or have no place or too little room, lists too low to read, buttons without a text or out of reach.
#pragma once
#include "engine/tree/Node.h"
#include <set>

std::vector<std::string> audit(Node& page);
// The keys of texts that don't exist, like "Class.field": they are shown in their place.
std::set<std::string> missingTexts(const Node& around);
