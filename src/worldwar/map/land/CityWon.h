// A city that has just come to the player's alliance, as the place itself tells it: the banner rises from its keep, and
// those who fought best cheer before the gate.
//
//   taken->show(tile);         // of "WorldWar.tile": who they were
//   taken->celebrate();        // the moment itself; else it simply stands there
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "worldwar/map/WorldWarData.h"

class CityWon : public BaseBehaviour {
public:
    static constexpr int most = 3;
    Field<Sprite> light{this, "light"}, gleam{this, "gleam"}, banner{this, "banner"}, dust{this, "dust", Hidden};
    Fields<Animation> heroes{this, "hero#", most, Hidden};
    Fields<Label> names{this, "name#", most, Hidden}, deeds{this, "deed#", most, Hidden};
    Field<Sprite> ribbon{this, "ribbon"};
    Field<Label> wordTxt{this, "wordTxt"};
    static void prepare(Process& process, const WorldWarData::TileInfo& tile, Handler<> done); // paints who cheers
    void show(const WorldWarData::TileInfo& tile);
    void celebrate();
    WorldPos tile() const { return tile_; }

private:
    WorldPos tile_{-1, -1};
    Field<Moves> moves{this, ""};
};
