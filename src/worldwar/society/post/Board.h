// Rows of a list that are drawn as a whole: "board" in their layout, or its size from code.
#pragma once
#include "engine/tree/Node.h"

inline void placeOnBoard(Node& part, Vec2 at) { // the part keeps to it when the row grows with its list
    part.dress.at = at;
    part.moveTo(at);
}
