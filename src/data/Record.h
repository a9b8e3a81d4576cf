// The rows of the design tables: one plain struct for each table. Structs and members have the same names as the tables
// and the members of their rows. Members that a row leaves out are 0 or empty. Members without a comment are clear from
// their name, or not used by any screen.
//
// "Reward text" in a comment means the form described in ResInfo.h; "list" means values separated by the given sign.
// toNumber() reads a number from a text. pairsOf() reads a list of pairs; without other types both sides are texts:
//
//   for (auto& [property, value] : pairsOf(row->effect))                          // "atk:120;hp:900"
//   for (auto [quality, most] : pairsOf<int, int>(Cache->setting("hero_upgrade_max")))   // "3:5;4:10"
#pragma once
#include "core/tools/StringUtil.h"
#include "engine/system/Json.h"

using CacheJson = std::map<std::string, std::vector<JsonValue>>; // the rows of all tables, by table name

template <class T> T fieldAs(std::string_view text) {
    if constexpr (std::is_same_v<T, std::string>)
        return std::string(text);
    else
        return toNumber<T>(text);
}

// Reads a single pair, such as "40:hero_1049". Without a ":" the value is 0 or empty; everything after a second ":"
// is ignored.
template <class Key = std::string, class Value = std::string> std::pair<Key, Value> pairOf(std::string_view entry) {
    const size_t sign = std::min(entry.find(':'), entry.size());
    const std::string_view rest = entry.substr(std::min(sign + 1, entry.size()));
    return {fieldAs<Key>(entry.substr(0, sign)), fieldAs<Value>(rest.substr(0, rest.find(':')))};
}

// Reads a list of pairs. Entries without a ":" are left out.
template <class Key = std::string, class Value = std::string>
std::vector<std::pair<Key, Value>> pairsOf(std::string_view list) {
    std::vector<std::pair<Key, Value>> all;
    for (auto& entry : StringUtil::Split(list, ';'))
        if (entry.find(':') != entry.npos) all.push_back(pairOf<Key, Value>(entry));
    return all;
}
