// Marks a part of the tree whose contents are still on their way: until they are here, no list in it says that it is
// empty.
//   panel.node().need<Awaited>().on = true;
#pragma once
#include "engine/tree/Node.h"

class Awaited : public Component {
public:
    bool on = false;
};
