// How often the player has bought each item of the shop.
#pragma once
#include "core/models/BaseData.h"

class MallData : public BaseData {
public:
    Property<JsonValue> logs{this, "logs"}; // by item id
    std::map<int, int> msgList;             // the same, as numbers
    void init() {
        msgList.clear();
        for (auto& [id, count] : Json(logs.get()).members())
            addBuyCount(toNumber(id), Json(count).number());
    }
    int getBuyCount(int id) const {
        auto found = msgList.find(id);
        return found == msgList.end() ? 0 : found->second;
    }
    void addBuyCount(int id, int count) { msgList[id] = count; } // count: the new total
};
