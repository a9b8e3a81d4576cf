#include "dungeons/CollectData.h"
#include "core/tools/ToolKit.h"
#include <algorithm>

void CollectData::init() {
    collectList.clear();
    for (auto& [name, places] : Json(list.get()).members()) {
        int id = ToolKit::str2Int(name);
        collectList[id] = {id, json2info<std::map<std::string, std::string>>(places)};
    }
}

bool CollectData::checkHas(int id, std::string_view sysId) const {
    auto found = collectList.find(id);
    return found != collectList.end() &&
           std::ranges::any_of(found->second.list, [&](auto& place) { return place.second == sysId; });
}
