// The land of the factions' war, seen from above: the places of its cities, and the pictures of the realms, which show
// all cities of a faction.
//   point->moveTo(WarLand::places[city - 1]);         // from the middle of the canvas
//   realm->set(WarLand::realm(faction, {1, 2, 5}));   // the name of a picture
#pragma once
#include "engine/tree/Base.h"
#include <iterator>
#include <string>
#include <vector>

struct WarLand {
    static constexpr Vec2 places[] = {{0, -112}, {-116, -40}, {150, -92}, {-6, 22}, {-222, -96}, {-250, 34}, {216, 20},
        {214, 296}, {70, 338}, {22, 236}, {250, 160}, {136, 212}, {86, 112}, {-222, 296}, {-88, 338}, {-112, 226},
        {-254, 166}, {-160, 104}, {-56, 132}};
    static constexpr int cities = int(std::size(places));
    static_assert(cities <= 27, "a realm tells its cities as bits of a number");
    static bool has(int city) { return city >= 1 && city <= cities; }

    static std::string realm(int faction, const std::vector<int>& held) { // "": the faction holds no city
        unsigned bits = 0;
        for (int city : held)
            if (has(city)) bits |= 1u << (city - 1);
        return bits ? "warRealm" + std::to_string(bits * 4 + unsigned(faction)) : "";
    }
    static constexpr Vec2 middle{0, 92}, size{640, 664}; // position and size of the realms' pictures
};
