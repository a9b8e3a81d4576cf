// Shared by buildings, landscapes and the tiles of the map.
#pragma once
#include "engine/paint/things.h"

namespace ink {
inline const Paint stone(0x8f93b8u), plaster(0xe9d3b4u), warm(0xffdc8au), leaf(0x4f9a6au);
}

// Parts of houses, lit from inside. Roof: "at" is the middle of its lower edge. Tower: without a cone it has
// battlements.
void window(const Pen& pen, Vec2 at, float w, float h);
void door(const Pen& pen, Vec2 at, float w, float h, bool open = false);
void roof(const Pen& pen, Vec2 at, float w, float h, Paint c, float top = .18f);
void pennant(const Pen& pen, Vec2 at, float h, Paint c);
void tower(const Pen& p, float x, float w, float h, Paint roofed, float cone);
