#include "core/popups/Tooltip.h"
#include "engine/Process.h"
#include <algorithm>

static constexpr float wide = 380, pad = 16, edge = 10; // wide: the longest line; edge: distance to the edge

void Tooltip::explain(Touch& thing, std::string text) {
    thing.tells = [text = std::move(text)] { return text; };
}

void Tooltip::show(const Node& at, const std::string& what) {
    Tooltip& tip = *Instance();
    tip.setActive(true);
    tip.node().depth = 1600; // above the tutorial, too, which may ask to read it
    tip.text->set(what);
    tip.appear(at);
}

void Tooltip::hide() {
    if (auto* tip = Process::current().found<Tooltip>()) tip->setActive(false);
}

void Tooltip::appear(const Node& at) {
    Label& l = *text;
    l.wraps = true;
    const Vec2 canvas = process().canvasSize() * .5f, most = canvas * 2 - Vec2{1, 1} * (2 * (pad + edge));
    Vec2 size = l.measure(wide);
    if (size.y > canvas.y) size = l.measure(most.x); // a very long text, such as a letter, gets the full width
    size.y = std::min(size.y, most.y);
    l.node().size = size;
    Node& n = *plate;
    n.size = size + Vec2{2 * pad, 2 * pad};
    const Vec2 thing = at.onCanvas(); // asked only now, as it fits all texts into the room that they have
    float above = thing.y + at.size.y / 2 + n.size.y / 2 + edge, below = thing.y - at.size.y / 2 - n.size.y / 2 - edge;
    const Vec2 free = canvas - n.size * .5f - Vec2{edge, edge};
    const float y = above < free.y ? above : std::max(below, -free.y); // a long text may cover the button
    n.moveTo({std::clamp(thing.x, -free.x, free.x), y});
    process().tween(n, Motion::Alpha, 0, 1, .12f, .1f).inRealTime(); // the delay hides it from taps that do something
}
