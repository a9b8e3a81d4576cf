// For many players the server only tells a name. These functions derive the looks from it, always the same for one
// name:
//   icon->set("head_" + one(stock, lotOf(name, 333)));
#pragma once
#include <cstdint>
#include <iterator>
#include <string_view>

// Each factor gives another distribution; the chosen one lets the most frequent names differ.
inline unsigned lotOf(std::string_view name, unsigned factor) {
    unsigned lot = 0;
    for (char letter : name)
        lot = lot * factor + uint8_t(letter);
    return lot >> 8;
}
template <class All> auto& one(const All& all, unsigned lot) { return all[lot % std::size(all)]; }
