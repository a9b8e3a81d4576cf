// What belongs to a role by now. The reply files say how it begins; here stands what has changed since. All of it is
// kept for the next start (Players.h): what a deed remembers elsewhere would be gone then.
#pragma once
#include "practice/fights/Fights.h"
#include <memory>

namespace practice {

// A look at one member of an object that lives elsewhere.
inline Json in(const JsonObject& thing, std::string_view name) {
    auto* value = thing.if_contains(name);
    return value ? Json(*value) : Json();
}

// An item, a hero, a quest, or what a feature remembers: members by name.
struct Thing {
    JsonObject all;
    bool gone = false;

    Json operator[](std::string_view name) const { return in(all, name); }
    int64_t number(std::string_view name) const { return (*this)[name].big(); }
    std::string text(std::string_view name) const { return (*this)[name].text(); }
    boost::json::array list(std::string_view name) const { // to be changed and set again
        Json all = (*this)[name];
        return all.isArray() ? all.value().as_array() : boost::json::array();
    }
    void set(std::string_view name, JsonValue value) { all[name] = std::move(value); }
    void set(const JsonObject& some) { // members
        for (auto& [name, value] : some)
            all[name] = value;
    }
    void add(std::string_view name, int64_t num) { set(name, number(name) + num); }
};
using Things = std::map<std::string, Thing>; // by id; they stay where they are

// A request that nobody sends: the server answers it when it is due.
struct Later {
    double at = 0;
    std::string command;
    JsonValue request = JsonObject();
};
BOOST_DESCRIBE_STRUCT(Later, (), (at, command, request))

struct Owned {
    double changed = 0; // at this hour
    int64_t day = 0;    // that has begun for the role, by its midnight; 0: it has not been here yet
    int64_t begun = 0;  // when it was here for the first time; later when its events began anew
    JsonObject role;
    std::map<std::string, JsonObject> lists;                // by command, then by id; null: gone
    std::map<std::string, JsonObject> records;              // of the features
    std::vector<Later> later;                               // what is due next stands first
    std::map<int64_t, std::shared_ptr<const Match>> fights; // the last ones, by number

    void putInto(const std::string& command, JsonValue& data) const; // an answer as the files tell it
    void take(Owned changes);
    void await(Later one);

    // As it is kept. A member that an older program didn't write reads as empty.
    JsonValue told() const;
    static Owned read(Json all);
};

} // namespace practice
