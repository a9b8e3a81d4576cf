// Stretches of ground below the lines of a long list, which move with it, so that its things stand on a land.
//
//   Field<GroundLines> land{this, "land"};      // in the layout: its place is that of the window
//   void Panel::onUpdate() { land->follow(*list, 276); }
#pragma once
#include "core/lists/LoopScrollView.h"

class GroundLines : public BaseBehaviour {
public:
    Fields<Sprite> line{this, "line#", 7};
    void follow(const LoopScroll& list, float usual) { // usual: the distance of lines while the list is empty
        constexpr float edge = 8;                      // the list's own, above its first line
        const float step = list.cells.step > 0 ? list.cells.step : usual;
        const float top = list.node().rest().y + list.node().size.y / 2 - edge;
        const float first = top - step / 2 + std::fmod(list.offset, step);
        for (size_t i = 0; i < line.size(); ++i)
            line[i].node().moveTo({0, first - step * (float(i) - 1)});
    }
};
