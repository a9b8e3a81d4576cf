#include "items/MergyData.h"
#include "engine/Process.h"

void MergyData::init() {
    int place = 0;
    changeList.clear();
    for (auto& [name, offer] : Json(item.get()).members()) {
        auto made = json2info<MergyItem>(offer);
        made.item_info.initItem();
        made.id = ++place;
        if (made.item_info.baseInfo) changeList.push_back(std::move(made));
    }
}

void MergyData::initMapList(Json bars) {
    constexpr int steps = 4, types = 3;
    MapList.clear();
    for (int step = 1; step <= steps; ++step) {
        for (int type = 1; type <= types; ++type) {
            std::string name = std::to_string(step) + "_" + std::to_string(type);
            if (bars[name])
                MapList[{step, type}] = json2info<Map>(bars[name]);
            else
                Process::current().log.warning("the luck bar " + name + " is missing");
        }
    }
}
