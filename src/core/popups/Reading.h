// Where texts and buttons are on a page, as places on the canvas. The marquee and the toasts use it to find a place
// where they cover little.
//   for (auto& piece : readingOf(page)) …
#pragma once
#include "engine/tree/Node.h"

struct Reading {
    float left, right, y, half; // half: half of the height
    bool title;
    bool urgent = false; // what somebody says just now, or what the player has just got: nothing may lie on it
};
// but: this node and everything in it is left out.
std::vector<Reading> readingOf(const Node& page, const Node* but = nullptr);

// The same for all other visible pages, from the top down to the first one that takes every tap.
std::vector<Reading> readingBelow(const Node& cover);

// How much of a strip with this middle and size they cover, in square units.
float coveredBy(const std::vector<Reading>& all, Vec2 middle, Vec2 size);
