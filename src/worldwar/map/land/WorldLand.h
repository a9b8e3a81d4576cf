// Draws the land of the world war: the ground, areas with their holders' colours, trees and buildings, the lines of
// marches, and clouds. These are no nodes of their own, which keeps dragging fast. Places are those of placeOf()
// (WorldPos.h).
#pragma once
#include "engine/widgets/Pane.h"
#include "worldwar/map/land/Route.h"
#include <map>
#include <optional>

class WorldLand : public Visual {
public:
    struct Thing {
        std::string picture;
        Vec2 at, size; // at: the tile's place
    };
    void begin(WorldPos middle);                  // starts a new description of the land around this tile
    void lay(std::string picture, WorldPos tile); // a ground picture; it fades in if it replaces another one
    void put(std::string picture, WorldPos tile, Vec2 size);
    void end();                     // sorts the things: nearer ones are drawn later
    std::optional<WorldPos> chosen; // the tapped tile
    void draw(Canvas&) override;
    Visual* copy() const override { return new WorldLand; }

private:
    struct Area { // the ground picture of a tile
        std::string picture, before;
        double since = 0; // time of the last change
    };
    void fade();
    Vec2 origin_;
    std::map<WorldPos, Area> flat_, old_;
    bool moved_ = false; // the view has moved since the last drawing
    std::vector<Thing> standing_;
};

class MarchWays : public Visual { // draws a line of arrows for each march
public:
    struct Way {
        std::vector<Vec2> corners;
        float part = 0; // covered part of the way, from 0 to 1
        bool friendly = false;
    };
    std::vector<Way> ways;
    static constexpr int turns = 5; // degrees between two pictures of an arrow
    void draw(Canvas&) override;
    Visual* copy() const override { return new MarchWays; }
};

class WorldSky : public Visual { // clouds; they move slightly faster than the land, so they seem high above it
public:
    Ref<Pane> land;
    std::vector<Vec2> told; // places of the land where clouds dissolve, because something happens or is written there
    Vec2 origin;            // the clouds are arranged around this place of the land
    void draw(Canvas&) override;
    Visual* copy() const override { return new WorldSky; }
};
