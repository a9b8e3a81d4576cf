// Parts of windows: sheet, board, banner, tabs and others. A look can name a hue after a colon: "sheet:158".
#pragma once
#include "engine/paint/paint.h"

const Color* inkOnWindow(std::string_view look);                  // null: the look is not one of these
bool paintWindow(Picture& to, std::string_view look, float unit); // false: the look is not one of these
