// Lists on a scene, and their rows that are drawn as a whole: "board" in their layout, or its size from code.
#pragma once
#include "engine/Process.h"
#include "engine/tree/Node.h"

inline void placeOnBoard(Node& part, Vec2 at) { // the part keeps to it when the row grows with its list
    part.dress.at = at;
    part.moveTo(at);
}

inline void reachDown(Node& list) { // as near to the foot of a longer canvas as it does on the usual one
    const float more = (list.process().canvasSize().y - Process::canvas.y) / 2;
    list.size.y += more;
    list.moveTo(list.rest() - Vec2{0, more / 2});
}
