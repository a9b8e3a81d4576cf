#include "adventure/AdventureData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/Record.h"
#include "data/records/Menus.h"
#include "heroes/HeroData.h"
#include <algorithm>

AdventureData::AdventureData() = default;
AdventureData::~AdventureData() = default;

void AdventureData::init() {
    if (!current->id) return;
    id = current->id;
    nowMain = Cache->mainList[id];
}

int AdventureData::getCrossCount() const {
    return 1 + int(std::ranges::count_if(std::array{"1", "2", "3"},
                   [&](auto* event) { return current->events.contains(event); }));
}

bool AdventureData::hasJoined() const {
    return nowMain && !nowMain->hero_show.empty() && Data->hero->findHero(toNumber(nowMain->hero_show));
}

// --- progress in a site ---

static AdventureData::Event eventOf(const std::string& text) { // text: event and seconds, "12:600"
    auto [id, seconds] = pairOf<int, int>(text);
    return {id, std::max(0, seconds)};
}

int64_t AdventureData::Way::until(int event) const {
    int64_t all = 0;
    for (int i = 0; i < std::clamp(event, 0, 3); ++i)
        all += events[size_t(i)].seconds;
    return all;
}

AdventureData::Way AdventureData::way() const {
    Way way;
    way.next = getCrossCount();
    if (!current->id || !nowMain) return way;
    way.events = {eventOf(nowMain->event_1), eventOf(nowMain->event_2), eventOf(nowMain->event_3)};
    way.gone = std::max<int64_t>(0, int64_t(current->point) + Data->role->now() - current->startTime);
    while (way.passed < 3 && way.gone > way.until(way.passed + 1))
        ++way.passed;
    int ahead = std::min(way.passed + 1, 3); // the event at which the bar ends
    int64_t from = way.until(ahead - 1), seconds = way.events[size_t(ahead - 1)].seconds;
    way.left = from + seconds - way.gone;
    way.part = seconds > 0 ? std::min(1.f, float(way.gone - from) / float(seconds)) : 1;
    return way;
}

// --- areas ---

std::vector<const ::main*> AdventureData::getMapList(int areaId) {
    std::vector<const ::main*> sites;
    for (auto& site : Cache->mainList)
        if (site.area_id == areaId) sites.push_back(&site);
    std::ranges::sort(sites, {}, &::main::id);
    return sites;
}

const ::main* AdventureData::getAreaInfo(int areaId) {
    auto sites = getMapList(areaId);
    return sites.empty() ? nullptr : sites.front();
}
