// Places in the world war: tiles, the areas in which the server sends them, and their places on the land that the
// player drags. Tiles are diamonds: x grows to the lower right, y to the lower left.
//
//   castle.moveTo(placeOf({412, 87}));           // a place on the land; 0, 0 is the middle of the world
//   WorldPos tapped = tileAt(place);             // and back
//   WorldPos area = areaOf(tapped);              // 20 x 20 tiles, counted from 1
//   for (WorldPos area : areasAround(tapped)) …  // those that the client keeps while the view is there
//   p2str(tapped)                                // "412|87", the server's format for tiles and areas
#pragma once
#include "engine/tree/Base.h"
#include <array>
#include <cstdlib>
#include <set>
#include <string>
#include <string_view>

struct WorldPos {
    int x = 0, y = 0;
    auto operator<=>(const WorldPos&) const = default;
    operator Vec2() const { return {float(x), float(y)}; }
    friend WorldPos operator+(WorldPos a, WorldPos b) { return {a.x + b.x, a.y + b.y}; }
    friend WorldPos operator-(WorldPos a, WorldPos b) { return {a.x - b.x, a.y - b.y}; }
};

constexpr int worldSize = 1000, areaSize = 20;
constexpr Vec2 tileSize{150, 103};

inline bool inWorld(WorldPos p) { return p.x >= 0 && p.y >= 0 && p.x < worldSize && p.y < worldSize; }

inline Vec2 placeOf(Vec2 tile) { // tile: may have fractions
    return {(tile.x - tile.y) * tileSize.x / 2, (float(worldSize - 1) - tile.x - tile.y) * tileSize.y / 2};
}
inline Vec2 tileOf(Vec2 place) { // the reverse of placeOf, with the fraction of a tile
    const float difference = place.x / (tileSize.x / 2), sum = float(worldSize - 1) - place.y / (tileSize.y / 2);
    return {(sum + difference) / 2, (sum - difference) / 2};
}
inline WorldPos tileAt(Vec2 place) {
    const Vec2 tile = tileOf(place);
    return {int(std::lround(tile.x)), int(std::lround(tile.y))};
}

inline WorldPos areaOf(WorldPos tile) {
    auto of = [](int at) { return (at >= 0 ? at : at - areaSize + 1) / areaSize + 1; };
    return {of(tile.x), of(tile.y)};
}

// The window touches at most four areas. If it lies in fewer, the areas on its nearer side are loaded early.
inline std::set<WorldPos> areasAround(WorldPos middle) {
    auto pair = [](int at) {
        const int area = areaOf({at, 0}).x, next = at - (area - 1) * areaSize < areaSize / 2 ? area - 1 : area + 1;
        return std::array{area, next};
    };
    std::set<WorldPos> all;
    for (int x : pair(middle.x))
        for (int y : pair(middle.y))
            if (inWorld({(x - 1) * areaSize, (y - 1) * areaSize})) all.insert({x, y});
    return all;
}

inline std::string p2str(WorldPos pos) { return std::to_string(pos.x) + "|" + std::to_string(pos.y); }
// Reads "412|87" or "412,87".
inline WorldPos toPoint(std::string_view key) {
    const size_t cut = std::min(key.find_first_of("|,"), key.size());
    return {toNumber(key.substr(0, cut)), toNumber(key.substr(std::min(cut + 1, key.size())))};
}

// Steps to the eight tiles around one; the four that share an edge come first.
constexpr WorldPos around8[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};

// Reduces the bits of the tiles around one to those that change the outline of an area: a corner counts only if both
// tiles beside it belong to the area. 47 forms are left.
constexpr int formOf(int around) {
    constexpr int corners[][2] = {{1 | 4, 16}, {1 | 8, 32}, {2 | 4, 64}, {2 | 8, 128}};
    for (auto [edges, corner] : corners)
        if ((around & edges) != edges) around &= ~corner;
    return around;
}
