// How the land of the world war is drawn: the ground, areas of one owner, what grows and stands on tiles, the ways of
// marches, and clouds. Nothing of it is a node of its own, so that dragging it costs little. Places are those of
// placeOf() (WorldPos.h).
#pragma once
#include "engine/widgets/Pane.h"
#include "worldwar/map/land/WorldPos.h"
#include <map>
#include <optional>

class WorldLand : public Visual {
public:
    struct Thing {
        std::string picture;
        Vec2 at, size; // at: of the tile on which it stands
    };
    void begin(WorldPos middle);                  // all that is shown is put anew, around this tile
    void lay(std::string picture, WorldPos tile); // where another one lay, this one comes slowly
    void put(std::string picture, WorldPos tile, Vec2 size);
    void end();                     // near things cover far ones
    std::optional<WorldPos> chosen; // the tile that was tapped
    void draw(Canvas&) override;
    Visual* copy() const override { return new WorldLand; }

private:
    struct Area { // what lies on a tile
        std::string picture, before;
        double since = 0; // when it took the place of the one before
    };
    void fade();
    Vec2 origin_;
    std::map<WorldPos, Area> flat_, old_;
    bool moved_ = false; // since it was drawn before
    std::vector<Thing> standing_;
};

class MarchWays : public Visual { // a line of arrows for each march
public:
    struct Way {
        Vec2 from, to;
        float part = 0; // that the army has covered
        bool friendly = false;
    };
    std::vector<Way> ways;
    static constexpr int turns = 5; // degrees between two arrows: each needs a picture of its own
    void draw(Canvas&) override;
    Visual* copy() const override { return new MarchWays; }
};

class WorldSky : public Visual { // moves a little faster than the land, which makes it high
public:
    Ref<Pane> land;
    std::vector<Vec2> told; // places of the land where something happens or is written: clouds dissolve above them
    Vec2 origin;            // the place of the land around which they are well arranged
    void draw(Canvas&) override;
    Visual* copy() const override { return new WorldSky; }
};
