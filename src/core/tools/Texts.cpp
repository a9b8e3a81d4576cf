#include "core/tools/Texts.h"
#include "engine/Process.h"
#include "engine/system/Json.h"
#include "engine/system/Utf.h"
#include <charconv>
#include <optional>

std::string tr(std::string_view key) {
    std::string text = Process::current().texts(key);
    return text.empty() ? std::string(key) : text;
}

std::string shown(double value) { return Json(JsonValue(value)).text(); }

std::string shown(float value) {
    char s[64];
    return {s, std::to_chars(s, s + sizeof s, value,
                   std::abs(value) < 1e15f ? std::chars_format::fixed : std::chars_format::general)
                   .ptr};
}

std::string grouped(std::string_view number) {
    std::string out(number);
    double value = 0;
    auto [end, wrong] = std::from_chars(out.data(), out.data() + out.size(), value);
    // a text that is not a number stays as it is
    if (wrong != std::errc() || end != out.data() + out.size() || !(std::abs(value) < 1e18)) return out;
    if (out.find_first_not_of("-0123456789") != out.npos) out = std::to_string(std::llround(value));
    for (size_t i = out.size(), first = out[0] == '-'; i > first + 3;)
        out.insert(i -= 3, ",");
    return out;
}

static std::string formed(std::string_view format, const std::string& value) {
    return format == ":N0" ? grouped(value) : value;
}

std::string fill(std::string_view text, const std::vector<std::string>& values) {
    std::string out;
    while (!text.empty()) {
        size_t at = std::min(text.find_first_of("{}"), text.size());
        out += text.substr(0, at);
        text.remove_prefix(at);
        if (text.empty()) break;
        size_t n = values.size(), end = text.find('}');
        auto* number = text.data() + 1;
        auto* after = text[0] == '{' && end != text.npos ? std::from_chars(number, text.data() + end, n).ptr : number;
        if (after != number && n < values.size() && (*after == '}' || *after == ':')) {
            out += formed({after, text.data() + end}, values[n]);
            text.remove_prefix(end + 1);
            continue;
        }
        bool doubled = text.size() > 1 && text[1] == text[0];
        out += text[0];
        text.remove_prefix(doubled ? 2 : 1);
    }
    return out;
}

// --- escapes ---

// Reads a number of at most "most" digits; returns nothing if there are fewer than "least".
static std::optional<char32_t> takeCode(std::string_view& from, int base, size_t least, size_t most) {
    unsigned code = 0;
    auto end = std::from_chars(from.data(), from.data() + std::min(most, from.size()), code, base).ptr;
    size_t digits = size_t(end - from.data());
    if (digits < least) return {};
    from.remove_prefix(digits);
    return code;
}

static std::optional<char32_t> takeEscape(std::string_view& rest) { // rest: the text after the backslash
    static constexpr std::string_view names = "nrtfvabe", codes = "\n\r\t\f\v\a\b\x1b";
    if (rest.empty()) return {};
    char c = rest[0];
    if (c >= '0' && c <= '7') return *takeCode(rest, 8, 1, 3) % 256;
    if ((unsigned char)c >= 0x80) return takeChar(rest);
    rest.remove_prefix(1);
    if (auto at = names.find(c); at != names.npos) return codes[at];
    if (c == 'x') return takeCode(rest, 16, 2, 2);
    if (c == 'c' && !rest.empty() && std::isalpha((unsigned char)rest[0])) {
        char32_t control = rest[0] & 0x1f;
        rest.remove_prefix(1);
        return control;
    }
    if (c == 'u') {
        auto high = takeCode(rest, 16, 4, 4);
        if (!high || *high < 0xd800 || *high >= 0xdc00 || !rest.starts_with("\\u")) return high;
        auto after = rest.substr(2); // the second half of a character beyond U+FFFF
        auto low = takeCode(after, 16, 4, 4);
        if (!low || *low < 0xdc00 || *low >= 0xe000) return high;
        rest = after;
        return 0x10000 + ((*high & 0x3ff) << 10 | (*low & 0x3ff));
    }
    if (std::isalnum((unsigned char)c) || c == '_') return {};
    return c;
}

std::string unescaped(std::string_view text) {
    std::string out;
    for (size_t at; (at = text.find('\\')) != text.npos;) {
        out += text.substr(0, at);
        text.remove_prefix(at + 1);
        auto rest = text;
        if (auto c = takeEscape(rest)) {
            addChar(out, *c);
            text = rest;
        } else {
            out += '\\';
        }
    }
    return out += text;
}
