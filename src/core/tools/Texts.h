// The texts of the language file, by key: tr("KnightPanel.title"), tr("KnightPanel.levelTxt", level).
#pragma once
#include <concepts>
#include <string>
#include <string_view>
#include <vector>

std::string tr(std::string_view key); // the key itself if there is no text for it

// Fills in {0}, {1} … in one pass, so placeholders inside the values stay as they are. {0:N0} separates the thousands
// of a number; {{ and }} stand for single braces.
std::string fill(std::string_view text, const std::vector<std::string>& values);

// Replaces the escapes of the language file: \n, \t, \\, \u00e9 … Unknown sequences stay as they are.
std::string unescaped(std::string_view text);

std::string grouped(std::string_view number); // 1234567 -> 1,234,567, without decimals

inline std::string shown(std::string s) { return s; }
std::string shown(double value); // the shortest decimal text
std::string shown(float value);
template <std::integral T> std::string shown(T value) { return std::to_string(value); }

template <class... A>
    requires(sizeof...(A) > 0)
std::string tr(std::string_view key, const A&... values) {
    return fill(unescaped(tr(key)), {shown(values)...});
}
