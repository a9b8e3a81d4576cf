// A text that stays in one line, however long the names in it are: then its letters are smaller.
#pragma once
#include "engine/widgets/Widgets.h"
#include <algorithm>

inline void setLine(Label& label, const std::string& text, int size) {
    constexpr int least = 16;
    label.size = size;
    label.set(text);
    const float wide = label.measure().x, room = label.node().size.x;
    if (wide > room && room > 0) label.size = std::max(least, int(float(size) * room / wide));
}
