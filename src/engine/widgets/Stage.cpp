#include "engine/widgets/Stage.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"

// Depths of the things on the scene. All of them are drawn before the rest of the page.
static constexpr int beforePeople = -3000, people = -1500, highest = -900;

static const Node* figureIn(const Node& node) { // skips windows that open from there
    if (node.get<Animation>()) return &node;
    for (auto& child : node.children())
        if (const Node* figure = child->page ? nullptr : figureIn(*child)) return figure;
    return nullptr;
}

// Relative to the middle of the canvas. A figure without a size of its own stands in the node around it.
static float feetOf(const Node& standing, const Node& figure) {
    const Node* part = &figure;
    float y = 0;
    if (part != &standing && figure.size.y <= 0) {
        part = figure.parent();
        y = -.42f * part->size.y;
    }
    for (; part != &standing; part = part->parent())
        y += part->rest().y;
    return y + standing.rest().y;
}

static void liftWords(Node& node) { // names and bars, above all figures
    if (node.layer) return;         // with all that is in it
    auto* bar = node.get<Sprite>();
    bool plated = node.touchArea() && !node.dress.look.empty();
    if (node.get<Label>() || plated || node.dress.look == "bar" || (bar && bar->bar())) {
        node.layer = 1;
        return;
    }
    for (auto& child : node.children())
        if (!child->page) liftWords(*child);
}

void Stage::order() {
    if (high < 0) return; // The first layout tells where the scene ends.
    const float foot = Process::canvas.y / 2 - high;
    auto below = [&](const Node& n) { // a place relative to the lower edge is known only after the first layout
        bool fromEdge = n.dress.edge.y < 0;
        return high > 0 && (fromEdge ? n.dress.at.y - n.process().canvasSize().y / 2 : n.rest().y) < foot;
    };
    for (auto& child : node().parent()->children()) {
        if (!child->placed() || child->page || child->get<List>() || below(*child)) continue;
        if (const Node* figure = figureIn(*child)) {
            child->depth = people - int(feetOf(*child, *figure));
            liftWords(*child);
        } else if (child->get<Sprite>() && child->layer == 1) {
            bool given = child->depth > highest && child->depth != 0;
            if (!given) child->depth = beforePeople;
        } else if (child->get<Label>() && !child->layer) {
            child->layer = 1;
        }
    }
}

Stage* Stage::of(const Node& page) {
    for (auto& child : page.children())
        if (auto* stage = child->get<Stage>(); stage && child->active()) return stage;
    return nullptr;
}

Vec2 Stage::room(const Process& process, float high) {
    const Vec2 canvas = process.canvasSize();
    return {canvas.x, high <= 0 ? canvas.y : high + (canvas.y - Process::canvas.y) / 2};
}

void Stage::paint(Canvas& c, const std::string& name, Color tint) {
    if (!name.empty()) c.scene(name, node().size, tint);
}
