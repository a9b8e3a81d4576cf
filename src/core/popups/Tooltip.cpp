#include "core/popups/Tooltip.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include <algorithm>

static constexpr float wide = 380, pad = 16, edge = 10; // wide: the longest line; edge: distance to the edge

void Tooltip::explain(Button& button, std::string text) {
    button.onHold = {&button,
        [&button, text = std::move(text)](bool held) { held ? show(button.node(), text) : leave(button); }};
}

void Tooltip::show(const Node& at, const std::string& what) {
    Tooltip& tip = *Instance();
    tip.setActive(true);
    tip.node().depth = 1600; // above the tutorial, too, which may ask to read it
    tip.at_ = &at;
    tip.since_ = tip.process().real();
    tip.stays_ = false;
    tip.text->set(what);
    tip.appear();
}

void Tooltip::leave(Touch& told) {
    auto* tip = Process::current().found<Tooltip>();
    if (!tip) return;
    constexpr double tap = .3;
    const Touch* taker = Touches::tapped(&told);
    const bool free = !taker || dynamic_cast<const Scroll*>(taker);
    tip->stays_ = free && told.isActive() && tip->process().real() - tip->since_ < tap;
    if (!tip->stays_) hide();
}

void Tooltip::onUpdate() {
    if (!stays_) return;
    const Touches& finger = process().touches();
    const bool shownNow = process().real() - since_ < 1.5 * Process::frameTime; // by this very press
    const bool again = finger.pressed() && !shownNow,
               dragged = (finger.finger() - finger.start()).length() > Touches::slack;
    if (again || dragged || !at_ || !at_->live()) return hide();
    if ((at_->onCanvas() - place_).length() > Touches::slack) hide(); // the wheel has scrolled it away
}

void Tooltip::hide() {
    if (auto* tip = Process::current().found<Tooltip>()) tip->setActive(false);
}

void Tooltip::appear() {
    Label& l = *text;
    l.wraps = true;
    const Vec2 canvas = process().canvasSize() * .5f, most = canvas * 2 - Vec2{1, 1} * (2 * (pad + edge));
    Vec2 size = l.measure(wide);
    if (size.y > canvas.y) size = l.measure(most.x); // a very long text, such as a letter, gets the full width
    size.y = std::min(size.y, most.y);
    l.node().size = size;
    Node& n = *plate;
    n.size = size + Vec2{2 * pad, 2 * pad};
    const Vec2 thing = place_ = at_->onCanvas(); // asked only now, as it fits all texts into the room that they have
    float above = thing.y + at_->size.y / 2 + n.size.y / 2 + edge,
          below = thing.y - at_->size.y / 2 - n.size.y / 2 - edge;
    const Vec2 free = canvas - n.size * .5f - Vec2{edge, edge};
    const float y = above < free.y ? above : std::max(below, -free.y); // a long text may cover the button
    n.moveTo({std::clamp(thing.x, -free.x, free.x), y});
    process().tween(n, Motion::Alpha, 0, 1, .12f, .1f).inRealTime(); // the delay hides it from taps that do something
}
