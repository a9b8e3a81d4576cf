// An item, a hero, a quest, or what a feature remembers: members by name. Objects and lists in it are changed where
// they are:
//
//   thing.part("bought")[id] = num + 1;
//   thing.rows("log").push_back(line);
//   if (JsonObject* offer = thing.row("shop", id)) add(*offer, "num", 1);
//
// Adding a member to an object may move the others, so take the reference after that.
#pragma once
#include "engine/system/Json.h"
#include <algorithm>

namespace practice {

// A look at one member of an object that lives elsewhere.
inline Json in(const JsonObject& thing, std::string_view name) {
    auto* value = thing.if_contains(name);
    return value ? Json(*value) : Json();
}

// An element of a list; after the last one the first comes again. Nothing, if the list is empty.
inline Json inTurn(Json list, size_t number) { return list.empty() ? Json() : list[number % list.size()]; }

inline bool contains(Json list, std::string_view one) {
    for (Json other : list)
        if (other.text() == one) return true;
    return false;
}
inline bool contains(Json list, int64_t one) { return contains(list, std::to_string(one)); }

// One member, to be changed. If there is no such object or list, an empty one is made.
inline JsonObject& part(JsonObject& thing, std::string_view name) {
    JsonValue& value = thing[name];
    return value.is_object() ? value.as_object() : value.emplace_object();
}
inline boost::json::array& rows(JsonObject& thing, std::string_view name) {
    JsonValue& value = thing[name];
    return value.is_array() ? value.as_array() : value.emplace_array();
}
inline void add(JsonObject& thing, std::string_view name, int64_t num) { thing[name] = in(thing, name).big() + num; }

// Puts the newest row first and drops the oldest beyond "most".
inline void addFirst(boost::json::array& rows, JsonValue row, size_t most) {
    rows.insert(rows.begin(), std::move(row));
    if (rows.size() > most) rows.resize(most);
}
// Drops the oldest rows until a new one has room among "most", but none that is still needed.
template <class Needed> void makeRoom(boost::json::array& rows, size_t most, Needed needed) {
    for (size_t i = rows.size(); rows.size() >= most && i-- > 0;)
        if (!needed(rows[i].as_object())) rows.erase(rows.begin() + long(i));
}
// Returns how many there were.
template <class Which> size_t eraseIf(boost::json::array& rows, Which which) {
    const auto left = std::remove_if(rows.begin(), rows.end(), which);
    const auto gone = size_t(rows.end() - left);
    rows.erase(left, rows.end());
    return gone;
}

struct Thing {
    JsonObject all;
    bool gone = false;

    Json operator[](std::string_view name) const { return in(all, name); }
    int64_t number(std::string_view name) const { return (*this)[name].big(); }
    std::string text(std::string_view name) const { return (*this)[name].text(); }
    boost::json::array list(std::string_view name) const { // a copy
        const Json list = (*this)[name];
        return list.isArray() ? list.value().as_array() : boost::json::array();
    }
    JsonObject& part(std::string_view name) { return practice::part(all, name); }
    boost::json::array& rows(std::string_view name) { return practice::rows(all, name); }
    JsonObject* row(std::string_view list, int64_t id, const char* key = "id") { // null: there is none
        if ((*this)[list].isArray())
            for (auto& one : rows(list))
                if (Json(one)[key].big() == id) return &one.as_object();
        return nullptr;
    }
    void set(std::string_view name, JsonValue value) { all[name] = std::move(value); }
    void set(const JsonObject& some) { // members
        for (auto& [name, value] : some)
            all[name] = value;
    }
    void add(std::string_view name, int64_t num) { practice::add(all, name, num); }
};
using Things = std::map<std::string, Thing>; // by id; they stay where they are

} // namespace practice
