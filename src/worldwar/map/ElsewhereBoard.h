// The golden board above the map of the world war. It tells of a newly won place out of view, or else of a city that
// the player's side storms there. A tap leads to the place.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "worldwar/map/land/WorldPos.h"

class WorldWarMap;

class ElsewhereBoard : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> placeSp{this, "placeSp"}, flagSp{this, "flagSp"};
    Field<Label> wordTxt{this, "wordTxt"}, gainTxt{this, "gainTxt"};
    Field<Label> numTxt{this, "numTxt", Hidden}; // number of won places out of view
    void look(const WorldWarMap& map);
    WorldPos tile() const { return tile_; }

private:
    void show(const WorldWarMap& map, const char* word, const std::string& gain);
    WorldPos tile_;
};
