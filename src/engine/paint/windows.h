// What makes a window: sheet, board, banner, tabs and what else lies around the rows. Behind a colon a look can name a
// hue: "sheet:158".
#pragma once
#include "engine/paint/paint.h"

const Color* inkOnWindow(std::string_view look);                  // null: this is no part of a window
bool paintWindow(Picture& to, std::string_view look, float unit); // false: the same
