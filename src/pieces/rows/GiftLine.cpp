#include "pieces/rows/GiftLine.h"
#include "data/ResInfo.h"
#include "pieces/ItemBox.h"

void GiftLine::show(std::string_view resStr, int64_t times) {
    auto gifts = ResInfo::str2itemList(resStr);
    gifts.resize(std::min<size_t>(gifts.size(), most));
    const float side = node().size.y > 0 ? node().size.y : 80, step = side + 10;
    for (size_t i = 0; i < itembox.size(); ++i) {
        auto& box = itembox[i];
        box.setActive(i < gifts.size());
        if (i >= gifts.size()) continue;
        gifts[i].num = gifts[i].num * times;
        box.show(gifts[i]);
        box.node().size = {side, side};
        box.node().moveTo({(float(i) - float(gifts.size() - 1) / 2) * step, 0});
    }
}
