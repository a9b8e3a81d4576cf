// Parts of a scene that carry text. Layout files use them as looks:
//
//   "table", "tableBowl"     at the lower edge, as wide as the window; the bowl is 232 wide, its middle 104 below
//                            the top
//   "beam"                   of wood, at an end of a board or a shelf whose rows pass behind it
//   "band", "bandDark"       fades at both ends; the dark one has no lines and is meant for a name
//   "sides", "sidesTurned"   a heading for blue against red, or red against blue, with a plate between them
//   "speech:7"               a speech balloon; its tail points to where the 7 is on a clock
//   "letter"                 a folded sheet with its seal at the lower right
//   "paperNote"              a sheet that hangs on a board; the hue is that of its pin. "paperNoteGold" shines, as
//                            something can be claimed; "paperNoteGrey" is over
//   "quality:5"              a card for a thing of this quality, from 1; "quality:0" is the back of a card
//   "round", "roundGold"     a round button, and the most important one; "roundOff" for a disabled one
//   "clash"                  crossed swords, between two sides
//
// Table, beam, band and round buttons can have a hue: "band:280". For a heading on cloth, use the look "banner".
#pragma once
#include "engine/paint/paint.h"

const Color* inkOnScenery(std::string_view look);                  // null: the look is not one of these
bool paintScenery(Picture& to, std::string_view look, float unit); // false: the look is not one of these
