// An item of a reward without a frame, as it appears above a bowl or on a cloud. Holding a finger on it explains it.
//   Fields<GoodsItem> item{this, "item#", 6, Hidden};   showGoods(item, box.res);
#pragma once
#include "pieces/ItemBox.h"

class GoodsItem : public ItemIcon {
public:
    void show(const ItemInfo& info); // fills its node
};

void showGoods(const Fields<GoodsItem>& items, std::string_view res); // hides the items that are not needed
