#include "items/equipment/EquipSlot.h"
#include "core/tools/SoundUtils.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "pieces/ItemBox.h"

void MergyEqipItem::show(const ItemPtr& item) {
    bool enhanced = item && item->baseInfo->type == ItemInfo::TypeEquip;
    place->setActive(!item);
    box->setActive(bool(item));
    if (item) box->showPiece(*item);
    starTxt->setActive(enhanced);
    if (enhanced) starTxt->set("+" + std::to_string(item->level));
}

void MergyEqipItem::land() {
    SoundUtils::PlaySFX("stone");
    process().tween(box->node(), Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .25f).with(Ease::In);
    process().tween(box->node(), Motion::Flash, 1, 0, .5f, .2f);
}
