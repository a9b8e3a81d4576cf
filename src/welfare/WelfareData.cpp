#include "welfare/WelfareData.h"
#include "data/CacheData.h"
#include "welfare/WelfareTables.h"

static int dayOf(const std::string& name) { return toNumber(name); } // accepts "07" as well as "7"

WelfareData::VipCard* WelfareData::RechargeInfo::card(int id) { // null: the player doesn't own it
    auto found = std::ranges::find(cards, id, &VipCard::id);
    return found == cards.end() ? nullptr : &*found;
}

int WelfareData::RechargeInfo::bought(int id) const {
    auto found = logs.find(std::to_string(id));
    return found == logs.end() ? 0 : found->second;
}

int WelfareData::ActManyGoldInfo::claimed(int day) const {
    for (auto& [name, state] : list)
        if (dayOf(name) == day) return state == "1" || state == "2" || state == "3" ? dayOf(state) : 0;
    return 0;
}

bool WelfareData::checkGet(int day) const {
    return std::ranges::any_of(day7Info.list, [&](auto& claimed) { return dayOf(claimed.first) == day; });
}

void WelfareData::initActive(Json data) {
    activeInfo = json2info<ActiveInfo>(data);
    for (auto& task : activeInfo.list)
        task.actInfo = Cache->of<WelfareTables>().ActActiveList[task.id];
    std::erase_if(activeInfo.list, [](auto& task) { return !task.actInfo; });
}

void WelfareData::updateActive(int id) {
    std::erase_if(activeInfo.list, [&](auto& task) { return task.id == id; });
}
