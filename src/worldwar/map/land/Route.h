// The way of an army over the land: straight where it can walk, else round lakes and mountains. The server only tells
// start and goal.
//
//   const Route route(line.from(), line.to(), {[&](WorldPos tile) { return canWalk(tile); }});
//   route.corners                               // places on the land, from the start to the goal
//   pointOn(route.corners, .5f).at              // where the army is after half of its way
#pragma once
#include "worldwar/map/land/WorldPos.h"
#include <functional>
#include <vector>

struct Route {
    WorldPos from, to;
    std::vector<Vec2> corners;
    Route() = default;
    Route(WorldPos from, WorldPos to, const std::function<bool(WorldPos)>& open);
};

struct WayPoint {
    Vec2 at;
    bool toTheRight = true; // the army looks there
};
WayPoint pointOn(const std::vector<Vec2>& corners, float part); // part: of the whole way, from 0 to 1
float lengthOf(const std::vector<Vec2>& corners);
