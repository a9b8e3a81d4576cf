// Colours and signs of the six goddesses, shared by the painters of this feature.
#pragma once
#include "engine/paint/things.h"

enum class Goddess { Dawn = 1, Moon, Blossom, Hearth, Tide, Night };
inline Goddess goddessOf(int number) { return Goddess(std::clamp(number, 1, 6)); }

struct GoddessDress {
    unsigned hair, gown, over, trim, iris, light;
};
const GoddessDress& dressOf(Goddess who);

void blossom(const Pen& pen, Vec2 at, float r, Paint color, float turn = 0);
void emblem(const Pen& pen, Goddess of, Vec2 at, float r, Paint color);
