// What a player reads or presses on a page at this moment, as places on the canvas. Whoever lays something over it for a
// while looks here for room: the marquee and the toasts.
//   for (auto& piece : readingOf(page)) …
#pragma once
#include "engine/tree/Node.h"

struct Reading {
    float left, right, y, half; // half its height
    bool title;
};
// but: left out, with all that stands in it
std::vector<Reading> readingOf(const Node& page, const Node* but = nullptr);

// The same of all pages but this one: the words of whoever speaks, and the texts and buttons of a window. All that lies
// behind something which takes every tap is not being read.
std::vector<Reading> readingBelow(const Node& cover);

// How much of such a strip they cover, in square units.
float coveredBy(const std::vector<Reading>& all, Vec2 middle, Vec2 size);
