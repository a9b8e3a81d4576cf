#include "practice/Owned.h"

using namespace practice;

void Owned::putInto(const std::string& command, JsonValue& data) const {
    auto record = command.starts_with("Record.") ? records.find(command.substr(7)) : records.end();
    if (record != records.end()) data = record->second;
    auto changed = lists.find(command);
    if (changed == lists.end()) return;
    if (!data.is_object()) data = JsonObject();
    auto& list = data.as_object()["list"];
    if (!list.is_object()) list = JsonObject();
    for (auto& [id, thing] : changed->second)
        if (thing.is_null())
            list.as_object().erase(id);
        else
            list.as_object()[id] = thing;
}
