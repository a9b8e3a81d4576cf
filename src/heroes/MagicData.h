// The treasures that raise the lead hero's quality, and the number of open stages.
#pragma once
#include "core/models/BaseData.h"
#include <set>

class MagicData : public BaseData {
public:
    Property<JsonValue> list{this, "list"}; // an object whose keys are the treasures that the player has
    Property<int> id{this, "id"}; // the next stage to open; the server sends the last open one, and init() adds 1
    Property<int> oldcpi{this, "oldcpi"}, newcpi{this, "newcpi"}; // combat power before and after the last opening
    Property<int> treasureTip{this, "treasureTip"};               // red dot: there are new treasures
    std::set<std::string, std::less<>> openList;                  // the keys of list

    void init() { // call this after an answer has filled the fields
        id = id + 1;
        openList.clear();
        for (auto& [item, value] : Json(list.get()).members())
            openList.emplace(item);
    }
    bool has(std::string_view item) const { return openList.contains(item); }
};
