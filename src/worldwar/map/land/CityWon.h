// A city that the player's alliance has just taken: the banner rises from its keep, and the best fighters cheer before
// the gate.
//
//   taken->show(tile);         // tile: the answer to "WorldWar.tile", with the best fighters
//   taken->celebrate();        // plays the animation; without it the scene just stands there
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
    static void prepare(Process& process, const WorldWarData::TileInfo& tile, Handler<> done); // paints the fighters
    void show(const WorldWarData::TileInfo& tile);
    void celebrate();
    WorldPos tile() const { return tile_; }

private:
    WorldPos tile_{-1, -1};
    Field<Moves> moves{this, ""};
};
