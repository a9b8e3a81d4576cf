#include "worldwar/map/WorldWarMenuTip2.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"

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

void WorldWarMenuTip2::take(Form form) {
    constexpr const char* sets[] = {"", "siege", "won"};
    const Form before = std::exchange(form_, form);
    if (before == form) return;
    if (before) process().layouts().arrange(*this, sets[before], false);
    if (form) process().layouts().arrange(*this, sets[form], true);
}

void WorldWarMenuTip2::show(const WorldWarData::TileInfo& tile, Form form) {
    tinfo_ = tile;
    take(form);
    auto* building = Cache->WowAllianceBuildingInfoList[tile.id];
    const bool whole = form != Won, held = !tile.alliance_id.empty(), free = building && !held;
    nameTxt->setActive(form == Siege);
    nameTxt->set(building ? building->name : "");
    guardTxt->setActive(whole);
    wallTxt->setActive(form == Siege && tile.durable_max > 0);
    wallTxt->set(tr("WorldWarMenuTip2.wall", tile.durable, tile.durable_max));
    holderTxt->setActive(held && whole);
    firstTxt->setActive(held && whole);
    holderTxt->set(plain(tile.alliance));
    const std::string first = plain(tile.first_owner);
    firstTxt->set(tile.first_name.empty() ? tr("WorldWarMenuTip2.first.alone", first)
                                          : tr("WorldWarMenuTip2.first", plain(tile.first_name), first));

    const size_t gains = std::max({showGain(corpsGain, free ? building->first_corps_reward : ""),
        showGain(rankGain, free ? building->first_rank_reward : ""),
        showGain(hourGain, building && (free || !whole) ? building->center_output : "", "/h")});
    for (size_t i = 0; i < titleTxt.size(); ++i) {
        titleTxt[i].setActive(whole && (!held || i < 2));
        titleTxt[i].set(tr((held ? "WorldWarMenuTip2.rank." : "WorldWarMenuTip2.gain.") + std::to_string(i + 1)));
    }
    auto rank = [&](const Fields<Label>& labels, Json rows, const char* key) {
        for (size_t i = 0; i < labels.size(); ++i) {
            const Json row = rows[i];
            labels[i].setActive(held && whole && row);
            labels[i].set(tr(key, int(i) + 1, plain(row["role_name"].text()), row["value"].number()));
        }
    };
    rank(hurtTxt, tile.hurt_rank, "WorldWarMenuTip2.hurt");
    rank(powerTxt, tile.power_rank, "WorldWarMenuTip2.power");

    auto revived = [this] { showGuard(tinfo_.total); };
    recureTxt->showUntil(tile.revive_expire, {this, revived}, CountdownLabel::Minutes);
    protectTxt->showUntil(tile.protect, {}, CountdownLabel::Minutes);
    showGuard(recureTxt->left() ? tile.step : tile.total);
    stack(held, gains);
}

// The headings stand above their contents, and the background ends below.
void WorldWarMenuTip2::stack(bool held, size_t gains) {
    struct Heads {
        Vec2 first;
        float apart;
    };
    constexpr Heads heads[][2] = {{{{-100, 62}, 100}, {{-85, 24}, 170}},
        {{{10, 36}, 92}, {{32, 36}, 140}}}; // first: free, then: held
    if (form_ == Won) return;
    const Heads& row = heads[form_][held];
    for (size_t i = 0; i < titleTxt.size(); ++i)
        titleTxt[i].node().moveTo(row.first + Vec2{row.apart * float(i), 0});
    if (form_ == Siege) {
        constexpr float low = 118, more = 50; // more: for the first holder
        back->node().size.y = held ? low + more : low;
        return back->node().moveTo({0, held ? -more / 2 : 0});
    }
    constexpr float top = 115, high = 34, line = 24;
    float end = held ? -68 : 48 - high * float(gains); // lower end of the contents
    for (auto* label : {&recureTxt, &protectTxt})
        if ((*label)->node().active()) (*label)->node().moveTo({0, (end -= line) + line / 2});
    const float all = top + 12 - end;
    back->node().size.y = all;
    back->node().moveTo({0, top - all / 2});
}

void WorldWarMenuTip2::showGuard(int troops) {
    auto* building = Cache->WowAllianceBuildingInfoList[tinfo_.id];
    guardTxt->set(tr("WorldWarMenuTip2.guard", building ? building->level : 0, troops, tinfo_.total));
}
