// Hundreds of rising paper lights: small ones from the town, large ones from the jetty.
//   Field<Lights> lights{this, "lights"};      "lights": {"at": [0, 0], "size": [640, 1136], "flow": "free"}
#pragma once
#include "engine/tree/Node.h"

class Lights : public Visual {
public:
    float horizon = -28; // height of the town
    int far = 130, near = 26;
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    struct Light {
        Vec2 at;
        float size, bright;
    };
    Light fromTown(int i, float way) const;
    Light fromJetty(int i, float way) const;
};
