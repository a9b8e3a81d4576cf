#include "items/EquipData.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "items/BagData.h"

void EquipData::init() {
    if (list->empty()) return;
    teamList.clear();
    for (auto& from : list.get()) {
        auto team = json2info<List>(from);
        for (auto* id : {&team.equip.s1, &team.equip.s2, &team.equip.s3, &team.equip.s4, &team.equip.s5})
            if (auto item = Data->bag->getFlagItem(int(wholeNumber(*id))))
                team.equipList[item->baseInfo->equip_type] = item;
        teamList[team.type] = std::move(team);
    }
}

ItemPtr EquipData::getEquipOn(std::string_view slot, int team) const {
    auto found = teamList.find(team);
    if (found == teamList.end()) return nullptr;
    auto item = found->second.equipList.find(slot);
    return item == found->second.equipList.end() ? nullptr : item->second;
}

bool EquipData::compare(const ItemInfo& item, int team) const {
    auto places = Cache->getEquipIndexList(team);
    if (!item.baseInfo ||
        std::ranges::find(places, item.baseInfo->equip_type, &equip_index::equip_type) == places.end())
        return false;
    auto worn = getEquipOn(item.baseInfo->equip_type, team);
    return !worn || worn->cpi < item.cpi;
}

void EquipData::initMajorInfo(Json data) {
    majorInfo = json2info<MajorInfo>(data);
    for (auto& type : majorInfo->list)
        majorInfo->majorList[type.type] = type;
}

EquipData::MajorList EquipData::MajorInfo::getMajorByType(int type) const {
    auto found = majorList.find(type);
    return found == majorList.end() ? MajorList{type} : found->second;
}
