// A list in a frame that the scene shows: both are higher in a higher window.
//   void MyPanel::onUpdate() { fillFrame(list->node(), 302); }      // around: what is above and below the list
#pragma once
#include "engine/Process.h"
#include "engine/tree/Node.h"

inline void fillFrame(Node& list, float around) {
    const float high = list.process().canvasSize().y - around;
    if (list.size.y == high) return;
    list.size.y = high;
    list.touch();
}
