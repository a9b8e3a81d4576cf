// The moment in which a field becomes the player's own: its green runs to the edges, a flash runs once around the whole
// land that it belongs to, and what it yields rises from it.
//
//   won->celebrate(tile, [](WorldPos at) { return mine(at); }, "+1200/h");
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "worldwar/map/land/WorldPos.h"
#include <functional>
#include <vector>

class BorderFlash : public Visual {
public:
    std::vector<Vec2> line;               // closed, as seen from its node
    void run(float seconds, float delay); // once around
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
    // The outline of the area in which a tile lies, between tiles, once around.
    static std::vector<Vec2> outline(WorldPos tile, const Belongs& belongs);
};
