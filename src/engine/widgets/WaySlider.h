// A slider whose knob moves along a slanted line. If the line leads into the distance, equal steps become shorter
// there. The panel draws the knob itself.
//   slider->way = {.from = {-40, -200}, .to = {30, 60}, .deep = 1.6f};
//   pot->node().moveTo(slider->knob());
#pragma once
#include "engine/widgets/Widgets.h"

class WaySlider : public Slider {
public:
    struct Way {
        Vec2 from, to;  // relative to the middle of the node
        float deep = 1; // how many times farther away the end is than the beginning
    } way;
    Vec2 knob() const; // where the knob is for the current value
    void onDrag(Vec2 at, Vec2) override;
    bool drags(Vec2 finger) const override;
};
