#include "practice/servers/ReplyFiles.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/servers/Bytes.h"

namespace json = boost::json;
using namespace practice;

static constexpr const char* folder = "replies";

void ReplyFiles::check(Json object, std::initializer_list<std::string_view> members, const std::string& name) const {
    for (auto& [key, value] : object.members())
        if (std::ranges::find(members, std::string_view(key)) == members.end())
            log_.error(name + ": nothing is called \"" + std::string(key) + "\" here");
}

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

std::vector<Push> ReplyFiles::pushes(const JsonValue& list, const std::string& name, const Words& words) const {
    std::vector<Push> out;
    auto add = [&](Json one) {
        check(one, {"after", "command", "data", "change"}, name);
        Push p{one["after"].real(), one["command"].text(), {}};
        for (auto* member : {"data", "change"})
            if (auto filled = one.has(member) ? words.fill(one[member].value()) : std::nullopt)
                p.message[member] = std::move(*filled);
        if (p.command.find('.') == p.command.npos) return log_.error(name + ": a message without \"command\"");
        out.push_back(std::move(p));
    };
    if (list.is_object()) add(list);
    for (Json one : Json(list))
        add(one);
    return out;
}

std::vector<Push> ReplyFiles::pushes(const std::string& text, const std::string& name, const Words& words) const {
    return pushes(parseCommented(text, name, log_), name, words);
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

std::optional<Reply> ReplyFiles::read(const std::string& name, const Words& words) const {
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
    check(answer, {"when", "data", "change", "error", "push"}, name);
    Reply out;
    for (auto* member : {"data", "change", "error"})
        if (auto filled = answer.has(member) ? words.fill(answer[member].value()) : std::nullopt)
            out.message[member] = std::move(*filled);
    out.pushes = pushes(answer["push"].value(), name, words);
    return out;
}

bool ReplyFiles::tell(const std::string& command, std::string_view member, std::string_view text) const {
    for (auto& name : namesOf(command)) {
        const Contents all = contentsOf(name);
        for (Json answer : Json(*all))
            if (answer["data"][member].text() == text) return true;
    }
    return false;
}

// Objects and lists grow together, at any depth.
void ReplyFiles::join(JsonValue& all, const JsonValue& part, const std::string& name, const std::string& file) const {
    if (all.is_array() && part.is_array()) {
        for (auto& one : part.as_array())
            all.as_array().push_back(one);
    } else if (all.is_object() && part.is_object()) {
        for (auto& [key, value] : part.as_object())
            if (auto [at, fresh] = all.as_object().emplace(key, value); !fresh)
                join(at->value(), value, "\"" + std::string(key) + "\" of " + name, file);
    } else {
        log_.error(file + ": " + name + " is also in another file");
    }
}

void ReplyFiles::join(Reply& all, Reply part, const std::string& file) const {
    for (auto& [member, value] : part.message)
        if (auto [at, fresh] = all.message.emplace(member, value); !fresh)
            join(at->value(), value, "\"" + std::string(member) + "\"", file);
    std::ranges::move(part.pushes, std::back_inserter(all.pushes));
}

std::optional<Reply> ReplyFiles::find(const std::string& command, Words words, int depth) const {
    std::optional<Reply> all;
    std::string name;
    words.unknown = [&](const std::string& word) { log_.error(name + ": " + word + " means nothing"); };
    words.reply = [&](const std::string& other) -> std::optional<JsonValue> {
        auto reply = depth < 5 ? find(other, words, depth + 1) : std::nullopt;
        if (!reply) log_.warning("no file " + other + ".json, wanted by " + name);
        if (!reply || !reply->message.contains("data")) return {};
        return std::move(reply->message["data"]);
    };
    for (auto& file : namesOf(command)) {
        name = file;
        auto part = read(file, words);
        if (!part) continue;
        if (all)
            join(*all, std::move(*part), file);
        else
            all = std::move(part);
    }
    if (!words.since) return all;
    JsonValue data;
    if (all && all->message.contains("data")) data = std::move(all->message["data"]);
    words.since(command, data);
    if (!data.is_null()) (all ? *all : all.emplace()).message["data"] = std::move(data);
    return all;
}
