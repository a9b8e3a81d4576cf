// Positions and children of nodes.
#pragma once
#include "engine/tree/Node.h"

struct TransformUtils {
    static void removeAllChilds(Node& parent, bool clearSelf = false) {
        parent.destroyChildren();
        if (clearSelf) parent.destroy();
    }
    static void initTrans(Node& n) {
        n.moveTo({});
        n.turn = 0;
        n.scale = {1, 1};
    }
};
