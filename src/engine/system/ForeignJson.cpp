#include "engine/system/ForeignJson.h"
#include "engine/system/Utf.h"
#include <charconv>

static unsigned unitAt(std::string_view text) { // the code unit of an escape like \ud83d; 0: there is none
    unsigned unit = 0;
    if (text.size() < 6 || !text.starts_with("\\u")) return 0;
    return std::from_chars(&text[2], &text[2] + 4, unit, 16).ptr == &text[2] + 4 ? unit : 0;
}

static std::string mended(std::string_view text) {
    std::string out;
    while (!text.empty()) {
        if (text[0] != '\\') {
            addChar(out, takeChar(text));
            continue;
        }
        unsigned unit = unitAt(text);
        bool half = unit >> 11 == 0xD800 >> 11;
        bool pair = unit >> 10 == 0xD800 >> 10 && unitAt(text.substr(6)) >> 10 == 0xDC00 >> 10;
        std::string_view escape = text.substr(0, pair ? 12 : unit ? 6 : 2);
        out += half && !pair ? "\\ufffd" : escape;
        text.remove_prefix(escape.size());
    }
    return out;
}

JsonValue parseForeign(std::string_view text, boost::system::error_code& e, size_t deepest) {
    boost::json::parse_options options;
    options.max_depth = deepest;
    JsonValue v = boost::json::parse(text, e, {}, options);
    if (e) v = boost::json::parse(mended(text), e, {}, options);
    return v;
}
