// What something brings, in one line around its middle: up to six things.
//   Field<GiftLine> grid{this, "grid"};           grid->show(row.res);
//   "grid": {"at": [0, 188], "size": [600, 92]}   in a layout; they are as high as the line
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class GiftLine : public BaseBehaviour {
public:
    static constexpr int most = 6;
    Fields<ItemBox> itembox{this, "itembox#", most, Hidden};
    void show(std::string_view resStr, int64_t times = 1); // a reward text; so many times as much of all
};
