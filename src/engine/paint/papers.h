// Rows, letters and balloons, and what stands on them. Behind a colon a look can name a hue: "stand:158".
#pragma once
#include "engine/paint/paint.h"

Paint inHue(std::string_view look, Paint color); // as light and as strong, in the hue that the look names
const Color* inkOnPaper(std::string_view look);  // null: this is no paper
bool paintPaper(Picture& to, std::string_view look, float unit); // false: the same
