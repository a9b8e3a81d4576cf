// Places on scenes for lists and for rows that are drawn as a whole, from their layout ("board") or from code.
#pragma once
#include "engine/Process.h"
#include "engine/tree/Node.h"

inline void placeOnBoard(Node& part, Vec2 at) { // the part keeps its place when the row grows with its list
    part.dress.at = at;
    part.moveTo(at);
}

inline void reachDown(Node& list) { // on a longer canvas the list keeps its distance to the lower edge; for onUpdate
    const float more = (list.process().canvasSize().y - Process::canvas.y) / 2;
    const float grown = more - 2 * (list.dress.at.y - list.rest().y);
    if (grown == 0) return;
    list.size.y += grown;
    list.moveTo(list.dress.at - Vec2{0, more / 2});
    list.touch();
}
