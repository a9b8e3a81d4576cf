// The gifts on a step or a flag of the golden sign, as large as they fit.
//   spread(boxList, day.res, {.middle = {0, 20}, .size = {240, 60}, .largest = 60});
#pragma once
#include "engine/tree/Fields.h"
#include "pieces/forward.h"

struct GiftRoom {
    Vec2 middle, size;
    float largest = 0;
};
void spread(const Fields<ItemBox>& boxes, std::string_view resStr, const GiftRoom& room); // resStr: a reward text
