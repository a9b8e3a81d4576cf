#include "engine/system/Utf.h"
#include <algorithm>

char32_t takeChar(std::string_view& text) {
    auto first = (unsigned char)text[0];
    size_t bytes = first < 0x80 ? 1 : first < 0xc2 ? 0 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : first < 0xf5 ? 4 : 0;
    char32_t c = bytes == 1 ? first : first & (0x7f >> bytes);
    size_t i = 1;
    while (i < bytes && i < text.size() && (text[i] & 0xc0) == 0x80)
        c = c << 6 | (text[i++] & 0x3f);
    text.remove_prefix(i);
    static constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    return bytes == 0 || i < bytes || c < least[bytes] || (c >= 0xd800 && c < 0xe000) || c > 0x10ffff ? 0xfffd : c;
}

void addChar(std::string& to, char32_t c) {
    if (c > 0x10ffff || (c >= 0xd800 && c < 0xe000)) c = 0xfffd;
    if (c < 0x80) return void(to += char(c));
    int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    to += char((0xff00 >> (more + 1) & 0xff) | c >> 6 * more);
    while (more-- > 0)
        to += char(0x80 | (c >> 6 * more & 0x3f));
}

size_t unitsOf(std::string_view text) {
    size_t n = 0;
    while (!text.empty())
        n += takeChar(text) >= 0x10000 ? 2 : 1;
    return n;
}

std::string cutTo(std::string_view text, size_t units) {
    std::string_view rest = text;
    while (!rest.empty()) {
        auto before = rest;
        size_t needed = takeChar(rest) >= 0x10000 ? 2 : 1;
        if (needed > units) return std::string(text.substr(0, text.size() - before.size()));
        units -= needed;
    }
    return std::string(text);
}

std::string inBrief(std::string_view text, size_t units) {
    return unitsOf(text) > units ? cutTo(text, units) + "..." : std::string(text);
}

std::string_view trimmed(std::string_view text) {
    static constexpr std::string_view blanks = " \t\r\n\f\v";
    size_t from = text.find_first_not_of(blanks);
    return from == text.npos ? std::string_view() : text.substr(from, text.find_last_not_of(blanks) - from + 1);
}

bool isBlank(std::string_view text) {
    static constexpr struct {
        char32_t first, last;
    } blanks[] = {{0, ' '}, {0x7f, 0xa0}, {0xad, 0xad}, {0x115f, 0x1160}, {0x180b, 0x180e}, {0x2000, 0x200f},
        {0x2028, 0x202f}, {0x205f, 0x206f}, {0x2800, 0x2800}, {0x3000, 0x3000}, {0x3164, 0x3164}, {0xfe00, 0xfe0f},
        {0xfeff, 0xfeff}, {0xffa0, 0xffa0}, {0xe0000, 0xe0fff}};
    while (!text.empty())
        if (const char32_t c = takeChar(text);
            std::ranges::none_of(blanks, [c](auto& range) { return range.first <= c && c <= range.last; }))
            return false;
    return true;
}
