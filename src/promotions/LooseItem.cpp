#include "promotions/LooseItem.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"

void LooseItem::show(const ResInfo& res, Number number) {
    itemInfo = ItemInfo::createItemInfoByBaseId(res.key, res.num);
    itemInfo.prams = res.prams;
    setActive(itemInfo.baseInfo);
    if (!itemInfo.baseInfo) return process().log.error("an offer names an item that nobody knows: " + res.key);
    Res->showItemIcon(*icon, itemInfo);
    frame("", res.num, number);
}

size_t showLoose(const Fields<LooseItem>& places, std::string_view resStr) {
    auto all = ResInfo::str2list(resStr);
    for (size_t i = 0; i < places.size(); ++i) {
        places[i].setActive(i < all.size());
        if (i < all.size()) places[i].show(all[i]);
    }
    return std::min(all.size(), places.size());
}
