// What lies before and on a scene and carries text, so that layout files name it as a look:
//   "table", "tableBowl"       under the thumb, from edge to edge of the screen; the bowl is 232 wide, 104 below its
//   top "band", "bandDark"         fades at both ends; the dark one lies behind a name and has no golden lines "sides",
//   "sidesTurned"     a heading for blue against red, or red against blue, with a plate between them "speech:7" a
//   balloon; its tail points to where the 7 stands on a clock "quality:5"                a card for what has that
//   quality, from 1; "quality:0": its back "round", "roundGold"       a round button
// Table, band and round button take a hue instead of their own: "band:280".
#pragma once
#include "paint.h"

const Color* inkOnScenery(std::string_view look);                  // null: this is none of them
bool paintScenery(Picture& to, std::string_view look, float unit); // false: the same
