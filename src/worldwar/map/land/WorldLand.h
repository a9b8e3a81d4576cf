// Draws the land of the world war: the ground, areas with their holders' colours, trees and buildings, the lines of
// marches, and clouds. These are no nodes of their own, which keeps dragging fast. Places are those of placeOf()
// (WorldPos.h).
//
//   land->describe({412, 87}, 9);   // from now on it shows what is known of the tiles up to 9 steps from this one
#pragma once
#include "engine/widgets/Pane.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/land/Route.h"
#include "worldwar/map/land/Terrain.h"
#include <map>
#include <optional>

class WorldLand : public Visual {
public:
    Land terrain;
    std::optional<WorldPos> chosen; // the tapped tile
    void describe(WorldPos middle, int half);
    static std::string townPicture(int type, int side); // of a city, a pass or a fortress, with its holder's colour
    void onCreate() override;
    void draw(Canvas&) override;
    Visual* copy() const override { return new WorldLand; }

private:
    struct Thing { // it stands on a tile
        std::string picture;
        Vec2 at, size; // at: the tile's place
    };
    struct Area { // the ground picture of a tile
        std::string picture, before;
        double since = 0; // time of the last change
    };
    void showTile(WorldPos tile);
    void showTown(const WorldWarData::PosInfo& tile);
    void put(std::string picture, WorldPos tile, Vec2 size);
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
