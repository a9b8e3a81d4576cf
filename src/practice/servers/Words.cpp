#include "practice/servers/Words.h"
#include "core/tools/GameDay.h"
#include <charconv>

using practice::Words;

static bool isName(std::string_view s) {
    for (char c : s)
        if (!std::isalnum((unsigned char)c) && c != '.' && c != '_') return false;
    return !s.empty() && std::isalpha((unsigned char)s[0]);
}

// "+2h" in seconds, "-50" as it is.
static std::optional<int64_t> amount(std::string_view s) {
    if (s.empty()) return 0;
    if (s[0] == '+') s.remove_prefix(1);
    int64_t n = 0;
    auto [end, ec] = std::from_chars(s.data(), s.data() + s.size(), n);
    std::string_view unit(end, size_t(s.data() + s.size() - end));
    if (ec != std::errc()) return {};
    if (unit.empty()) return n;
    if (unit == "m") return n * 60;
    if (unit == "h") return n * 3600;
    if (unit == "d") return n * GameDay::length;
    return {};
}

static Json find(const JsonObject& in, std::string_view name) {
    auto dot = name.find('.');
    Json top = in.if_contains(name.substr(0, dot)) ? Json(in.at(name.substr(0, dot))) : Json();
    return dot == name.npos ? top : find(top.members(), name.substr(dot + 1));
}

std::optional<JsonValue> Words::meaning(std::string_view word) const {
    auto sign = std::min(word.find_first_of("+-"), word.size());
    std::string name(word.substr(0, sign));
    auto more = amount(word.substr(sign));
    if (!isName(name) || !more) return JsonValue("$" + std::string(word)); // a text like any other
    const int64_t from = begun && word.ends_with('d') ? begun : now;
    if (name == "now") return from + *more;
    if (name == "today") return GameDay::begin(from) + *more;
    auto dot = name.find('.');
    std::optional<JsonValue> answer;
    if (reply && std::isupper((unsigned char)name[0]) && dot != name.npos) {
        dot = name.find('.', dot + 1);
        answer = reply(name.substr(0, dot));
        if (dot == name.npos || !answer) return answer;
    }
    Json value = answer                          ? find(Json(*answer).members(), name.substr(dot + 1))
                 : my && name.starts_with("my.") ? find(my(), name.substr(dot + 1))
                                                 : find(known, name);
    if (sign < word.size()) return value.big() + *more;
    if (!value && unknown) unknown("$" + name);
    return value ? std::optional(value.value()) : std::nullopt;
}

std::optional<JsonValue> Words::fill(const JsonValue& text) const {
    if (auto* s = text.if_string(); s && s->starts_with('$')) return meaning(std::string_view(*s).substr(1));
    if (auto* list = text.if_array()) {
        boost::json::array out;
        for (auto& e : *list)
            if (auto filled = fill(e)) out.push_back(std::move(*filled));
        return out;
    }
    if (auto* object = text.if_object()) {
        JsonObject out;
        for (auto& [key, value] : *object) {
            auto name = key.starts_with('$') ? meaning(std::string_view(key).substr(1)) : JsonValue(key);
            auto filled = fill(value);
            if (name && filled) out[Json(*name).text()] = std::move(*filled);
        }
        return out;
    }
    return text;
}
