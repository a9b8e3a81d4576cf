// Figures that watch an event.
//   Fields<BaseAvatar> guest{this, "guest#", 3};
//   gather(guest, {{"keke", {-226, 90}, 150}, {"tobi", {136, 84}, 160, "cheer"}});
#pragma once
#include "engine/tree/Fields.h"
#include "pieces/forward.h"
#include <initializer_list>
#include <string>

struct Guest {
    std::string model;
    Vec2 feet;
    float high;
    const char* does = "stand";
};
void gather(const Fields<BaseAvatar>& places, std::initializer_list<Guest> guests); // they look towards the middle
