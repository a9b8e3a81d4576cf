// Rows of the design tables: one plain struct for each table, named like it, with members named like those of the rows.
// What a row leaves out is 0 or empty. Members without a comment say all by their name, or no screen reads them.
//
// "Reward text" is the form of ResInfo.h; "list" means values joined by the sign that follows. A number that stands as
// a text is read by toNumber(), a list of pairs by pairsOf(), which takes both sides as texts if no other type is
// named:
//
//   for (auto& [property, value] : pairsOf(row->effect))                          // "atk:120;hp:900"
//   for (auto [quality, most] : pairsOf<int, int>(Cache->setting("hero_upgrade_max")))   // "3:5;4:10"
#pragma once
#include "core/tools/StringUtil.h"
#include "engine/system/Json.h"

using CacheJson = std::map<std::string, std::vector<JsonValue>>; // the rows of all tables, by the names of the tables

template <class T> T fieldAs(std::string_view text) {
    if constexpr (std::is_same_v<T, std::string>)
        return std::string(text);
    else
        return toNumber<T>(text);
}

// A single pair, "40:hero_1049". Without a ":" there is only a key; from a second one on nothing counts.
template <class Key = std::string, class Value = std::string> std::pair<Key, Value> pairOf(std::string_view entry) {
    const auto fields = StringUtil::Split(entry, ':');
    return {fieldAs<Key>(fields[0]), fieldAs<Value>(fields.size() > 1 ? fields[1] : "")};
}

// All pairs of a list; what is none is left out.
template <class Key = std::string, class Value = std::string>
std::vector<std::pair<Key, Value>> pairsOf(std::string_view list) {
    std::vector<std::pair<Key, Value>> all;
    for (auto& entry : StringUtil::Split(list, ';'))
        if (entry.find(':') != entry.npos) all.push_back(pairOf<Key, Value>(entry));
    return all;
}
