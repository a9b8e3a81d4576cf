// What a reward brings, as it is: without a frame, in the steam of a bowl or on a cloud. A held finger tells what it
// is.
//   Fields<GoodsItem> item{this, "item#", 6, Hidden};   showGoods(item, box.res);
#pragma once
#include "pieces/ItemBox.h"

class GoodsItem : public ItemIcon {
public:
    void show(const ItemInfo& info); // as large as its node
};

void showGoods(const Fields<GoodsItem>& items, std::string_view res); // hides those that stay empty
