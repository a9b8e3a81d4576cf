// UTF-8 text by its characters. Lengths count UTF-16 units, as the server does, and no character is ever cut in half.
#pragma once
#include <cstddef>
#include <string>
#include <string_view>

char32_t takeChar(std::string_view& text); // takes the first character off; a broken one reads as U+FFFD
void addChar(std::string& to, char32_t c);
size_t unitsOf(std::string_view text);
std::string cutTo(std::string_view text, size_t units); // as much of its beginning as fits
// The same with "..." behind it, for what passes by. On a page the flow cuts, and a finger reads the rest.
std::string inBrief(std::string_view text, size_t units);
std::string_view trimmed(std::string_view text); // without the blanks around it
