// What is said and written in the world war.
#pragma once
#include "core/models/BaseData.h"
#include <deque>

class WorldWarChatData : public BaseData {
public:
    static constexpr size_t most = 100;
    std::deque<JsonValue> lines; // the newest last
    void AddMsg(Json line) {
        lines.push_back(line.value());
        if (lines.size() > most) lines.pop_front();
    }
};
