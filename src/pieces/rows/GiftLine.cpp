#include "pieces/rows/GiftLine.h"
#include "data/ResInfo.h"
#include "pieces/ItemBox.h"

void GiftLine::show(std::string_view resStr, int64_t times) {
    auto gifts = ResInfo::str2list(resStr);
    gifts.resize(std::min<size_t>(gifts.size(), most));
    constexpr float gap = 10;
    const Vec2 room = node().size.y > 0 ? node().size : Vec2{600, 80};
    size_t each = 1;
    float side = 0;
    for (size_t lines = 1; lines <= gifts.size(); ++lines) {
        const size_t inLine = (gifts.size() + lines - 1) / lines;
        const float byWidth = (room.x + gap) / float(inLine) - gap, byHeight = (room.y + gap) / float(lines) - gap;
        const float fits = std::min({byWidth, byHeight, largest > 0 ? largest : room.y});
        if (fits <= side) continue;
        side = fits;
        each = inLine;
    }
    for (size_t i = 0; i < itembox.size(); ++i) {
        auto& box = itembox[i];
        box.setActive(i < gifts.size());
        if (i >= gifts.size()) continue;
        gifts[i].num = gifts[i].num * times;
        box.show(gifts[i]);
        box.node().size = {side, side};
        box.node().moveTo(inMiddle(i, gifts.size(), {side + gap, side + gap}, each));
    }
}
