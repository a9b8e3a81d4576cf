// Many of a kind: lists, strips of tabs, grids.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/paint/paint.h"

using namespace theme;

void Flow::makeScroll(Node& n, float length) {
    auto* s = n.touchArea() ? dynamic_cast<Scroll*>(n.touchArea()) : &n.add<Scroll>();
    if (!s) return;
    s->length = length;
    n.clip = true;
    Node& bar = addPlate(n, "bar", "thumb", 0, 0, 0, 0, 4);
    bar.dress.stays = true;
    bar.need<ScrollBar>();
}

// --- rows ---

static Node* labelIn(const Node& n) {
    for (auto& c : n.children())
        if (c->get<Label>()) return c.get();
    for (auto& c : n.children())
        if (Node* found = labelIn(*c)) return found;
    return nullptr;
}

bool Flow::isStrip(const Node& list) {
    Nodes rows = visible(list);
    return !rows.empty() &&
           std::ranges::all_of(rows, [](Node* r) { return r->get<Toggle>() && visible(*r).size() <= 2; });
}

float Flow::widthInLine(Node& row) { // how wide it is with everything beside each other
    if (!row.laid.stale) return row.laid.text.x;
    float need = 2 * pad;
    for (Node* c : visible(row)) {
        Role r = roleOf(*c);
        if (r == Role::Emblem || r == Role::Icon)
            need += 58;
        else if (r == Role::Badge)
            need += 30;
        else if (r == Role::Head || r == Role::Text)
            need += setType(*c, r == Role::Head ? rowName : detail).measure().x + 12;
        else if (r != Role::Back && r != Role::Effect)
            need += 1000;
    }
    return row.laid.text.x = need;
}

// One under the other, in as many columns as the widest leaves room for; a label between them is a caption.
float Flow::placeRows(const Nodes& all, float x, float y, float w, int count) {
    auto every = [&](auto what) { return std::ranges::all_of(all, what); };
    if (every([](Node* r) { return r->get<Label>() && roleOf(*r) != Role::Emblem; }))
        return placeSentences(all, x, y, w);
    if (every([](Node* r) { return roleOf(*r) == Role::Button; })) return placeButtons(all, x, y, w, 48, 18);
    bool things = every([](Node* r) { return r->visual() || isSlot(*r); });
    float space = things ? 12 : 8, widest = things ? 84 : 0;
    if (is(*all[0]->parent(), Stars)) {
        widest = 32;
        space = 4;
    }
    for (Node* r : all)
        if (!things && !r->get<Label>()) widest = std::max(widest, widthInLine(*r));
    int columns = std::clamp(int((w + space) / (widest + space) + (things ? .4f : 0)), 1, things ? 12 : 5), column = 0;
    float each = (w - space * float(columns - 1)) / float(columns), top = y, high = 0;
    if (things && std::max(count, int(all.size())) < 13) { // a few stand in the middle
        each = std::min(each, widest);
        columns = balanced(int(all.size()), columns);
        x += (w - (each + space) * float(columns) + space) / 2;
    }
    auto next = [&] {
        y += high > 0 ? high + std::min(space, 12.f) : 0;
        high = 0;
        column = 0;
    };
    for (Node* r : all) {
        bool caption = !things && r->get<Label>();
        if (column == columns || caption) next();
        high = std::max(high, caption ? fitLine(*r, theme::caption, w).y : placeThing(*r, each));
        put(*r, x + (each + space) * float(column), y, caption ? w : each, caption ? high : r->size.y);
        caption ? next() : void(++column);
    }
    next();
    return y - std::min(space, 12.f) - top;
}

float Flow::placeThing(Node& n, float w) { // as a row, a tile or a picture
    if (!n.laid.stale && n.laid.room == Vec2{w, 0}) return n.laid.height;
    Role r = roleOf(n);
    if (r == Role::Button) {
        placeButton(n, w, 44, 16);
        return 44;
    }
    if (n.visual()) {
        placePicture(n, 0, 0, w, w);
        return w;
    }
    if (isSlot(n)) return placeSlot(n, w);
    return layOutOnce(n, w, 0, [&] {
        auto* t = n.get<Toggle>();
        setLook(n, t && t->on() ? "cardOn" : "card");
        return w < 150 ? placeTile(visible(n), 0, 0, w) : placeCard(visible(n), 0, 0, w, true);
    });
}

float Flow::placeSentences(const Nodes& all, float x, float y, float w) { // a chat, a log
    float top = y;
    for (Node* t : all) {
        float high = wrapLines(*t, value, w - 12).y;
        put(*t, x + 6, y, w - 12, high);
        y += high + 6;
    }
    return y - 6 - top;
}

// --- lists ---

float Flow::placeList(Node& n, float w, float h) {
    return layOutOnce(n, w, h, [&] {
        Nodes all = visible(n);
        auto& s = *n.get<List>();
        if (s.cells.all && !all.empty()) return placeLongList(n, all, w, h);
        if (isStrip(n)) return placeStrip(n, all, w);
        bool stars = !all.empty() && is(n, Stars) && all[0]->get<Sprite>();
        setLook(n, stars ? "" : "well");
        if (s.lying && !all.empty()) return placeLyingList(n, all, w);
        float high = 96;
        if (all.empty()) {
            Node& none = addLabel(n, "~none", process_.texts("ListEmpty"));
            fitLine(none, small, w - 16);
            put(none, 8, (std::max(h, high) - 26) / 2, w - 16, 26);
        } else {
            high = stars ? placeRows(all, 0, 0, w) : placeRows(all, 8, 8, w - 16) + 16;
        }
        makeScroll(n, high);
        return h > 0 ? h : high;
    });
}

// Side by side, moved sideways. Things stand on the ground that is there, cards in a hollow of their own.
float Flow::placeLyingList(Node& n, const Nodes& all, float w) {
    bool things = roleOf(*all[0]) == Role::Icon || isSlot(*all[0]);
    float edge = things ? 0 : 8, each = things ? 72 : 148, x = edge, high = 0;
    setLook(n, things ? "" : "well");
    for (Node* r : all) {
        float tall = placeThing(*r, each);
        put(*r, x, edge, each, tall);
        x += each + gap;
        high = std::max(high, tall);
    }
    float length = x - gap + edge;
    n.get<List>()->length = length;
    n.clip = length > w;
    return high + 2 * edge;
}

// Of a long list only some rows are there. The first ones are laid out like any others; what came of that holds for
// all, each in its own place.
float Flow::placeLongList(Node& n, Nodes all, float w, float h) {
    List& s = *n.get<List>();
    auto& c = s.cells;
    std::ranges::sort(all, {}, &Node::number);
    setLook(n, "well");
    if (c.room != w) {
        s.lying ? placeLyingList(n, all, w) : placeRows(all, 8, 8, w - 16, c.all);
        const Node& first = *all[0];
        c.each =
            s.lying ? 1 : int(std::ranges::count(all, first.laid.corner.y, [](Node* r) { return r->laid.corner.y; }));
        c.left = first.laid.corner.x;
        c.next = c.each > 1 ? all[1]->laid.corner.x - c.left : 0;
        c.row = {first.size.x, 0};
        c.room = w;
    }
    float tall = c.row.y;
    for (Node* r : all)
        tall = std::max(tall, placeThing(*r, c.row.x));
    float space = isSlot(*all[0]) ? 12 : 8;
    // all grow with the tallest; the line on top stays there
    if (float step = space + (s.lying ? c.row.x : tall); c.row.y != tall) {
        if (c.row.y > 0) s.offset *= step / c.step;
        c.row.y = tall;
        c.step = step;
    }
    for (Node* r : all) {
        float line = c.step * float((r->number - 1) / c.each), place = c.next * float((r->number - 1) % c.each);
        put(*r, c.left + (s.lying ? line : place), 8 + (s.lying ? 0 : line), c.row.x, tall);
    }
    float length = 16 - space + c.step * float((c.all + c.each - 1) / c.each);
    if (s.lying) {
        s.length = length;
        n.clip = length > w;
        return tall + 16;
    }
    makeScroll(n, length);
    return h > 0 ? h : length;
}

// Tabs, each as wide as its name needs.
float Flow::placeStrip(Node& n, const Nodes& all, float w) {
    float sum = -6;
    for (Node* t : all) {
        Node* text = labelIn(*t);
        if (!text) text = &addLabel(*t, "~txt", captionOrName(*t));
        t->laid.text.x = 28 + fitLine(*text, {18, cream, -1, Face::Bold}, 240).x;
        for (Node* c : visible(*t))
            t->laid.text.x += c->get<Sprite>() ? 34 : 0;
        sum += t->laid.text.x + 6;
    }
    float more = sum < w ? (w - sum) / float(all.size()) : 0, x = 0;
    for (Node* t : all) {
        float wide = t->laid.text.x + more, left = 14 + more / 2;
        setLook(*t, t->get<Toggle>()->on() ? "tabOn" : "tab");
        put(*t, x, 0, wide, 50);
        x += wide + 6;
        for (Node* c : visible(*t)) {
            if (c->get<Sprite>()) {
                put(*c, left, 11, 28, 28);
                left += 34;
            }
        }
        Node& text = *labelIn(*t);
        fitLine(text, {18, inkOf(t->dress.look), -1, Face::Bold}, 240);
        put(text, left, 0, wide - left, 50);
        for (Node* p = text.parent(); p != t; p = p->parent()) { // it stands in the innermost
            text.laid.corner.x = 0;
            finish(*p, wide - left, 50);
            put(*p, p->parent() == t ? left : 0, 0, wide - left, 50);
        }
        finish(*t, wide, 50);
    }
    auto& s = *n.get<List>();
    s.lying = true;
    s.length = x - 6;
    n.clip = s.length > w;
    setLook(n, "");
    return 50;
}

// --- grids ---

float Flow::placeGrid(Node& n, float w) {
    const Grid& g = *n.get<Grid>();
    return layOutOnce(n, w, 0, [&] {
        if (!g.keepsGaps && g.cell == Grid().cell) {
            Nodes all = visible(n);
            return all.empty() ? 0 : placeRows(all, 0, 0, w);
        }
        n.size = {w, 0};
        return placeCells(n, g, true);
    });
}

// Under each other and then side by side, from the edge of the canvas that is nearer; hidden ones leave no gap unless
// told to.
float Flow::placeCells(Node& n, const Grid& g, bool across) {
    int i = 0, columns = std::max(1, int(n.size.x / g.cell.x + .01f)), lines = 0;
    bool fromRight = !across && n.rest().x > 0;
    for (auto& c : n.children()) {
        if (c->name[0] == '~' || (!c->active() && !g.keepsGaps)) continue;
        int column = across ? i % columns : i / g.rows, row = across ? i / columns : i % g.rows;
        lines = std::max(lines, row + 1);
        ++i;
        if (roleOf(*c) == Role::None) continue;
        float x = fromRight ? n.size.x - g.cell.x * float(column + 1) : g.cell.x * float(column);
        if (c->get<Button>() && natureOf(*c) != Role::Part)
            placeButton(*c, g.cell.x, g.cell.y, 16);
        else if (c->visual())
            placePicture(*c, 0, 0, g.cell.x - 8, g.cell.y - 8);
        else
            placeThing(*c, g.cell.x - 8);
        put(*c, x + (g.cell.x - c->size.x) / 2, g.cell.y * float(row) + std::max(0.f, g.cell.y - c->size.y) / 2,
            c->size.x, c->size.y);
    }
    return float(lines) * g.cell.y;
}
