// The animation of a field that the player has won: it turns green to the edges, a flash runs once around all land that
// is connected with it, and its yield rises from it.
//
//   fieldWon->celebrate(tile, [](WorldPos at) { return mine(at); }, "+1200/h");
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "worldwar/map/land/WorldPos.h"
#include <functional>
#include <vector>

class BorderFlash : public Visual {
public:
    std::vector<Vec2> line;               // closed line, in places of this node
    void run(float seconds, float delay); // runs around the line once
    void draw(Canvas&) override;
    Visual* copy() const override { return new BorderFlash; }

private:
    double since_ = 0;
    float seconds_ = 0;
};

class FieldWon : public BaseBehaviour {
public:
    Field<BorderFlash> flash{this, "flash"};
    Field<Sprite> green{this, "green", Hidden}, light{this, "light", Hidden}, dust{this, "dust", Hidden},
        star{this, "star", Hidden};
    Field<Label> gainTxt{this, "gainTxt", Hidden};
    Field<Moves> moves{this, ""};

    using Belongs = std::function<bool(WorldPos)>;
    void celebrate(WorldPos tile, const Belongs& belongs, const std::string& gain);
    // The outline of the connected area around a tile; it runs along the edges of tiles.
    static std::vector<Vec2> outline(WorldPos tile, const Belongs& belongs);
};
