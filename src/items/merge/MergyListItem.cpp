#include "items/merge/MergyListItem.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/ItemConstants.h"
#include "items/BagData.h"
#include "items/equipment/EquipSlot.h"
#include "pieces/ItemBox.h"

void MergyListItem::show(const Candidate<ItemPtr>& one) {
    const ItemInfo& item = *one.thing;
    const bool equipment = item.baseInfo->type == ItemInfo::TypeEquip;
    auto* who = item.hero();
    equipment ? box->showPiece(item) : box->show(item, item.num > 1 ? ItemBox::WithNumber : ItemBox::NoNumber);
    classSign->setActive(who);
    if (who) classSign->set(HeroConstants::getClassStr(*who));
    levelTxt->set(equipment ? StringUtil::formatCount(item.cpi) : item.title());
    mark(one);
}

void MergyItemPanel::show(MergyType type, Done done) {
    auto& bag = *Data->bag;
    Offer offer;
    switch (type) {
    case equip:
        offer.all = bag.getEquipByType(ItemInfo::EquipAll);
        offer.most = 6;
        offer.kind = [](auto& item) { return std::hash<std::string>()(item->baseInfo->equip_type); };
        std::ranges::stable_sort(offer.all, std::greater(), [](auto& item) { return item->cpi; });
        break;
    case hero:
        offer.all = bag.getItemByType(ItemInfo::TypeHero);
        offer.most = 5;
        offer.kind = [](auto& item) { return size_t(item->baseInfo->hero_compose_index); };
        std::ranges::stable_sort(offer.all, std::greater(),
            [](auto& item) { return item->baseInfo->hero_compose_index; });
        break;
    case stone: offer.all = bag.getItemBySysId("wake_stone_"); break;
    }
    std::erase_if(offer.all, [](auto& item) { return item->is_lock != 0; });
    titleTxt->set(tr("MergyItemPanel.title." + std::to_string(type + 1)));
    pick(std::move(offer), std::move(done));
}

void MergyItemPanel::fills(Fields<MergyEqipItem>& boxes, Slots<ItemPtr>& slots, MergyType type, Handler<> filled) {
    for (size_t i = 0; i < boxes.size(); ++i) {
        auto picked = [=, &slots](auto& items) {
            if (items.empty() && type == equip) return;
            slots.put(items.empty() ? std::vector{slots[i]} : items, i); // without a choice only the tapped slot stays
            filled();
        };
        boxes[i].hint("slotAdd");
        boxes[i].itself->onClick = {this, [=, this] { show(type, {this, picked}); }};
    }
}
