// A city that the player's alliance has just taken: the banner rises from its keep, and the best fighters cheer before
// the gate.
//
//   cityWon->tile = {491, 790};  // nothing is shown there yet
//   cityWon->learn(info);        // the answer to "WorldWar.tile" names the best fighters: they appear once painted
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
    WorldPos tile{-1, -1};
    Handler<> onShown;
    void learn(const WorldWarData::TileInfo& info); // does nothing for another city

private:
    void show(const WorldWarData::TileInfo& info);
    void celebrate();
    Field<Moves> moves{this, ""};
};
