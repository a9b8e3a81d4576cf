#include "adventure/AdventureData.h"
#include "data/CacheData.h"
#include <algorithm>
#include <array>

void AdventureData::changeCurrent(const JsonValue& site) {
    current = site;
    currentInfo = json2info<Current>(site);
    id = currentInfo->id;
    nowMain = Cache->mainList[id];
}

int AdventureData::getCrossCount() const {
    if (!currentInfo) return 1;
    return 1 + int(std::ranges::count_if(std::array{"1", "2", "3"},
                   [&](auto* event) { return currentInfo->events.contains(event); }));
}
