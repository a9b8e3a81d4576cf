// Numbers from outside, which can be anything.
#pragma once
#include "engine/system/Utf.h"
#include <charconv>
#include <cstdint>
#include <limits>

// Sums and products that end at the largest number instead of turning over.
inline int64_t sumOf(int64_t a, int64_t b) {
    int64_t out;
    constexpr auto least = std::numeric_limits<int64_t>::min(), most = std::numeric_limits<int64_t>::max();
    return __builtin_add_overflow(a, b, &out) ? (b < 0 ? least : most) : out;
}
inline int64_t productOf(int64_t a, int64_t b) {
    int64_t out;
    constexpr auto least = std::numeric_limits<int64_t>::min(), most = std::numeric_limits<int64_t>::max();
    return __builtin_mul_overflow(a, b, &out) ? ((a < 0) != (b < 0) ? least : most) : out;
}
inline int asInt(int64_t n) { // the nearest one
    constexpr int64_t least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
    return int(n < least ? least : n > most ? most : n);
}

// Reads the number that a text is, with blanks around it and a plus sign allowed. False: it is none.

template <class T> bool readNumber(std::string_view text, T& to) {
    text = trimmed(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    auto [end, wrong] = std::from_chars(text.data(), text.data() + text.size(), to);
    return wrong == std::errc() && end == text.data() + text.size() && !text.empty();
}
