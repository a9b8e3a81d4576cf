#include "worldwar/map/WorldWarMenuTip2.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "data/records/WorldWar.h"

void GainItem::show(const std::string& icon, const std::string& num) {
    iconSp->set(icon);
    getTxt->set(num);
    setActive(true);
}

static size_t showGain(const Fields<GainItem>& rows, const std::string& reward, const std::string& behind = "") {
    const auto items = ResInfo::str2itemList(reward);
    for (size_t i = 0; i < rows.size(); ++i) {
        rows[i].setActive(false);
        if (i < items.size() && items[i].baseInfo)
            rows[i].show(items[i].baseInfo->icon, StringUtil::formatCount(items[i].num) + behind);
    }
    return std::min(items.size(), rows.size());
}

void SiegePrize::show(const WorldWarData::TileInfo& tile) {
    auto* building = Cache->WowAllianceBuildingInfoList[tile.id];
    const bool free = tile.alliance_id.empty();
    firstTxt->setActive(free);
    size_t next = free ? 0 : 1; // of one that is held less is told: in the middle
    auto add = [&](const std::string& reward, const char* behind) {
        for (auto& item : ResInfo::str2itemList(reward))
            if (next < gain.size() && item.baseInfo)
                gain[next++].show(item.baseInfo->icon, StringUtil::formatCount(item.num) + behind);
    };
    for (auto& one : gain)
        one->setActive(false);
    if (building && free) add(building->first_corps_reward, "");
    if (building) add(building->center_output, "/h");
}

void WorldWarMenuTip2::show(const WorldWarData::TileInfo& tile) {
    tinfo_ = tile;
    auto* building = Cache->WowAllianceBuildingInfoList[tile.id];
    const bool held = !tile.alliance_id.empty();
    holderTxt->setActive(held);
    firstTxt->setActive(held);
    holderTxt->set(plain(tile.alliance));
    firstTxt->set(tr("WorldWarMenuTip2.first", plain(tile.first_name), plain(tile.first_owner)));

    const bool free = building && !held;
    const size_t gains = std::max({showGain(corpsGain, free ? building->first_corps_reward : ""),
        showGain(rankGain, free ? building->first_rank_reward : ""),
        showGain(hourGain, free ? building->center_output : "", "/h")});
    for (size_t i = 0; i < titleTxt.size(); ++i) {
        const std::string column = std::to_string(i + 1);
        titleTxt[i].setActive(!held || i < 2);
        titleTxt[i].set(tr((held ? "WorldWarMenuTip2.rank." : "WorldWarMenuTip2.gain.") + column));
        titleTxt[i].node().moveTo({held ? -85.f + 170 * float(i) : -100 + 100 * float(i), held ? 24.f : 62.f});
    }
    auto rank = [held](const Fields<Label>& labels, Json rows, const char* key) {
        for (size_t i = 0; i < labels.size(); ++i) {
            const Json row = rows[i];
            labels[i].setActive(held && row);
            labels[i].set(tr(key, int(i) + 1, plain(row["role_name"].text()), row["value"].number()));
        }
    };
    rank(hurtTxt, tile.hurt_rank, "WorldWarMenuTip2.hurt");
    rank(powerTxt, tile.power_rank, "WorldWarMenuTip2.power");

    const int64_t now = Data->role->now();
    auto countdown = [now](Field<CountdownLabel>& label, int64_t end, Handler<> over) {
        label->setActive(end > now);
        if (end > now) label->show(end, std::move(over), CountdownLabel::Minutes);
    };
    auto revived = [this] {
        recureTxt->setActive(false);
        showGuard(tinfo_.total);
    };
    showGuard(tile.revive_expire > now ? tile.step : tile.total);
    countdown(recureTxt, tile.revive_expire, {this, revived});
    countdown(protectTxt, tile.protect, {this, [this] { protectTxt->setActive(false); }});

    constexpr float top = 115, row = 34, line = 24;
    float end = held ? -68 : 48 - row * float(gains); // of what stands there
    for (auto* label : {&recureTxt, &protectTxt})
        if ((*label)->node().active()) (*label)->node().moveTo({0, (end -= line) + line / 2});
    const float high = top + 12 - end;
    back->node().size.y = high;
    back->node().moveTo({0, top - high / 2});
}

void WorldWarMenuTip2::showGuard(int troops) {
    auto* building = Cache->WowAllianceBuildingInfoList[tinfo_.id];
    guardTxt->set(tr("WorldWarMenuTip2.guard", building ? building->level : 0, troops, tinfo_.total));
}
