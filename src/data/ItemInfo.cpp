#include "data/ItemInfo.h"
#include "core/models/BaseData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/ItemConstants.h"
#include "data/Record.h"
#include "data/ResourceManager.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"

ItemInfo ItemInfo::read(Json from) {
    auto item = BaseData::json2info<ItemInfo>(from);
    item.initItem();
    return item;
}

void ItemInfo::initItem() {
    if (!Services::Res->hasCache) return;
    baseInfo = Services::Cache->ItemList[sysid];
    if (!baseInfo) Process::current().log.warning("sysid->" + sysid + "物品初始化错误！");
}

ItemInfo ItemInfo::createItemInfoByBaseId(std::string sysid, int64_t num) {
    ItemInfo item;
    item.sysid = std::move(sysid);
    item.num = num;
    item.initItem();
    return item;
}

int64_t ItemInfo::neededForWhole() const { return baseInfo ? pairOf<int>(baseInfo->compose).first : 0; }

bool ItemInfo::makesWhole() const {
    const int64_t needed = neededForWhole();
    return needed > 0 && num >= needed;
}

const hero_info* ItemInfo::hero() const {
    if (!baseInfo || baseInfo->type != TypeHero) return nullptr;
    return Services::Cache->heroList[pairOf<std::string, int>(baseInfo->loot_id).second]; // like "hero:1012"
}

int ItemInfo::opensAt() const {
    const int level = baseInfo ? baseInfo->use_level : 0;
    return Services::Data->role->level < level ? level : 0;
}

std::string ItemInfo::title() const {
    bool equipment = baseInfo && baseInfo->type == TypeEquip;
    const std::string enhancement = prams.empty() ? std::to_string(level) : prams; // prams: it is a reward
    return ItemConstants::getColorNameByQuality(*this) + (equipment ? " +" + enhancement : "");
}

// --- bonuses of equipment ---

static constexpr std::pair<std::string_view, int ItemInfo::Major::*> props[] = {{ItemInfo::prop_hp,
                                                                                    &ItemInfo::Major::hp},
    {ItemInfo::prop_atk, &ItemInfo::Major::atk}, {ItemInfo::prop_def, &ItemInfo::Major::def},
    {ItemInfo::prop_crit, &ItemInfo::Major::crit}, {ItemInfo::prop_tenacity, &ItemInfo::Major::tenacity},
    {ItemInfo::prop_hit, &ItemInfo::Major::hit}, {ItemInfo::prop_dodge, &ItemInfo::Major::dodge},
    {ItemInfo::prop_speed, &ItemInfo::Major::speed}};

ItemInfo::Major ItemInfo::parseProp(std::string_view text) {
    Major out;
    for (auto& [property, number] : pairsOf<std::string, int>(text))
        for (auto& [name, value] : props)
            if (name == property) out.*value = number;
    return out;
}

ItemInfo::Props ItemInfo::getProps(const Major& record) {
    Props out;
    for (auto& [name, value] : props)
        if (record.*value) out.emplace_back(name, record.*value);
    return out;
}

// --- sorting ---

static int rank(const ItemInfo& item) {
    static constexpr std::pair<int, int> weights[] = {{ItemInfo::TypeGift, 110}, {ItemInfo::TypeChest, 100},
        {ItemInfo::TypeHero, 90}, {ItemInfo::TypePiece, 80}, {ItemInfo::TypeStuff, 70}, {ItemInfo::TypeEquip, 60}};
    auto weight = std::ranges::find(weights, item.baseInfo->type, &std::pair<int, int>::first);
    return (weight == std::end(weights) ? 50 : weight->second) + item.baseInfo->appraise;
}
int ItemCompare::Compare(const ItemInfo& x, const ItemInfo& y) { return rank(y) - rank(x); }

int ItemPieceCompare::Compare(const ItemInfo& x, const ItemInfo& y) { return y.makesWhole() - x.makesWhole(); }
