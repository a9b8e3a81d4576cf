#include "festivals/goldsign/Gifts.h"
#include "core/lists/placeOnBoard.h"
#include "data/ResInfo.h"
#include "pieces/ItemBox.h"

void spread(const Fields<ItemBox>& boxes, std::string_view resStr, const GiftRoom& room) {
    showItems(boxes, resStr);
    const size_t count = std::min(ResInfo::str2list(resStr).size(), boxes.size());
    size_t across = 1;
    float side = 0;
    for (size_t lines = 1; lines <= count; ++lines) {
        const size_t each = (count + lines - 1) / lines;
        const float fits = std::min({room.largest, room.size.x / float(each), room.size.y / float(lines)});
        if (fits < side) continue;
        side = fits;
        across = each;
    }
    constexpr float gap = 4;
    const size_t lines = (count + across - 1) / across;
    for (size_t i = 0; i < count; ++i) {
        const size_t line = i / across, inLine = std::min(across, count - line * across);
        const Vec2 cell{float(i % across) - float(inLine - 1) / 2, float(lines - 1) / 2 - float(line)};
        Node& box = boxes[i].node();
        box.size = {side - gap, side - gap};
        placeOnBoard(box, room.middle + cell * side);
    }
}
