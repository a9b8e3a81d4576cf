// UTF-8 text, character by character. Lengths are in UTF-16 units, as on the server; characters are never cut in half.
#pragma once
#include <cstddef>
#include <string>
#include <string_view>

char32_t takeChar(std::string_view& text); // removes and returns the first character; U+FFFD if it is invalid
void addChar(std::string& to, char32_t c);
size_t unitsOf(std::string_view text);
std::string cutTo(std::string_view text, size_t units); // the longest beginning with at most this length
// The same, followed by "..." if it was cut. For short messages only: labels shorten long texts by themselves.
std::string inBrief(std::string_view text, size_t units);
std::string_view trimmed(std::string_view text); // without spaces at both ends
bool isBlank(std::string_view text);             // nothing of it can be seen, as of spaces and controls of any kind
