// The geography of the world war: nine countries in the sea. The land on the map, all pictures of the world and the
// practice server use the same function:
//
//   const WorldSpot spot = spotAt({412, 87});
//   spot.country   1 to 9, the row of wow_city_map: 霜林 星湖 晨原 铁岭 远岛 赤峡 云驿 天廊 王都
//   spot.deep      distance to the border, in tiles; below 0 near another country's border and in the sea
//   spot.coast     distance to the sea, in tiles; below 0 in the sea
//
// Countries 1 to 5 lie at the sea and take newcomers, 6 to 8 lie between them and the last one, in the middle.
#pragma once
#include "engine/tree/Base.h"
#include <algorithm>
#include <limits>

// Smooth noise from 0 to 1; the same place always has the same value.
inline float worldGrain(Vec2 at, float step, unsigned seed = 77) {
    auto corner = [seed](int x, int y) {
        unsigned r = unsigned(x) * 374761393u + unsigned(y) * 668265263u + seed * 2246822519u;
        r = (r ^ r >> 13) * 1274126177u;
        return float((r ^ r >> 16) & 0xffff) / 65535;
    };
    auto soft = [](float t) { return t * t * (3 - 2 * t); };
    auto between = [](float a, float b, float t) { return a + (b - a) * t; };
    const float x = std::floor(at.x / step), y = std::floor(at.y / step);
    const float a = soft(at.x / step - x), b = soft(at.y / step - y);
    const int i = int(x), k = int(y);
    return between(between(corner(i, k), corner(i + 1, k), a), between(corner(i, k + 1), corner(i + 1, k + 1), a), b);
}

struct WorldCountry {
    Vec2 middle; // in tiles
    float reach; // distance to the sea
};
constexpr WorldCountry worldCountries[] = {{{232, 146}, 176}, {{174, 708}, 176}, {{489, 792}, 190}, {{767, 507}, 196},
    {{642, 162}, 150}, {{391, 592}, 170}, {{427, 324}, 170}, {{596, 502}, 170}, {{455, 462}, 170}};

struct WorldSpot {
    int country = 0;
    float deep = -99, coast = -99;
};

inline WorldSpot spotAt(Vec2 tile) {
    constexpr float wave = 62, bend = 58; // wave: size of the bays; bend: their depth
    constexpr int capital = 9, island = 5;
    const Vec2 at =
        tile + Vec2{(worldGrain(tile, wave) - .5f) * bend, (worldGrain(tile + Vec2{1240, 160}, wave) - .5f) * bend};
    WorldSpot spot;
    float near = std::numeric_limits<float>::max(), next = near; // a server may tell any place
    int other = 0;
    for (int id = 1; auto& country : worldCountries) {
        const float far = (at - country.middle).length() * (id == capital ? 1.12f : 1.f);
        if (far < near) {
            next = near;
            other = spot.country;
            near = far;
            spot.country = id;
        } else if (far < next) {
            next = far;
            other = id;
        }
        ++id;
    }
    const float border = (next - near) / 2;
    constexpr float strait = 9, rim = 12; // strait: water around the island; rim: sea at the edge of the world
    const float end = std::min({tile.x, tile.y, 999 - tile.x, 999 - tile.y}) - rim;
    spot.coast = std::min(worldCountries[spot.country - 1].reach - near, end);
    if (spot.country == island || other == island) spot.coast = std::min(spot.coast, border - strait);
    spot.deep = std::min(spot.coast, border);
    return spot;
}

// The country of a tile; 0: sea, or outside the world.
inline int countryAt(Vec2 tile) {
    const WorldSpot spot = spotAt(tile);
    return spot.coast > 0 ? spot.country : 0;
}
