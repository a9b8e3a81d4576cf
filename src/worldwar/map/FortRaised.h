// The moment in which a fortress rises from a field, or grows by a level: dust, a tower out of it, and those who have
// built it cheer.
//
//   raised->begin(tile);                                           // only the dust: they set to work
//   raised->found(tile, {this, [this, tile] { redraw(tile); }});   // the land shows it from then on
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
    Handler<> stands_; // of one that still rises
};
