// Colour and sign of a faction, for painters.
#pragma once
#include "engine/paint/kit.h"

struct Blazon {
    unsigned cloth;
    kit::Sign sign;
};

inline Blazon blazonOf(int faction) {
    static constexpr Blazon all[] = {{0x2f8f5c, kit::Sun}, {0xb8403a, kit::Flame}, {0x3c66c4, kit::Moon}};
    return all[std::clamp(faction, 1, 3) - 1];
}
