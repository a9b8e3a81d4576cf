// Knows what is still on its way: until it is here, no list says that it is empty.
#pragma once
#include "engine/tree/Node.h"
#include <functional>

class Awaited : public Component { // process().one<Awaited>()
public:
    std::function<bool(const Node& list)> in = [](const Node&) { return false; };
};
