// Up to six things in the middle of the node, such as the contents of a gift. They are as large as they fit into it,
// and lie in several lines if that makes them larger.
//   Field<GiftLine> grid{this, "grid"};           grid->show(row.res);
//   "grid": {"at": [0, 188], "size": [600, 92]}   in a layout
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class GiftLine : public BaseBehaviour {
public:
    static constexpr int most = 6;
    Fields<ItemBox> itembox{this, "itembox#", most, Hidden};
    float largest = 0;                                     // side of a single thing; 0: the height of the node
    void show(std::string_view resStr, int64_t times = 1); // resStr: a reward text; times: multiplies all amounts
};
