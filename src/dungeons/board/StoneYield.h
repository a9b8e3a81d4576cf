// Reads what a stone yields from a reward text of the table "dungeon", such as "3:iron_ore:10-20".
#pragma once
#include "data/ItemInfo.h"
#include <optional>
#include <string>
#include <string_view>

struct StoneYield {
    explicit StoneYield(std::string_view reward);
    std::optional<ItemInfo> item; // no value if the text is empty
    std::string name;             // in the colour of its quality
    std::string least, most;
};
