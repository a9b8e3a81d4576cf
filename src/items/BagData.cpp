#include "items/BagData.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "engine/system/Numbers.h"
#include <algorithm>

// --- changes ---

void BagData::count(const ItemInfo& item, int sign) {
    auto& row = *item.baseInfo;
    if (item.flag) return;
    if (row.type == ItemInfo::TypeEquip)
        tally_.spare[row.equip_type] += item.is_lock ? 0 : sign;
    else if (row.type == ItemInfo::TypeHero && row.appraise == Quality::Green)
        tally_.plainCards += sign;
    else if (row.kind == ItemInfo::KindFood)
        tally_.food = sumOf(tally_.food, sign * item.num);
    else
        tally_.wholes += sign * item.makesWhole();
}

void BagData::shelve(const ItemPtr& item) {
    const int64_t turn = ++lastTurn_;
    turns_[item->id] = turn;
    listList[item->baseInfo->type].emplace(turn, item);
    sorts_[item->sysid].emplace(turn, item);
    count(*item, 1);
}

void BagData::unshelve(const ItemInfo& item) {
    auto turn = turns_.extract(item.id);
    if (!turn) return;
    listList[item.baseInfo->type].erase(turn.mapped());
    sorts_[item.sysid].erase(turn.mapped());
    count(item, -1);
}

void BagData::initData(Json data) {
    BaseData::initData(data);
    if (!data["list"]) return;
    itemList.clear();
    flagList.clear();
    listList.clear();
    sorts_.clear();
    turns_.clear();
    tally_ = {};
    for (auto& [id, value] : data["list"].members()) {
        auto item = std::make_shared<ItemInfo>(ItemInfo::read(value));
        if (!item->baseInfo) continue;
        (item->flag ? flagList : itemList).insert_or_assign(item->id, item);
        if (!item->flag) shelve(item);
    }
}

ItemPtr BagData::addItem(Json from) {
    auto item = std::make_shared<ItemInfo>(ItemInfo::read(from));
    for (auto* table : {&itemList, &flagList})
        if (auto old = table->extract(item->id)) unshelve(*old.mapped());
    if (!item->baseInfo) return item;
    shelve(item); // also if it is worn: see getItemByType()
    (item->flag ? flagList : itemList)[item->id] = item;
    return item;
}

void BagData::delItem(int id) {
    if (auto old = itemList.extract(id)) unshelve(*old.mapped());
}

// --- search ---

template <class Fits> BagData::Items BagData::filter(const Table& table, Fits fits) {
    Items out;
    for (auto& [id, item] : table)
        if (fits(*item)) out.push_back(item);
    return out;
}

BagData::Items BagData::getItemByType(int type) const {
    if (type == ItemInfo::TypeNotEquip)
        return filter(itemList, [](auto& item) { return item.baseInfo->type != ItemInfo::TypeEquip; });
    Items out;
    if (auto shelf = listList.find(type); shelf != listList.end())
        for (auto& [turn, item] : shelf->second)
            out.push_back(item);
    return out;
}

BagData::Items BagData::unopened() const {
    Items gifts = getItemByType(ItemInfo::TypeGift);
    std::erase_if(gifts, [](auto& gift) { return !gift->baseInfo->can_use || gift->opensAt(); });
    return gifts;
}

BagData::Items BagData::getUseItems() const {
    return filter(itemList, [](auto& item) { return item.baseInfo->can_use == 1; });
}

BagData::Items BagData::getEquipListByType(std::string_view slot, const Table& table) const {
    return filter(table, [&](auto& item) {
        return slot.empty() ? !item.baseInfo->equip_type.empty() : item.baseInfo->equip_type == slot;
    });
}

BagData::Items BagData::getAllEquipByType(std::string_view slot) const {
    auto all = getEquipListByType(slot, flagList), others = getEquipByType(slot);
    all.insert(all.end(), others.begin(), others.end());
    return all;
}

BagData::Items BagData::getItemBySysId(std::string_view part) const {
    return filter(itemList, [&](auto& item) { return !part.empty() && item.sysid.find(part) != std::string::npos; });
}

ItemPtr BagData::getFlagItem(int id) const {
    auto found = flagList.find(id);
    return found == flagList.end() ? nullptr : found->second;
}

bool BagData::holds(const Items& items) const {
    return std::ranges::all_of(items, [this](auto& item) { return itemList.contains(item->id); });
}

// --- counting ---

int64_t BagData::getItemCount(std::string_view sysid) const {
    int64_t sum = 0;
    if (auto shelf = sorts_.find(sysid); shelf != sorts_.end())
        for (auto& [turn, item] : shelf->second)
            sum = sumOf(sum, item->num);
    return sum;
}

int64_t BagData::getItemCount(std::span<const std::string> keys) const {
    int64_t sum = 0;
    for (auto& [id, item] : itemList)
        if (std::ranges::find(keys, item->sysid) != keys.end()) sum = sumOf(sum, item->num);
    return sum;
}

bool BagData::getItemHas(std::string_view sysid, int64_t count) const {
    auto shelf = sorts_.find(sysid);
    return shelf != sorts_.end() &&
           std::ranges::any_of(shelf->second, [&](auto& e) { return !e.second->flag && e.second->num >= count; });
}

// Three stones make one of the next kind.
bool BagData::canMake(std::string_view key, int64_t count, int depth) const {
    auto* recipe = Cache->HeroAwakeMergeList[key];
    if (!recipe || depth > 20) return false; // no valid recipe is this deep: it would need itself
    return std::ranges::all_of(ResInfo::str2list(recipe->material_req), [&](auto& material) {
        int64_t missing = sumOf(productOf(count, material.num), -getItemCount(material.key));
        return missing <= 0 || canMake(material.key, productOf(missing, 3), depth + 1);
    });
}

bool BagData::showFoodTip() const {
    return getItemCount(StringUtil::Split(Cache->setting("hero_exp_piece_list"), ',')) >
           Cache->number("food_alert_num");
}
