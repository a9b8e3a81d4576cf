// A slider on a way of its own, which may slant and lead into the distance: there equal parts become shorter. Whoever
// shows it draws its knob.
//   slider->way = {.from = {-40, -200}, .to = {30, 60}, .deep = 1.6f};
//   pot->node().moveTo(slider->knob());
#pragma once
#include "engine/widgets/Widgets.h"

class WaySlider : public Slider {
public:
    struct Way {
        Vec2 from, to;  // seen from the middle of the node
        float deep = 1; // its end is so many times as far away as its beginning
    } way;
    Vec2 knob() const; // the place of its value
    void onDrag(Vec2 at, Vec2) override;
    bool drags(Vec2 finger) const override;
};
