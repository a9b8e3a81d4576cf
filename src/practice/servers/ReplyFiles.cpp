#include "practice/servers/ReplyFiles.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/servers/Bytes.h"

namespace json = boost::json;
using namespace practice;

static constexpr const char* folder = "replies";

// A list in "when" names several values that fit.
static bool fits(Json when, const Words& words) {
    for (auto& [key, wanted] : when.members()) {
        const std::string is = Json(words.meaning(key).value_or(JsonValue())).text();
        auto isThis = [&](const JsonValue& one) {
            if (auto* word = one.if_string(); !word || !word->starts_with('$')) return Json(one).text() == is;
            const JsonValue value = words.fill(one).value_or(one); // "$my.uid"
            return Json(value).text() == is;
        };
        if (auto* list = wanted.if_array(); list ? std::ranges::none_of(*list, isThis) : !isThis(wanted)) return false;
    }
    return true;
}

std::vector<std::string> ReplyFiles::namesOf(
    const std::string& command) const { // only files that exist: a request makes no names
    std::vector<std::string> now, names, &all = held_ ? held_->names : now;
    if (all.empty()) all = files_.assets(folder);
    std::ranges::copy_if(all, std::back_inserter(names),
        [start = command + "."](auto& name) { return name.starts_with(start) && name.ends_with(".json"); });
    return names;
}

ReplyFiles::Contents ReplyFiles::contentsOf(const std::string& name) const {
    if (held_)
        if (auto known = held_->contents.find(name); known != held_->contents.end()) return known->second;
    auto text = files_.asset(std::string(folder) + "/" + name).value_or("");
    auto contents = std::make_shared<const JsonValue>(parseCommented(text, name, log_));
    if (held_) held_->contents[name] = contents;
    return contents;
}

std::optional<JsonValue> ReplyFiles::read(const std::string& name, const Words& words) const {
    const Contents all = contentsOf(name);
    Json answer = *all;
    if (answer.isArray()) {
        Words quiet = words;
        quiet.unknown = {};
        size_t i = 0;
        while (i < answer.size() && !fits(answer[i]["when"], quiet))
            ++i;
        answer = answer[i];
    }
    if (!answer.isObject()) return {};
    for (auto& [member, value] : answer.members())
        if (member != "when" && member != "data")
            log_.error(name + ": nothing is called \"" + std::string(member) + "\" here");
    return words.fill(answer["data"].value()).value_or(JsonValue());
}

bool ReplyFiles::tell(const std::string& command, std::string_view member, std::string_view text) const {
    for (auto& name : namesOf(command)) {
        const Contents all = contentsOf(name);
        for (Json answer : Json(*all))
            if (answer["data"][member].text() == text) return true;
    }
    return false;
}

void ReplyFiles::join(JsonValue& all, const JsonValue& part, const std::string& file, const std::string& name) const {
    if (part.is_null()) return;
    if (all.is_null()) {
        all = part;
    } else if (all.is_array() && part.is_array()) {
        for (auto& one : part.as_array())
            all.as_array().push_back(one);
    } else if (all.is_object() && part.is_object()) {
        for (auto& [key, value] : part.as_object())
            if (auto [at, fresh] = all.as_object().emplace(key, value); !fresh)
                join(at->value(), value, file, "\"" + std::string(key) + "\" of " + name);
    } else {
        log_.error(file + ": " + name + " is also in another file");
    }
}

std::optional<JsonValue> ReplyFiles::find(const std::string& command, Words words, int depth) const {
    std::optional<JsonValue> all;
    std::string name;
    words.unknown = [&](const std::string& word) { log_.error(name + ": " + word + " means nothing"); };
    words.reply = [&](const std::string& other) -> std::optional<JsonValue> {
        auto data = depth < 5 ? find(other, words, depth + 1) : std::nullopt;
        if (!data) log_.error("no file " + other + ".json, wanted by " + name);
        if (data && data->is_null()) return {};
        return data;
    };
    for (auto& file : namesOf(command)) {
        name = file;
        if (auto part = read(file, words)) join(all ? *all : all.emplace(), *part, file);
    }
    if (!words.since) return all;
    JsonValue data = all ? std::move(*all) : JsonValue();
    words.since(command, data);
    if (all || !data.is_null()) all = std::move(data);
    return all;
}
