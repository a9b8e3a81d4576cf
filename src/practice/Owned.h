// What belongs to a role by now. The reply files say how it begins; here stands what has changed since. All of it is
// kept for the next start (Players.h): what a deed remembers elsewhere would be gone then.
#pragma once
#include "practice/Thing.h"
#include "practice/fights/Fights.h"
#include <memory>

namespace practice {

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
