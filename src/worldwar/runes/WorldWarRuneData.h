// The runes of the world war.
#pragma once
#include "core/models/BaseData.h"
#include <optional>

class WorldWarRuneData : public BaseData {
public:
    std::optional<std::map<int, JsonValue>> runeList; // by id; empty until the server has told it
    std::optional<std::vector<int>> runeTipList;      // those that can be improved; likewise
    void UpdateRuneList(int id, Json rune) { (*runeList)[id] = rune.value(); }
    void DeleteRuneById(int id) { runeList->erase(id); }
};
