#include "engine/widgets/Pane.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/tree/Motion.h"
#include "engine/widgets/Touches.h"

static constexpr float reluctance = 3; // beyond its edge the land moves a third as far as the finger

Node& Pane::ground() {
    Node& ground = node().at("ground");
    if (!ground.placed()) ground.moveTo({});
    return ground;
}

Vec2 Pane::nearest(Vec2 place) const {
    process().arrange(); // so that the window has its size
    Vec2 room = (area - node().size) * .5f;
    room = {std::max(room.x, 0.f), std::max(room.y, 0.f)};
    return {std::clamp(place.x, -room.x, room.x), std::clamp(place.y, -room.y, room.y)};
}

void Pane::move(Vec2 place) {
    if (place == place_) return;
    place_ = place;
    // Move by whole pixels of the screen, or neighbouring pictures would tremble.
    auto& canvas = process().picture();
    Vec2 middle = node().onCanvas(), at = canvas.pixel(middle - place);
    ground().settle(canvas.place({std::round(at.x), std::round(at.y)}) - middle);
    onMove();
}

void Pane::show(Vec2 place) {
    halt();
    move(nearest(place));
}

void Pane::glide(Vec2 place, Handler<> there) {
    halt();
    from_ = place_;
    to_ = nearest(place);
    gone_ = 0;
    there_ = std::move(there);
}

bool Pane::halt() {
    there_ = {};
    bool led = std::exchange(gone_, -1) >= 0;
    return stopped_ = std::exchange(speed_, {}).length() > 3 || led;
}

void Pane::onEnable() { // land that fills the canvas need not be clipped
    node().clip = node().size.x < Process::canvas.x || node().size.y < Process::canvas.y;
}

void Pane::onTap() {
    if (!stopped_) onClick(place_ + node().fromCanvas(process().touches().start()));
}

void Pane::onDrag(Vec2, Vec2 step) {
    if (!std::exchange(held_, true)) {
        halt();
        Vec2 edge = nearest(place_);
        wanted_ = edge + (place_ - edge) * reluctance;
    }
    wanted_ = wanted_ - step;
}

void Pane::follow() {
    Vec2 edge = nearest(wanted_);
    move(edge + (wanted_ - edge) * (1 / reluctance));
}

void Pane::onRelease(Vec2) {
    if (held_) follow();
    held_ = false;
}

void Pane::onUpdate() {
    if (held_) {
        Vec2 before = place_;
        follow();
        speed_ = (speed_ + place_ - before) * .5f;
    } else if (gone_ >= 0) {
        lead();
    } else {
        glideOn();
    }
}

void Pane::lead() {
    constexpr double length = .5; // seconds
    gone_ += Process::frameTime;
    if (gone_ < length) return move(from_ + (to_ - from_) * eased(Ease::InOut, float(gone_ / length)));
    gone_ = -1;
    auto there = std::exchange(there_, {});
    move(to_);
    there();
}

void Pane::glideOn() {
    Vec2 edge = nearest(place_), past = place_ - edge;
    if (speed_ == Vec2{} && past == Vec2{}) return;
    speed_ = speed_ * (past == Vec2{} ? .944f : .6f); // half the speed is lost in .2 s
    bool rests = speed_.length() < .3f && past.length() < 1;
    if (rests) speed_ = {};
    move(rests ? edge : place_ + speed_ - past * .2f);
}
