// The treasures that raise the lead hero's quality, and how many of their stages are open.
#pragma once
#include "core/models/BaseData.h"
#include <set>

class MagicData : public BaseData {
public:
    Property<JsonValue> list{this, "list"}; // members are named by the treasures that the player has
    Property<int> id{this, "id"};           // the stage to open next; the server tells the last one that is open
    Property<int> oldcpi{this, "oldcpi"}, newcpi{this, "newcpi"}; // combat power before and after the last opening
    std::set<std::string, std::less<>> openList;                  // the names in list

    void init() { // after an answer has filled it
        id = id + 1;
        openList.clear();
        for (auto& [item, value] : Json(list.get()).members())
            openList.emplace(item);
    }
    bool has(std::string_view item) const { return openList.contains(item); }
};
