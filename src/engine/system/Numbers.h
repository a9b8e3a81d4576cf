// Helpers for numbers from outside, which can have any value.
#pragma once
#include "engine/system/Utf.h"
#include <charconv>
#include <cstdint>
#include <limits>

// Sums and products that stop at the largest or smallest number instead of overflowing.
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
inline int asInt(int64_t n) { // limited to the range of int
    constexpr int64_t least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
    return int(n < least ? least : n > most ? most : n);
}

// Reads a text as a number. Spaces around it and a plus sign are allowed. False: it is not a number, like "7x".
template <class T> bool readNumber(std::string_view text, T& to) {
    text = trimmed(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    auto [end, wrong] = std::from_chars(text.data(), text.data() + text.size(), to);
    return wrong == std::errc() && end == text.data() + text.size() && !text.empty();
}

// Cuts off the decimals. A number that is too large becomes the nearest possible one.
inline int64_t wholeOf(double number, int64_t none = 0) {
    return number != number   ? none
           : number >= 0x1p63 ? std::numeric_limits<int64_t>::max()
           : number < -0x1p63 ? std::numeric_limits<int64_t>::min()
                              : int64_t(number);
}

// Reads a text that may not be a number: in that case the result is 0, or the second parameter. Texts from the server,
// from design rows and from settings are read with this function.
//   toNumber("12")  toNumber<int64_t>(row->exp)  toNumber<double>("2.5")  toNumber(id, -1)
template <class T = int> T toNumber(std::string_view text, T none = 0) {
    if constexpr (std::is_same_v<T, int64_t>) {
        if (int64_t whole = 0; readNumber(text, whole)) return whole;
        double real = 0;
        return readNumber(text, real) ? wholeOf(real, none) : none; // "2.9" becomes 2
    } else if constexpr (std::is_integral_v<T>) {
        static_assert(std::is_same_v<T, int>);
        return asInt(toNumber<int64_t>(text, none));
    } else {
        T real = 0;
        return readNumber(text, real) ? real : none;
    }
}

// The first number within a text: 2 of "city2" or "升到 2 级"; 0: there is none.
inline int numberIn(std::string_view text) {
    constexpr std::string_view digits = "0123456789";
    text.remove_prefix(std::min(text.find_first_of(digits), text.size()));
    return toNumber(text.substr(0, text.find_first_not_of(digits)));
}
