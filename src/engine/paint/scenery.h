// What lies before and on a scene and carries text. Layout files name it as a look:
//
//   "table", "tableBowl"     under the thumb, from edge to edge; the bowl is 232 wide, its middle 104 below the top
//   "band", "bandDark"       fades at both ends; the dark one has no lines and lies behind a name
//   "sides", "sidesTurned"   a heading for blue against red, or red against blue, with a plate between them
//   "speech:7"               a balloon whose tail points to where the 7 stands on a clock
//   "letter"                 a sheet that was folded, with its seal at the lower right
//   "quality:5"              a card for what has that quality, from 1; "quality:0" is its back
//   "round", "roundGold"     a round button, and the one that matters most; "roundOff" while it can't be pressed
//   "clash"                  crossed swords, where two sides meet
//
// Table, band and round button take a hue: "band:280". A heading of cloth is the "banner" of all windows.
#pragma once
#include "engine/paint/paint.h"

const Color* inkOnScenery(std::string_view look);                  // null: this is none of them
bool paintScenery(Picture& to, std::string_view look, float unit); // false: the same
