// Reads the number that a text is, with blanks around it and a plus sign allowed. False: it is none.
#pragma once
#include "engine/system/Utf.h"
#include <charconv>

template <class T> bool readNumber(std::string_view text, T& to) {
    text = trimmed(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    auto [end, wrong] = std::from_chars(text.data(), text.data() + text.size(), to);
    return wrong == std::errc() && end == text.data() + text.size() && !text.empty();
}
