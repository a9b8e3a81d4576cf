#include "core/popups/Balloon.h"
#include "core/panels/SmallParts.h"
#include "engine/Process.h"
#include "engine/flow/FlowTheme.h"
#include <algorithm>

void Balloon::say(const std::string& words, Vec2 head, const Way& way, Handler<> end) {
    constexpr float air = 16, tail = 14, overlap = 40; // overlap: how far the balloon reaches beyond the head
    const bool right = way.side == Inwards ? head.x < 0 : way.side == Right;
    const float up = way.below ? -1 : 1;
    constexpr float least = 140, margin = 6; // margin: distance to the edge of the screen
    const float toEdge = process().canvasSize().x / 2 - (right ? head.x : -head.x) - margin;
    text->set(words);
    text->wraps = true;
    Vec2 room = evenly(*text, std::min(way.widest, std::max(least, toEdge + overlap - 2 * air)));
    room.y = std::min(room.y, std::round(float(way.lines * text->shownSize()) * theme::lineHigh));
    text->node().size = room + Vec2{2, 0};
    text->node().moveTo({0, 3 * up}); // leaves room for the tail
    Node& n = node();
    n.size = {std::max(room.x + 2 * air, 2 * overlap), room.y + 2 * air};
    n.dress.look = std::string("speech:") + (way.below ? right ? "11" : "1" : right ? "7" : "5");
    const Vec2 aside{(n.size.x / 2 - overlap) * (right ? 1.f : -1.f), (tail + n.size.y / 2) * up};
    n.moveTo(n.parent()->fromCanvas(head) + aside);
    n.setActive(true);

    const float pop = std::min(way.in, .35f);
    auto gone = [this, end] {
        setActive(false);
        process().call(end);
    };
    moves
        ->play({
            {n, Motion::Alpha, 0, 1, way.in, way.delay},
            {n, Motion::Scale, Vec2{.5f, .5f}, Vec2{1, 1}, pop, way.delay, Ease::OutBack},
        })
        .after(way.stay, {{n, Motion::Alpha, 1, 0, way.out}})
        .then({this, gone});
}

void Balloon::hush() {
    moves->stop();
    setActive(false);
}
