// Colour and sign of a faction, and the colours of the orders, for painters.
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

// Cloth in the colour of an order's badge (KnightBadge::colorOf).
inline Paint orderCloth(int badge) {
    static constexpr unsigned all[] = {0x8a48c0, 0xe07c28, 0x36a066, 0xd83848, 0x3468e0, 0x2aa4b4, 0xd0448c, 0x7a82a8};
    return all[std::clamp(badge, 0, 7)];
}
