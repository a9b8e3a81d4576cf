// The animation of a fortress that rises from a field or gains a level: the tower comes out of the dust, and the
// builders cheer.
//
//   raised->begin(tile);                                           // only dust: the construction begins
//   raised->found(tile, {this, [this, tile] { redraw(tile); }});   // the handler makes the land show it
//   raised->grow(tile);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "worldwar/map/land/WorldPos.h"

class FortRaised : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light", Hidden}, tower{this, "tower", Hidden}, dust{this, "dust", Hidden};
    Fields<Animation> crew{this, "crew#", 2, Hidden};
    Field<Label> wordTxt{this, "wordTxt", Hidden};
    Field<Moves> moves{this, ""};
    void begin(WorldPos tile);
    void found(WorldPos tile, Handler<> stands);
    void grow(WorldPos tile);

private:
    void prepare(WorldPos tile, const char* word);
    Moves::Rows cheer();
    Handler<> stands_; // handler of found(), while the tower rises
};
