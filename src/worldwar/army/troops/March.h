// The kinds of marches in the world war, their distances and times, and times of farming. The server uses the same
// formulas.
#pragma once
#include "worldwar/map/land/WorldPos.h"
#include <algorithm>
#include <cstdint>

enum class March { Attack = 1, AttackFree = 2, Shift = 5, Farm = 6, MoveIn = 10, AttackOwned = 12, Hold = 16 };

inline float marchDistance(WorldPos from, WorldPos to, float unit) { // unit: distance between two tiles
    return std::ceil(Vec2(to - from).length() * unit);
}

inline int marchSeconds(float distance, float ratio, int speed) { // 0: without speed the troop never arrives
    return speed > 0 ? int(std::ceil(distance * ratio / float(speed))) : 0;
}

// The number of guards that an army beats. strength: of all guards, in hundredths of the army's. An army that is not
// stronger than all together leaves at least one.
inline int guardsBeaten(int troops, int64_t strength) {
    if (strength <= 100) return troops;
    return int(std::min<int64_t>((troops * 100 + strength / 2) / strength, troops - 1));
}

inline int farmSeconds(int soldiers) { // more soldiers need less time
    constexpr float alone = 1800, least = 60, few = 100;
    return int(std::max(least, std::ceil((float(soldiers) - few) / -100 * 60 + alone)));
}
