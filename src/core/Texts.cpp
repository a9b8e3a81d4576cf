#include "core/Texts.h"
#include "engine/Json.h"
#include "engine/Process.h"

std::string tr(std::string_view key) {
    std::string text = Process::now().texts(key);
    return text.empty() ? std::string(key) : text;
}

std::string shown(double value) { return Json(JsonValue(value)).text(); }

std::string fill(std::string_view text, const std::vector<std::string>& values) {
    std::string out;
    for (size_t i = 0; i < text.size();) {
        size_t n = 0, end = i + 1;
        while (text[i] == '{' && end < text.size() && std::isdigit((unsigned char)text[end]) && n < 100) n = n * 10 + size_t(text[end++] - '0');
        bool whole = end > i + 1 && end < text.size() && text[end] == '}' && n < values.size();
        out += whole ? values[n] : std::string(1, text[i]);
        i = whole ? end + 1 : i + 1;
    }
    return out;
}
