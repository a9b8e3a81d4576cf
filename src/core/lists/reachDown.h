// For lists with a place on a scene, which are longer on a longer canvas. Called in each frame, as a window can change:
//
//   void KnightRankPanel::onUpdate() { reachDown(list->node()); }
//   void LandWarGradePanel::onUpdate() { reachBothWays(list->node(), 302); } // 302: what is above and below the list
#pragma once
#include "engine/Process.h"
#include "engine/tree/Node.h"

inline void reachDown(Node& list) { // it keeps its distance to the lower edge
    const float more = (list.process().canvasSize().y - Process::canvas.y) / 2;
    const float grown = more - 2 * (list.dress.at.y - list.rest().y);
    if (grown == 0) return;
    list.size.y += grown;
    list.moveTo(list.dress.at - Vec2{0, more / 2});
    list.touch();
}

inline void reachBothWays(Node& list, float around) { // it keeps its distance to both edges
    const float high = list.process().canvasSize().y - around;
    if (list.size.y == high) return;
    list.size.y = high;
    list.touch();
}
