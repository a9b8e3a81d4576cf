// Rows, letters and speech balloons, and things on them. A look can name a hue after a colon: "stand:158".
#pragma once
#include "engine/paint/paint.h"

Paint inHue(std::string_view look, Paint color); // the same lightness and strength in the hue of the look
const Color* inkOnPaper(std::string_view look);  // null: the look is not one of these
bool paintPaper(Picture& to, std::string_view look, float unit); // false: the look is not one of these
