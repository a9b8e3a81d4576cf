// Up to six things in a centred line, such as the contents of a gift.
//   Field<GiftLine> grid{this, "grid"};           grid->show(row.res);
//   "grid": {"at": [0, 188], "size": [600, 92]}   in a layout; the things are as high as the node, and
//                                                 smaller if they would be wider than it
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class GiftLine : public BaseBehaviour {
public:
    static constexpr int most = 6;
    Fields<ItemBox> itembox{this, "itembox#", most, Hidden};
    void show(std::string_view resStr, int64_t times = 1); // resStr: a reward text; times: multiplies all amounts
};
