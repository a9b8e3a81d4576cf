#include "practice/Events.h"
#include "core/tools/GameDay.h"
#include "data/records/Menus.h"
#include <algorithm>

using namespace practice;

bool Events::isOver(std::string_view command) const {
    // It may be looked at, and what was paid for is delivered: the lamp of the card for life is lit at any time.
    if (command.ends_with(".getinfo") || command.ends_with(".notify") || command == "ActForever.reward") return false;
    bool known = false;
    for (auto& event : calendar_.events) {
        if (!command.starts_with(event.commands + ".")) continue;
        if (calendar_.hours(event, now_).open(now_)) return false;
        known = true;
    }
    return known;
}

void Events::turnDoors(Deed& deed) const {
    for (auto& event : calendar_.events) {
        if (event.door.empty()) continue;
        const bool open = !deed.isFirstDay() && calendar_.hours(event, now_).open(now_);
        const bool was = deed.role.number(event.name) != 0;
        if (open != was) deed.role.set(event.name, open ? event.door.front() : 0);
    }
}

static bool asksOf(const Event& event, std::string_view command) {
    return !event.door.empty() && command.substr(0, command.find('.')) == event.commands;
}

bool Events::entered(std::string_view command) const {
    auto asked = [command](auto& event) { return asksOf(event, command); };
    return command.ends_with(".getinfo") && std::ranges::any_of(calendar_.events, asked);
}

void Events::visit(Deed& deed, std::string_view command) const {
    for (auto& event : calendar_.events)
        if (asksOf(event, command) && deed.role.number(event.name) == event.door.front())
            deed.role.set(event.name, event.door.back()); // other values tell what waits inside
}

void Events::beginAnew(Owned& owned, int64_t since) const {
    for (auto& event : calendar_.events) {
        if (calendar_.hours(event, now_).start <= since) continue;
        owned.lists.erase(event.commands + ".getinfo");
        owned.records.erase(event.record);
        owned.role.erase(event.name);
    }
}

// --- what files say ---

// They show an event in the middle, as pictures do. Whoever lives through it begins with nothing done.
static void undo(JsonValue& data) {
    static constexpr std::string_view done[] = {"num", "state", "done", "bought", "paid", "wish_num", "pro_sign",
        "girls", "items", "buy", "prayers", "opened", "counter_done", "call", "forge"};
    if (auto* rows = data.if_array())
        for (auto& row : *rows)
            undo(row);
    if (!data.is_object()) return;
    for (auto& [name, value] : data.as_object()) {
        if (std::ranges::find(done, std::string_view(name)) == std::end(done))
            undo(value);
        else if (value.is_array())
            value = boost::json::array();
        else
            value = value.is_object() ? JsonValue(JsonObject()) : JsonValue(0);
    }
}

void Events::tell(std::string_view command, JsonValue& data) const {
    constexpr std::string_view calendar = "Calendar.";
    if (command == "Calendar.news") {
        data = "这几天，城里有：\n" + news() + "\n\n对10区的新角色，从第二天起陆续开放。";
    } else if (command.starts_with(calendar)) {
        data = toJson(calendar_.hours(command.substr(calendar.size()), now_));
    }
    if (calendar_.allOpen()) return;
    for (auto& event : calendar_.events) {
        if (!event.record.empty() && command == "Record." + event.record) return undo(data);
        if (command == event.commands + ".getinfo" && Json(data)["list"]) return undo(data.at("list"));
    }
}

void Events::leaveOutOver(std::string_view command, JsonValue& data) const {
    if (command == "ActSplendid.getinfo" && Json(data)["list"].isArray())
        eraseIf(data.at("list").as_array(),
            [&](Json event) { return !calendar_.hours(event["id"].text(), now_).open(now_); });
}

// --- news ---

static std::string lineOf(const Event& event, const Hours& hours) {
    return "\n" + event.title + "，到" + GameDay::text(hours.end);
}

std::string Events::news() const {
    std::string all;
    for (auto& event : calendar_.events)
        if (const Hours hours = calendar_.hours(event, now_); !event.title.empty() && hours.runs(now_))
            all += lineOf(event, hours);
    return all;
}

// A title begins with the name of its door. Events without one are in the street of events.
static bool opensFor(Deed& deed, const Event& event) {
    const menus* door = deed.design.MenusList["ActivityPanel"];
    for (auto& menu : deed.design.MenusList)
        if (!menu.name.empty() && event.title.starts_with(menu.name)) door = &menu;
    return !door || deed.role.number("level") >= door->level;
}

std::string Events::news(Deed& deed, JsonObject& told) const {
    constexpr int64_t old = 7 * GameDay::length; // nobody asks for it any more
    std::string begun, on, over;
    for (auto& event : calendar_.events) {
        const Hours hours = calendar_.hours(event, now_);
        const bool known = in(told, event.name).big() == hours.start;
        if (event.title.empty() || !opensFor(deed, event)) continue;
        if (hours.runs(now_)) {
            (known ? on : begun) += lineOf(event, hours);
            told[event.name] = hours.start;
        } else if (!hours.open(now_) && told.erase(event.name) && known && now_ < double(hours.close + old)) {
            over += "\n" + event.title + "，已经结束";
        }
    }
    return begun.empty() && over.empty() ? "" : begun + on + over;
}
