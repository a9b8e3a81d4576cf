// The terrain of each tile in the world war. The build writes it into "bigMap", one byte for each tile at x + 1000 · y;
// the client reads that file. The practice server calls terrainAt().
//
// The byte is a key of wow_personal_building_info; terrainName() gives its picture:
//   1 to 9    meadow, the first one empty                   10  water, impassable
//   11 to 18  woods      19 to 26  wheat      27 to 34  iron      35 to 39, 40 to 44, 45 to 49  springs of the orbs
//   50 and 52 to 57  rock                     51  mountains, impassable                  58 to 60  ruins
#pragma once
#include "worldwar/map/land/Countries.h"
#include "worldwar/map/land/WorldPos.h"
#include <cstdint>

namespace terrain {
constexpr int meadow = 1, water = 10, wood = 11, food = 19, iron = 27, fire = 35, sea = 40, leaf = 45, rock = 50,
              mountain = 51, ruin = 58;
inline bool blocked(int value) { return value == water || value == mountain; }

inline unsigned luck(WorldPos at, unsigned seed) { // always the same for the same tile
    unsigned r = unsigned(at.x) * 73856093u ^ unsigned(at.y) * 19349663u ^ seed * 83492791u;
    r = (r ^ r >> 15) * 2246822519u;
    r = (r ^ r >> 13) * 3266489917u;
    return r ^ r >> 16;
}
} // namespace terrain

inline uint8_t terrainAt(WorldPos at) {
    using namespace terrain;
    const Vec2 tile = at;
    const WorldSpot spot = spotAt(tile);
    if (spot.coast <= 0) return water;
    const float lakes = worldGrain(tile, 9, 5), heights = worldGrain(tile, 11, 6);
    if (lakes > .86f && spot.coast > 3) return water;
    const bool ridge = spot.deep < 1.7f && worldGrain(tile, 6, 9) > .32f; // a ridge between two countries, with gaps
    if (ridge || heights > .87f) return mountain;

    // Half of the land is nearly empty. The rest forms patches, which are richer near the capital.
    auto share = [at](unsigned seed) { return luck(at, seed) % 1000; };
    if (share(1) < 520) return uint8_t(share(2) < 650 ? meadow : meadow + 1 + int(share(3)) % 8);
    const float way = (tile - worldCountries[8].middle).length();
    const int level = std::clamp(int(6.4f - way / 62 + float(share(4)) / 333), 0, 7);
    static constexpr int rich[] = {wood, sea, food, iron, sea, fire, leaf, rock, ruin}; // by country
    static constexpr int usual[] = {wood, wood, food, rock, wood, iron, food, wood};
    static constexpr int rare[] = {fire, sea, leaf};
    const float patch = worldGrain(tile, 5, 21);
    int kind = usual[size_t(patch * 7.99f)];
    if (share(5) < 200) kind = rich[spot.country - 1];
    if (share(6) < 50) kind = rare[share(7) % 3];
    if (kind == fire || kind == sea || kind == leaf) return uint8_t(kind + level * 4 / 7);
    if (kind == ruin) return uint8_t(kind + level * 2 / 7);
    if (kind == rock && level > 0) return uint8_t(std::min(kind + level + 1, 57)); // 51 means mountains
    return uint8_t(kind + level);
}

// The terrain's picture: a letter for the kind and a number, "a0" to "a9", "b0" to "b7" … Unknown land is "a0".
inline std::string terrainName(int value) {
    constexpr int variants[] = {10, 8, 8, 8, 5, 5, 5, 8, 3};
    char letter = 'a';
    int place = value - 1;
    for (int many : variants) {
        if (place < 0) break;
        if (place < many) return letter + std::to_string(place);
        place -= many;
        ++letter;
    }
    return "a0";
}

// The terrain that the client has loaded (ResourceManager::LoadMapFromLocal). Outside the world there is water.
struct Land {
    std::string bytes;
    int at(WorldPos tile) const {
        const size_t place = size_t(tile.x) + size_t(tile.y) * worldSize;
        return inWorld(tile) && place < bytes.size() ? uint8_t(bytes[place]) : terrain::water;
    }
};
