// Places of tiles on the pictures of the world war: on the picture of all nine countries, and on that of each one.
//
//   WorldView world;                                  // the overview, around the middle of the world
//   WorldView land = WorldView::of(3);                // one country, enlarged
//   land.Map2Scene({491, 790})                        // in units of the picture, y upwards
//   land.Scene2Map(place)                             // and back, with the fraction of a tile
//
// On the canvas the world is seen from a steeper angle: worldPlace() and worldTile() convert. The painters
// (CountryArt.cpp) and the taps use the same functions, so a finger always hits the country under it.
#pragma once
#include "worldwar/map/land/Countries.h"

struct WorldView {
    Vec2 vecPoint{500, 500}; // this tile lies
    Vec2 point;              // at this point
    double scale = overview;

    static constexpr double overview = 0.47581338253563227;
    static constexpr double across = 0.8164965809277261, down = 0.5773502691896258; // size of a tile

    Vec2 Map2Scene(Vec2 tile) const {
        const double dx = tile.x - vecPoint.x, dy = tile.y - vecPoint.y;
        return point + Vec2{float((dx * across - dy * across) * scale), float((dx * down + dy * down) * -scale)};
    }
    Vec2 Scene2Map(Vec2 place) const {
        const Vec2 v = place - point;
        const double d = v.x * down, e = v.y * across, both = 2 * across * down * scale;
        return vecPoint + Vec2{float((d - e) / both), float((d + e) / -both)};
    }
    static constexpr double larger(int country) { return country <= 5 ? 1.5 : 2.5; } // compared with the overview
    static WorldView of(int country);                                                // an unknown id gives the overview
};

inline WorldView WorldView::of(int country) {
    struct Reference {
        Vec2 point, tile;
    };
    constexpr Reference all[] = {{{10, -12}, {232, 116}}, {{51, 7}, {174, 708}}, {{-14, 105}, {489, 792}},
        {{-83, 122}, {767, 507}}, {{-79, 34}, {642, 162}}, {{-90, -52}, {391, 592}}, {{-15, 48}, {427, 324}},
        {{53, -7}, {596, 502}}, {{13, 0}, {455, 462}}};
    if (country < 1 || country > int(std::size(all))) return {};
    auto [point, tile] = all[country - 1];
    return {tile, point, overview * larger(country)};
}

// --- on the canvas ---

constexpr Vec2 worldUnit{1.02f, 1.7f}, worldMiddle{18, 35};

inline Vec2 worldPlace(Vec2 tile) {
    const Vec2 p = WorldView().Map2Scene(tile);
    return {worldMiddle.x + p.x * worldUnit.x, worldMiddle.y + p.y * worldUnit.y};
}
inline Vec2 worldTile(Vec2 place) {
    return WorldView().Scene2Map({(place.x - worldMiddle.x) / worldUnit.x, (place.y - worldMiddle.y) / worldUnit.y});
}

// The area of a country on the canvas.
struct CountryRoom {
    Vec2 middle, half;
};
constexpr CountryRoom countryRooms[] = {{{56, 335}, {101, 120}}, {{-209, 94}, {95, 121}}, {{-106, -104}, {114, 121}},
    {{124, -101}, {109, 118}}, {{217, 127}, {86, 107}}, {{-79, 57}, {72, 108}}, {{52, 155}, {84, 102}},
    {{60, -31}, {86, 96}}, {{24, 83}, {60, 67}}};
inline CountryRoom countryRoom(int country) { return countryRooms[std::clamp(country, 1, 9) - 1]; }

// Height of the earth below a country that rises out of the map, and below one that is shown near.
constexpr float earthBelow = 52, earthNear = 20;
