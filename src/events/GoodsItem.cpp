#include "events/GoodsItem.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"

void GoodsItem::show(const ItemInfo& info) {
    const float side = node().size.x;
    itemInfo = info;
    Res->showItemIcon(*icon, info);
    frame("", info.num, WithNumber);
    icon->node().size = {side, side};
    countTxt->node().size = {side + 24, 28};
    countTxt->node().moveTo({side * .14f, side * -.34f});
}

void showGoods(const Fields<GoodsItem>& items, std::string_view res) {
    auto all = ResInfo::str2itemList(res);
    for (size_t i = 0; i < items.size(); ++i) {
        if (i < all.size()) items[i].show(all[i]);
        items[i].setActive(i < all.size());
    }
}
