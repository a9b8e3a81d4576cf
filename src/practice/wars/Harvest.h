// What land yields in an hour in the world war, the player's and that of alliances:
//
//   Harvest harvest;
//   harvest.add(city->center_output);
//   d.data["city_res"] = harvest.text();                    // a reward text, the basic resources first
#pragma once
#include <cstdint>
#include <map>
#include <string>

namespace practice {

struct Harvest {
    std::map<std::string, int64_t> each; // by resource
    void add(std::string_view reward);
    std::string text() const;
};

} // namespace practice
