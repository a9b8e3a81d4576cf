// Positions of the areas on the world map. The panel and the painter share them.
#pragma once
#include "engine/tree/Base.h"

constexpr Vec2 areaPlaces[] = {{-170, -330}, {130, -250}, {-150, -90}, {150, 30}, {-40, 210}, {200, 230}, {-220, 130},
    {130, 370}, {-60, 390}};
