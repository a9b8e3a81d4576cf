#include "items/equipment/EquipSlot.h"
#include "data/records/Items.h"

void MergyEqipItem::show(const ItemPtr& item) {
    bool enhanced = item && item->baseInfo->type == ItemInfo::TypeEquip;
    place->setActive(!item);
    box->setActive(bool(item));
    if (item) box->show(*item, ItemBox::NoNumber);
    starTxt->setActive(enhanced);
    if (enhanced) starTxt->set("+" + std::to_string(item->level));
}
