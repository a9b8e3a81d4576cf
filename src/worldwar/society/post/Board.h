// Places for the parts of a row that is drawn as a whole, from its layout ("board") or from code.
#pragma once
#include "core/lists/reachDown.h"
#include "engine/tree/Node.h"

inline void placeOnBoard(Node& part, Vec2 at) { // the part keeps its place when the row grows with its list
    part.dress.at = at;
    part.moveTo(at);
}
