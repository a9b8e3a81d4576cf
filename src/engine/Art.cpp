#include "engine/Art.h"
#include "engine/Log.h"
#include <boost/json.hpp>

namespace json = boost::json;

static json::object parse(std::string_view text, std::string_view file, Log& log) {
    boost::system::error_code ec;
    auto v = json::parse(text, ec);
    if (v.is_object()) return v.as_object();
    log.error(std::string(file) + ": " + (ec ? ec.message() : "no JSON object"));
    return {};
}

static std::string text(const json::value& v, const char* key) {
    auto* o = v.if_object();
    auto* t = o ? o->if_contains(key) : nullptr;
    return t && t->is_string() ? std::string(t->as_string()) : "";
}

static float number(const json::value& v, const char* key, float none) {
    auto* o = v.if_object();
    auto* n = o ? o->if_contains(key) : nullptr;
    return n && n->is_number() ? n->to_number<float>() : none;
}

void Art::readSprites(std::string_view all, std::string_view file, Log& log) {
    for (auto& [name, v] : parse(all, file, log)) sprites_[name] = {text(v, "mark"), text(v, "kind"), int(number(v, "hue", -1))};
}

void Art::readFigures(std::string_view all, std::string_view file, Log& log) {
    for (auto& [word, v] : parse(all, file, log))
        words_[word] = {
            text(v, "kind"), int(number(v, "weapon", 0)), int(number(v, "sex", -1)), number(v, "size", 1), unsigned(number(v, "seed", 0))};
}

const std::pair<const std::string, Art::Stand>* Art::standOf(std::string_view name) const {
    for (auto s = sprites_.upper_bound(name); s != sprites_.begin();) { // longer beginnings stand behind shorter ones
        --s;
        if (name.starts_with(s->first)) return &*s;
        if (s->first[0] != name[0]) break;
    }
    return nullptr;
}

bool Art::wide(std::string_view sprite) const {
    auto* s = standOf(sprite);
    return s && s->second.kind == "scene";
}
