#include "items/older/MergyStonePanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "items/BagData.h"
#include "items/ItemTables.h"

static constexpr int64_t together = 3;

void MergyStonePanel::onCreate() {
    auto picked = [this](auto& stones) {
        if (!stones.empty()) take(stones.front());
    };
    item1->hint("slotAdd");
    item1->itself->onClick = {this, [this, picked] { selectPanel->show(MergyItemPanel::stone, {this, picked}); }};
    toggle1->onChange = {this, [this](bool on) {
                             if (on) toggle2->set(false);
                         }};
    toggle2->onChange = {this, [this](bool on) {
                             if (on) toggle1->set(false);
                         }};
    okBtn->onClick = {this, [this] { merge(1); }};
    autoBtn->onClick = {this, [this] { merge(Data->bag->getItemCount(info_->sysid) / together); }};
}

void MergyStonePanel::take(const ItemPtr& stone) {
    auto* gem = stone ? Cache->of<ItemTables>().MergeGemList[stone->sysid] : nullptr;
    info_ = gem ? stone : nullptr;
    item1->show(stone);
    item2->show(gem ? std::make_shared<ItemInfo>(ItemInfo::createItemInfoByBaseId(gem->target, 1)) : nullptr);
    percentTxt->set(gem ? tr("MergyStonePanel.percentTxt", gem->rate) : "");
    auto item = gem ? ResInfo::str2item(gem->ensure_item) : std::nullopt;
    auto gold = gem ? ResInfo::str2item(gem->ensure_gold) : std::nullopt;
    costTxt->set(item ? tr("MergyStonePanel.costTxt", ItemConstants::getColorNameByQuality(*item), item->num)
                      : tr("MergyStonePanel.cost"));
    goldTxt->set(gold ? tr("MergyStonePanel.costTxt", ItemConstants::getColorNameByQuality(*gold), gold->num)
                      : tr("MergyStonePanel.gold"));
    showCount();
}

void MergyStonePanel::showCount() {
    int64_t held = info_ ? Data->bag->getItemCount(info_->sysid) : 0;
    countTxt->set(info_ ? tr("MergyStonePanel.countTxt", held) : tr("MergyStonePanel.choose"));
    for (auto* button : {&okBtn, &autoBtn})
        (*button)->enable(held >= together, tr("MergyStonePanel.tooFew"));
}

void MergyStonePanel::merge(int64_t times) {
    int ensured = toggle1->on() ? 1 : toggle2->on() ? 2 : 0;
    Socket->Ask(CMD.RoleMerge_gem, {{"itemid", info_->sysid}, {"type", ensured}, {"num", times}},
        {this, [this](auto&) { showCount(); }});
}
