#include "pieces/rows/GiftLine.h"
#include "data/ResInfo.h"
#include "pieces/ItemBox.h"

void GiftLine::show(std::string_view resStr, int64_t times) {
    auto gifts = ResInfo::str2list(resStr);
    gifts.resize(std::min<size_t>(gifts.size(), most));
    constexpr float gap = 10;
    const Vec2 room = node().size;
    float side = room.y > 0 ? room.y : 80;
    if (room.x > 0 && !gifts.empty()) side = std::min(side, (room.x + gap) / float(gifts.size()) - gap);
    for (size_t i = 0; i < itembox.size(); ++i) {
        auto& box = itembox[i];
        box.setActive(i < gifts.size());
        if (i >= gifts.size()) continue;
        gifts[i].num = gifts[i].num * times;
        box.show(gifts[i]);
        box.node().size = {side, side};
        box.node().moveTo({(float(i) - float(gifts.size() - 1) / 2) * (side + gap), 0});
    }
}
