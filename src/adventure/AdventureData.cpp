#include "adventure/AdventureData.h"
#include "data/CacheData.h"

void AdventureData::changeCurrent(const JsonValue& site) {
    current = site;
    currentInfo = json2info<Current>(site);
    id = currentInfo->id;
    nowMain = Cache->mainList[id];
}
