#include "items/merge/MergyEquipPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "items/MergyData.h"
#include "items/merge/NewEquipMergePanel.h"
#include "pieces/AwardGivePanel.h"

void MergyEquipPanel::onCreate() {
    selectPanel->fills(item, slots_, MergyItemPanel::equip, {this, &MergyEquipPanel::fill});
    autoBtn->onClick = {this, [this] {
                            if (!showAutoSelect()) Tip->show(tr("MergyEquipPanel.none"));
                        }};
    changeBtn->onClick = {this, [this] { forge_->choose(NewEquipMergePanel::Compose); }};
    okBtn->onClick = {this, &MergyEquipPanel::merge};
    okBtn->calm = true; // the next six lie there as soon as the last result has closed
    equipBtn->onClick = {this, [] {
                             main->items->hideMergePanel1();
                             main->items->showEquipPanel();
                         }};
    shopBtn->onClick = {this, [] {
                            main->items->hideMergePanel1();
                            main->items->showEquipExchangePanel();
                        }};
}

void MergyEquipPanel::follow(Bindings& bind) {
    bind(Data->equip->hasMergyNew, {this, [this](const int& count) { tipSign->show(count); }}, AtOnce);
}

void MergyEquipPanel::onEnable() {
    shopBtn->setActive(main->town->indexPanel->checkLevelOpen("EquipExchangePanel"));
    slots_.clear();
    showAutoSelect();
}

void MergyEquipPanel::onBag(const Message&) { // what was selected stays, unless a piece has gone
    const auto selected = slots_.filled();
    if (selected.empty() || !Data->bag->holds(selected)) onEnable();
}

// Of all places for which there are six pieces, the one with the cheapest piece is chosen, and its six cheapest ones.
bool MergyEquipPanel::showAutoSelect() {
    auto all = Data->bag->getEquipByType(ItemInfo::EquipAll);
    std::erase_if(all, [](auto& one) { return one->is_lock != 0; });
    std::ranges::stable_sort(all, {}, [](auto& one) { return one->cpi; });
    std::map<std::string, std::vector<ItemPtr>> byPlace;
    for (auto& one : all)
        byPlace[one->baseInfo->equip_type].push_back(one);
    auto hasSix = [&](auto& one) { return byPlace[one->baseInfo->equip_type].size() >= slots_.size(); };
    auto cheapest = std::ranges::find_if(all, hasSix);
    const bool found = cheapest != all.end();
    if (found) slots_.put(byPlace[(*cheapest)->baseInfo->equip_type]);
    fill();
    if (!found) okBtn->enable(false, tr("MergyEquipPanel.none"));
    return found;
}

void MergyEquipPanel::showSlots(bool on) {
    for (auto& slot : item)
        slot->setActive(on);
}

void MergyEquipPanel::fill() {
    for (size_t i = 0; i < item.size(); ++i)
        item[i].show(slots_[i]);
    okBtn->enable(slots_.filled().size() >= 2, tr("MergyEquipPanel.tooFew"));
}

ItemPtr MergyEquipPanel::precious() const {
    const float usual = float(Data->equip->geyAvgEquip()) + Cache->real("equip_compose_diff");
    ItemPtr found;
    for (auto& one : slots_.filled())
        if (float(one->baseInfo->effect_base) >= usual) found = one;
    return found;
}

void MergyEquipPanel::merge() {
    ItemPtr best = precious();
    if (!best) return send();
    confirm(tr("MergyEquipPanel.Dialog", ItemConstants::getColorNameByQuality(*best)), {this, &MergyEquipPanel::send});
}

void MergyEquipPanel::send() {
    Socket->Ask(CMD.RoleMerge_equip, {{"data", StringUtil::join(slots_.filled(), ",", &ItemInfo::id)}},
        {this, &MergyEquipPanel::onMerged});
}

void MergyEquipPanel::onMerged(const Message& msg) {
    okBtn->enable(false); // the pieces are used up already
    light->melt(item, {this, [this, res = msg.data()["list"].text()] { showResult(res); }});
}

// The first entry is the new piece, which is in the bag already. The others are announced by a short text.
void MergyEquipPanel::showResult(const std::string& res) {
    slots_.clear();
    showAutoSelect();
    auto things = ResInfo::str2itemList(res);
    ItemPtr made;
    for (auto& one : Data->bag->getItemByType(ItemInfo::TypeEquip))
        if (!things.empty() && one->sysid == things[0].sysid) made = one; // the last one is the newest
    if (!made) return main->items->awardGivePanel.load().show(res, true);
    showSlots(false);
    forge_->awardPanel->show(*made);
    for (size_t i = 1; i < things.size(); ++i)
        Tip->show(tr("Bag.got", ItemConstants::getColorNameByQuality(things[i]), things[i].num));
}
