#include "engine/widgets/WaySlider.h"
#include <algorithm>

static float dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }

Vec2 WaySlider::knob() const {
    const float seen = way.deep * value() / (1 - value() + way.deep * value());
    return way.from + (way.to - way.from) * seen;
}

void WaySlider::onDrag(Vec2 at, Vec2) {
    const Vec2 all = way.to - way.from;
    const float seen = std::clamp(dot(at - way.from, all) / std::max(1.f, dot(all, all)), 0.f, 1.f), before = value();
    set(seen / (way.deep + seen - seen * way.deep));
    if (value() != before) onChange(value());
}

bool WaySlider::drags(Vec2 finger) const {
    const Vec2 all = way.to - way.from;
    return std::abs(dot(finger, all)) >= std::abs(dot(finger, {all.y, -all.x}));
}
