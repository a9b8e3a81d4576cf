#include "items/EquipData.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "items/BagData.h"

void EquipData::init() {
    teamList.clear();
    for (auto& from : list.get()) {
        auto team = json2info<List>(from);
        for (auto* id : {&team.equip.s1, &team.equip.s2, &team.equip.s3, &team.equip.s4, &team.equip.s5})
            if (auto item = Data->bag->getFlagItem(toNumber(*id))) team.equipList[item->baseInfo->equip_type] = item;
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
    if (item.opensAt()) return false;
    auto worn = getEquipOn(item.baseInfo->equip_type, team);
    return !worn || worn->cpi + int64_t(getCpiInfo(team)) * bonusLoss(item, team) / 100 < item.cpi;
}

int EquipData::bonusLoss(const ItemInfo& item, int team) const {
    auto found = teamList.find(team);
    auto* now = found == teamList.end() ? nullptr : Cache->NewEquipBonusList[found->second.bonus];
    if (!now || !item.baseInfo) return 0;
    if (isEquip(item.id) == team) return now->bonus_rate; // it is taken off, and the set isn't full any more
    int grade = item.baseInfo->effect_base, level = item.level, kept = 0; // the lowest of all pieces count
    for (auto& [slot, worn] : found->second.equipList) {
        if (slot == item.baseInfo->equip_type) continue;
        grade = std::min(grade, worn->baseInfo->effect_base);
        level = std::min(level, worn->level);
    }
    for (auto& row : Cache->NewEquipBonusList)
        if (row.effect_base <= grade && row.enhance <= level) kept = std::max(kept, row.bonus_rate);
    return std::max(0, now->bonus_rate - kept);
}

int EquipData::isEquip(int item) const {
    for (auto& [type, list] : teamList)
        for (auto& [slot, worn] : list.equipList)
            if (worn->id == item) return type;
    return 0;
}

std::set<std::string, std::less<>> EquipData::checkEuipTip(int team) const {
    std::set<std::string, std::less<>> better;
    for (auto* place : Cache->getEquipIndexList(team)) {
        auto items = Data->bag->getEquipByType(place->equip_type);
        if (std::ranges::any_of(items, [&](auto& item) { return compare(*item, team); }))
            better.insert(place->equip_type);
    }
    return better;
}

int EquipData::getCpiInfo(int team) const {
    auto found = teamList.find(team);
    return found == teamList.end() ? 0 : found->second.cpi;
}

ItemInfo::Major EquipData::getEffectInfo(int team) const {
    auto found = teamList.find(team);
    return found == teamList.end() ? ItemInfo::Major() : found->second.effect;
}

EquipData::WornPiece EquipData::weakestWorn(std::string_view slot) const {
    WornPiece weakest;
    for (auto& [type, team] : teamList)
        if (auto piece = getEquipOn(slot, type); piece && (!weakest.piece || piece->cpi < weakest.piece->cpi))
            weakest = {type, piece};
    return weakest;
}

int EquipData::geyAvgEquip() const {
    constexpr int places = 25;
    int sum = 0;
    for (auto& [type, team] : teamList)
        for (auto& [slot, worn] : team.equipList)
            sum += worn->baseInfo->effect_base;
    return (sum + places - 1) / places;
}

EquipData::MajorList& EquipData::MajorInfo::getMajorByType(int type) {
    auto found = std::ranges::find(list, type, &MajorList::type);
    auto& one = found == list.end() ? list.emplace_back(MajorList{type}) : *found;
    one.level = std::max(1, one.level);
    return one;
}

bool EquipData::canTrain(int type) {
    if (!majorInfo) return false;
    auto* kind = Cache->WeaponTypeBonusList[type];
    auto* next = Cache->WeaponTypeLevelListList[majorInfo->getMajorByType(type).level + 1];
    return kind && next && Data->bag->getItemCount(kind->req_id) >= next->req_num;
}
