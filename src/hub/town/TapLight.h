// The light that appears where the player touches the screen.
#pragma once
#include "core/panels/BaseBehaviour.h"

class TapLight : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light"};
    void show(Vec2 at);
};
