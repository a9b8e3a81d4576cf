// For a list with a place on a scene: on a longer canvas it keeps its distance to the lower edge.
//
//   void KnightRankPanel::onUpdate() { reachDown(list->node()); }
#pragma once
#include "engine/Process.h"
#include "engine/tree/Node.h"

inline void reachDown(Node& list) {
    const float more = (list.process().canvasSize().y - Process::canvas.y) / 2;
    const float grown = more - 2 * (list.dress.at.y - list.rest().y);
    if (grown == 0) return;
    list.size.y += grown;
    list.moveTo(list.dress.at - Vec2{0, more / 2});
    list.touch();
}
