// The server often tells no more of somebody than a name. It stays in its line, however long it is, and the same one
// always gets the same looks:
//   setLine(*nameTxt, plain(name), 20);                          // smaller letters where that is needed
//   icon->set("head_" + one(stock, lotOf(name, 333)));
#pragma once
#include "engine/widgets/Widgets.h"
#include <algorithm>

inline void setLine(Label& label, const std::string& text, int size) {
    constexpr int least = 18;
    label.size = size;
    label.set(text);
    const float wide = label.measure().x, room = label.node().size.x;
    if (wide > room && room > 0) label.size = std::max(least, int(float(size) * room / wide));
}

// Each factor deals them out in another way: one is chosen by which those who are met most often differ.
inline unsigned lotOf(std::string_view name, unsigned factor) {
    unsigned lot = 0;
    for (char letter : name)
        lot = lot * factor + uint8_t(letter);
    return lot >> 8;
}
template <class All> auto& one(const All& all, unsigned lot) { return all[lot % std::size(all)]; }
