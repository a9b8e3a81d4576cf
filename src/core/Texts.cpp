#include "core/Texts.h"
#include "engine/Json.h"
#include "engine/Process.h"
#include <charconv>

std::string tr(std::string_view key) {
    std::string text = Process::now().texts(key);
    return text.empty() ? std::string(key) : text;
}

std::string shown(double value) { return Json(JsonValue(value)).text(); }

std::string shown(float value) {
    char s[64];
    return {s, std::to_chars(s, s + sizeof s, value, std::abs(value) < 1e15f ? std::chars_format::fixed : std::chars_format::general).ptr};
}

std::string grouped(std::string_view number) {
    std::string out(number);
    double value = 0;
    auto [end, wrong] = std::from_chars(out.data(), out.data() + out.size(), value);
    if (wrong != std::errc() || end != out.data() + out.size() || !(std::abs(value) < 1e18)) return out; // a text stays as it is
    if (out.find_first_not_of("-0123456789") != out.npos) out = std::to_string(std::llround(value));
    for (size_t i = out.size(), first = out[0] == '-'; i > first + 3;) out.insert(i -= 3, ",");
    return out;
}

static std::string formed(std::string_view format, const std::string& value) { return format == ":N0" ? grouped(value) : value; }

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
