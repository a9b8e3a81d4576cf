// For rows that stand side by side on a scene, in the middle of their list. More than fit into it lie in a row that
// scrolls sideways. In the layout, the list and its rows have "flow": "free".
//   shelf->fill(prizes);
//   standInRow(*shelf, 208); // 208: from one to the next
#pragma once
#include "core/lists/DynamicScrollView.h"

template <class Row> void standInRow(DynamicScrollView<Row>& list, float apart) {
    const auto rows = list.rows();
    const float all = apart * float(rows.size()), room = list.node().size.x;
    list.lying = true;
    list.length = all;
    list.node().clip = all > room;
    float x = (apart - std::min(all, room)) / 2 - list.offset;
    for (Row* row : rows) {
        row->node().moveTo({x, row->node().rest().y});
        x += apart;
    }
}
