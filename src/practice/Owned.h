// What a role owns now: the reply files say how it begins, and this is what has changed since. Only this is kept for
// the next start (Players.h); a deed must not remember anything else.
#pragma once
#include "practice/Thing.h"
#include "practice/fights/Fights.h"
#include <memory>

namespace practice {

// The server does this by itself when it is due, as if the player had asked for it.
struct Later {
    double at = 0;
    std::string command;
    JsonValue request = JsonObject();
    double rest = 0;        // after once or twice as many seconds it is done again; 0: it is done once
    JsonValue message = {}; // is sent as it stands, and nothing is done; null: there is none
};
BOOST_DESCRIBE_STRUCT(Later, (), (at, command, request, rest, message))

struct Owned {
    double changed = 0; // Unix time of the last deed
    int64_t day = 0;    // the midnight with which the role's day began; 0: it has not been here yet
    int64_t begun = 0;  // Unix time of the first entry
    JsonObject role;
    std::map<std::string, JsonObject> lists;                // changed rows, by command and id; null: gone
    std::map<std::string, JsonObject> records;              // what features remember
    std::vector<Later> later;                               // the next one first
    std::map<int64_t, std::shared_ptr<const Match>> fights; // the last ones, by number

    bool empty() const { return role.empty() && lists.empty() && records.empty() && later.empty() && fights.empty(); }
    int64_t days() const; // of the role that are over; the first may last past midnight

    // Changes an answer of the files to what it is by now.
    void putInto(const std::string& command, JsonValue& data) const;
    void take(Owned changes);
    void await(Later one);
    void goBack(int64_t seconds); // as if all had happened this much earlier; the role grows no older by it

    // The form in a file. A member that an older program didn't write reads as empty; one of another kind, or a date
    // that is none, means that the file is damaged: then nothing is read.
    JsonValue told() const;
    static std::optional<Owned> read(Json all);
};

} // namespace practice
