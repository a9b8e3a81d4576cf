// What stands under each other in a page or a part of it.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/Layouts.h"

using namespace theme;

float Flow::placeTiles(Node& n, const Columns& columns, float x, float y, float w) { // all as tall as the tallest
    int count = int(columns.size()), each = balanced(count, std::max(1, int((w + gap) / 112))),
        lines = (count + each - 1) / each;
    float wide = (w - gap * float(each - 1)) / float(each), high = 0;
    auto left = [&](int i) { return x + (wide + gap) * float(i % each); };
    for (int i = 0; i < count; ++i)
        high = std::max(high, placeTile(columns[size_t(i)], left(i), y, wide));
    for (int i = 0; i < count; ++i) {
        float top = y + (high + gap) * float(i / each);
        placeTile(columns[size_t(i)], left(i), top, wide);
        addPlate(n, "card " + columns[size_t(i)][0]->name, "card", left(i), top, wide, high);
    }
    return (high + gap) * float(lines) - gap;
}

float Flow::placeNumberedParts(const Nodes& all, float x, float y, float w) { // parts that differ by their number
    int count = int(all.size()), each = balanced(count, 5);
    bool slots = std::ranges::all_of(all, [](Node* t) { return isSlot(*t); });
    float wide = slots ? std::min(92.f, (w - gap * float(each - 1)) / float(each))
                       : (w - gap * float(each - 1)) / float(each),
          high = 0;
    float space = slots ? std::min(28.f, (w - wide * float(each)) / float(std::max(1, each - 1))) : gap;
    float left = x + (w - (wide + space) * float(each) + space) / 2;
    auto lay = [&](Node& t, float h) {
        return slots ? placeSlot(t, wide) : layOutOnce(t, wide, h, [&] {
            setLook(t, "card");
            return std::max(h, placeTile(visible(t), 0, 0, wide));
        });
    };
    for (Node* t : all)
        high = std::max(high, lay(*t, -1));
    for (int i = 0; i < count; ++i) {
        lay(*all[size_t(i)], high);
        put(*all[size_t(i)], left + (wide + space) * float(i % each), y + (high + gap) * float(i / each), wide,
            slots ? all[size_t(i)]->size.y : high);
    }
    return (high + gap) * float((count - 1) / each + 1) - gap;
}

float Flow::placeControl(Node& n, const Nodes& nodes, float x, float y, float w) { // what it is, and where it is set
    Node &control = *nodes.back(), *caption = nodes.size() > 1 ? nodes[0] : nullptr;
    auto* typed = control.get<Input>();
    float high = !typed ? 40 : typed->lines ? 132 : 46, left = 0;
    if (std::string text = process_.layouts().caption(control); !caption && !text.empty()) {
        std::string name = "~of " + control.name;
        caption = &addLabel(n, name.c_str(), text);
    }
    if (caption) {
        left = std::min(132.f, w * .34f);
        fitLine(*caption, {18, soft}, left - 12);
        put(*caption, x + 4, y + 10, left - 12, 26);
    }
    put(control, x + left, y, w - left, high);
    return typed ? placeInput(control, w - left, high) : placeSlider(control, w - left);
}

float Flow::placeLoose(Node& n, const Nodes& nodes, float x, float y, float w) {
    Node& first = *nodes[0];
    if (nodes.size() == 1 && first.get<Label>()) { // one text alone needs no card
        float high = wrapLines(first, {18, cream, 0}, w).y;
        if (high > 90) wrapLines(first, value, w); // longer ones are read from the left
        put(first, x, y, w, high);
        return high;
    }
    if (nodes.size() == 1 && roleOf(first) == Role::View) {
        placePicture(first, x, y, w, std::round(w * .42f));
        return first.size.y;
    }
    if (nodes.size() % 2 == 0) { // nothing but pictures with their numbers
        Nodes pictures = nodes, values = take(pictures, {Role::Text});
        if (auto all = takePurses(pictures, values); !all.empty() && pictures.empty() && values.empty())
            return placePurses(all, x, y, w);
    }
    float high = placeCard(nodes, x, y, w, false);
    addPlate(n, "card " + first.name, "card", x, y, w, high);
    return high;
}

void Flow::placeArrows(const Nodes& both, float x, float y, float w, float h) { // arrows on the edges of what is shown
    const char* sign = "‹";
    for (Node* b : both) {
        put(*b, x - 16, y + std::min(h, 400.f) / 2 - 28, 34, 56);
        b->depth = 3;
        placeButton(*b, 34, 56, 21, std::exchange(sign, "›"));
        x += w - 2;
    }
}

float Flow::placeBlock(Node& n, Block& b, float x, float y, float w, float h) {
    if (b.beside.size() == 1) {
        Node& send = *b.beside[0];
        put(send, x + w - 96, y, 96, 46);
        placeButton(send, 96, 46, 18);
        w -= 96 + gap;
    }
    float high = placeContent(n, b, x, y, w, h);
    if (b.beside.size() == 2) placeArrows(b.beside, x, y, w, high);
    return high;
}

float Flow::placeContent(Node& n, Block& b, float x, float y, float w, float h) {
    Node& first = *b.nodes[0];
    auto here = [&](float high) {
        put(first, x, y, w, high);
        return high;
    };
    switch (b.kind) {
    case Block::Buttons: return placeButtons(b.nodes, x, y, w, 44, 18);
    case Block::Tabs: return placeTabs(b.nodes, x, y, w);
    case Block::Checks: return placeChecks(b.nodes, x, y, w);
    case Block::Form: return placeControl(n, b.nodes, x, y, w);
    case Block::Stepper: return placeStepper(first, b.nodes[1], *b.nodes[2], x, y, w);
    case Block::Numbered: return placeTiles(n, b.columns, x, y, w);
    case Block::Loose: return placeLoose(n, b.nodes, x, y, w);
    case Block::List: return here(placeList(first, w, h));
    case Block::Grid: return here(placeGrid(first, w));
    case Block::Part: return b.nodes.size() > 1 ? placeNumberedParts(b.nodes, x, y, w) : here(placePart(first, w, h));
    case Block::Caption:
        fitLine(first, caption, w - 24);
        put(addPlate(n, "line " + first.name, "line", 0, 0, 12, 12), x + 2, y + 6, 12, 12);
        put(first, x + 24, y, w - 24, 24);
        return 24;
    }
    return 0;
}

bool Flow::isEndless(const Node& n) { // more than a few things
    if (roleOf(n) == Role::Part) return std::ranges::any_of(n.children(), [](auto& c) { return isEndless(*c); });
    if (roleOf(n) != Role::List || n.get<List>()->lying) return false;
    Nodes rows = visible(n);
    bool few = !rows.empty() && std::max(int(rows.size()), n.get<List>()->cells.all) < 13 &&
               (rows[0]->get<Sprite>() || isSlot(*rows[0]));
    return !few && !isStrip(n);
}

// Everything under each other; lists share the room that is left, without one long texts do. h 0: as tall as it likes.
// What it gives back can be more than h.
float Flow::placeStack(Node& n, const Nodes& all, float x, float y, float w, float h) {
    auto stack = blocksOf(all);
    std::vector<Block*> growing;
    for (Role who : {Role::List, Role::Para}) {
        if (growing.empty()) {
            for (auto& b : stack) {
                Node& first = *b.nodes[0];
                b.grows = who == Role::List ? isEndless(first)
                                            : b.kind == Block::Part && b.nodes.size() == 1 && holds(first, who);
                if (b.grows) growing.push_back(&b);
            }
        }
    }
    float used = -gap, free = h + gap;
    for (auto& b : stack) {
        b.high = placeBlock(n, b, x, y, w, h > 0 ? -1 : h);
        if (h <= 0) y += b.high + gap;
        used += b.high + gap;
        free -= gap + (b.grows ? 0 : b.high);
    }
    if (h <= 0) return used;
    std::ranges::stable_sort(growing, {}, &Block::high);
    for (size_t i = 0; i < growing.size(); ++i) { // short ones keep their height, the others share
        float &high = growing[i]->high, least = std::min(high, 260.f), share = free / float(growing.size() - i);
        high = std::max(least, i + 1 < growing.size() ? std::min(high, share) : share);
        free -= high;
    }
    float top = y;
    for (auto& b : stack)
        y += placeBlock(n, b, x, y, w, b.grows ? b.high : 0) + gap;
    return y - gap - top;
}
