// The words that a reply file may use in the place of a value: "$now+2h", "$id" of the request, "$my.level" of the
// player, "$Quest.getinfo" for what another command answers, "$Quest.getinfo.list" for a part of it. The README beside
// the replies tells them all.
#pragma once
#include "engine/system/Json.h"
#include <optional>

namespace practice {

struct Words {
    JsonObject known;                                                       // by name
    std::function<const JsonObject&()> my = {};                             // the player, for "my.level"
    std::function<std::optional<JsonValue>(const std::string&)> reply = {}; // answers of other commands
    std::function<void(const std::string& word)> unknown = {};              // hears of words that mean nothing
    int64_t now = 0;                                                        // Unix time
    int64_t begun = 0; // whole days are counted from then, so that a date stays the same; 0: from now
    // Puts in what has changed since the file was written.
    std::function<void(const std::string& command, JsonValue& data)> since = {};

    std::optional<JsonValue> meaning(std::string_view word) const; // without the "$"
    std::optional<JsonValue> fill(const JsonValue& text) const;    // leaves out what means nothing
};

} // namespace practice
