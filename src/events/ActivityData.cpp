#include "events/ActivityData.h"

void ActivityData::initWonder(Json data) {
    wonderInfo.wonderList = data["list"] ? json2info<std::vector<WonderList>>(data["list"]) : std::vector<WonderList>();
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
