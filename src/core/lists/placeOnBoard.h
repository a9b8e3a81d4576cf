// For a row that is drawn as a whole ("board" in its layout): a part that code has placed keeps this place when the row
// grows with its list.
//   placeOnBoard(titleTxt->node(), {-40, 12});
#pragma once
#include "engine/tree/Node.h"

inline void placeOnBoard(Node& part, Vec2 at) { part.moveTo(part.dress.at = at); }
