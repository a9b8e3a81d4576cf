// The light where a finger has touched the screen.
#pragma once
#include "core/panels/BaseBehaviour.h"

class TapLight : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light"};
    void show(Vec2 at);
};
