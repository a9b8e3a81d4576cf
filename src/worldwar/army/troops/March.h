// How far and how long troops march in the world war, and how long they farm. The server reckons alike.
#pragma once
#include "worldwar/map/land/WorldPos.h"
#include <algorithm>
#include <cstdint>

inline float marchDistance(WorldPos from, WorldPos to, float unit) { // unit: from tile to tile
    const WorldPos way = to - from;
    return std::ceil(Vec2{float(way.x), float(way.y)}.length() * unit);
}

inline int marchSeconds(float distance, float ratio, int speed) { // 0: who doesn't move never arrives
    return speed > 0 ? int(std::ceil(distance * ratio / float(speed))) : 0;
}

// Of the troops that guard a city so many fall to an army. strength: theirs, of 100 that the army has. Whoever is not
// stronger than all of them leaves one at least.
inline int guardsBeaten(int troops, int64_t strength) {
    if (strength <= 100) return troops;
    return int(std::min<int64_t>((troops * 100 + strength / 2) / strength, troops - 1));
}

inline int farmSeconds(int soldiers) { // many hands make it short
    constexpr float alone = 1800, least = 60, few = 100;
    return int(std::max(least, std::ceil((float(soldiers) - few) / -100 * 60 + alone)));
}
