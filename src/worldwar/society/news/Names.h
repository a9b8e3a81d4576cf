// The server often tells no more of somebody than a name. The same one always gets the same looks:
//   icon->set("head_" + one(stock, lotOf(name, 333)));
#pragma once
#include <cstdint>
#include <iterator>
#include <string_view>

// Each factor deals them out in another way: one is chosen by which those who are met most often differ.
inline unsigned lotOf(std::string_view name, unsigned factor) {
    unsigned lot = 0;
    for (char letter : name)
        lot = lot * factor + uint8_t(letter);
    return lot >> 8;
}
template <class All> auto& one(const All& all, unsigned lot) { return all[lot % std::size(all)]; }
