#include "events/ActivityData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"

void ActivityData::initWonder(Json data) {
    wonderInfo.wonderList = json2info<std::vector<WonderList>>(data["list"]);
    wonderTipList.clear();
    int most = 0;
    for (auto& event : wonderInfo.wonderList) {
        wonderTipList[event.id] = event.state;
        most = std::max(most, event.state);
    }
    wonderTip.update(most);
}

void ActivityData::updateWonder(std::string_view actId, std::string_view boxId, int num, int max) {
    for (auto& event : wonderInfo.wonderList) {
        if (auto box = std::ranges::find(event.box, boxId, &WonderBox::id);
            event.id == actId && box != event.box.end()) {
            box->num = num;
            box->max = max;
            if (num >= max) {
                wonderTipList[event.id] = 1;
                wonderTip.update(1);
            }
        }
    }
}

void ActivityData::initRankInfo(Json data) {
    actRank = json2info<ActRankInfo>(data);
    for (auto& [id, ranking] : actRank.ranks)
        ranking.id = id;
}

void ActivityData::initMeal(Json data) {
    mealInfo = {{}, data["online"].number(), Data->role->now()};
    for (auto& [id, eaten] : data["list"].members())
        mealInfo.getList.push_back(toNumber(id));
}

int ActivityData::minutesOnline() const { return mealInfo.online + (Data->role->now() - mealInfo.told) / 60; }

void ActivityData::updateTarget(const TargetList& info, int oldId) {
    auto& all = targetInfo.list;
    auto old = std::ranges::find(all, oldId, &TargetList::id);
    if (old == all.end()) return;
    if (info.id)
        *old = info;
    else
        all.erase(old);
}
