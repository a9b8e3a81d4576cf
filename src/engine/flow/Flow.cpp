#include "engine/flow/Flow.h"
#include "engine/Process.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"
#include "engine/paint/paint.h"

void Process::arrange() {
    if (!touched_ || arranging_) return;
    arranging_ = true;
    Flow(*this, ++arranged_).layOut(*root_);
    arranging_ = touched_ = false;
}

static bool outermost(const Node& n) { // a scene, or a service with a face
    if (n.kind.empty()) return false;
    for (const Node* p = n.parent(); p; p = p->parent())
        if (!p->kind.empty()) return false;
    return true;
}

void Flow::layOut(Node& n) {
    if (!n.active() || !n.laid.stale) return;
    if (natureOf(n) == Role::Page || outermost(n)) layOutPage(n);
    for (size_t i = 0; i < n.children().size(); ++i)
        layOut(*n.children()[i]);
    n.laid.stale = false;
}

// --- places ---

void Flow::put(Node& n, float x, float y, float w, float h) {
    n.size = {w, h};
    n.laid.corner = {x, y};
    n.laid.put = run_;
}

float Flow::finish(Node& n, float w, float h) { // what was put into n is now seen from its centre
    n.size = {w, h};
    if (Node* back = n.find("~back")) {
        put(*back, 0, 0, w, h);
        back->depth = -9;
    }
    if (Node* icon = n.find("~icon")) put(*icon, -27, (h - 36) / 2, 36, 36);
    Vec2 board = n.dress.board;
    float grown = board.x > 0 ? std::min(w / board.x, h / board.y) : 1;
    Vec2 moved;
    if (auto* s = dynamic_cast<Scroll*>(n.touchArea())) moved = s->lying ? Vec2{-s->offset, 0} : Vec2{0, s->offset};
    for (auto& c : n.children()) {
        const Laid& l = c->laid;
        if (!c->active()) continue;
        if (c->placed()) {
            if (board.x > 0) {
                c->settle(c->dress.at * grown);
                c->scale = {grown, grown};
            }
            if (l.stale) layOutPlaced(*c);
        } else if (l.put == run_) {
            c->settle((c->dress.stays ? Vec2{} : moved) +
                      Vec2{l.corner.x + (c->size.x - w) / 2, (h - c->size.y) / 2 - l.corner.y});
        } else { // it has nothing to show any more; or somebody else placed what is in it
            if (l.put) c->size = {};
            if (auto* label = c->get<Label>(); label && c->name[0] == '~') label->set("");
            if (l.stale && c->name[0] != '~' && natureOf(*c) != Role::Page) finish(*c, c->size.x, c->size.y);
        }
    }
    if (Node* bar = n.find("~bar")) bar->get<ScrollBar>()->show();
    placeCaptions(n);
    return h;
}

void Flow::layOutPlaced(Node& n) { // by a layout file or by code, which also gave it its size
    if (n.dress.edge != Vec2{}) {
        Vec2 half = process_.canvasSize() * .5f;
        n.settle(n.dress.at + Vec2{n.dress.edge.x * half.x, n.dress.edge.y * half.y} - n.parent()->onCanvas());
    }
    float w = n.size.x, h = n.size.y;
    Role r = natureOf(n);
    if (r == Role::Page) return;
    if (auto* l = n.get<Label>(); l && w > 0 && !n.touchArea()) {
        l->cut.clear();
        l->wraps = h > 2.5f * float(l->size ? l->size : 18);
        if (!l->wraps && l->letters.empty() && l->measure().x > w) cutToLine(*l, w);
        n.laid.text = l->measure(l->wraps ? w : 0);
    }
    if (figured(n)) return placeFigure(n);
    if (n.dress.hint == "free" || w <= 0) return void(finish(n, w, h));
    if (auto* g = n.get<Grid>()) {
        placeCells(n, *g, g->across);
        finish(n, w, h);
        return;
    }
    switch (r) {
    case Role::Button:
    case Role::Tab:
    case Role::Help:
    case Role::Close:
        if (n.get<Button>()) placeButton(n, w, h, h > 50 ? 21 : 18);
        break;
    case Role::List: placeList(n, w, h); break;
    case Role::Check: placeCheck(n, 0, 0, w); break;
    case Role::Slider: placeSlider(n, w); break;
    case Role::Input: placeInput(n, w, h); break;
    case Role::Part: visible(n).empty() ? finish(n, w, h) : placePart(n, w, h); break;
    case Role::Icon: placePicture(n, 0, 0, w, h); break;
    default: finish(n, w, h);
    }
}

void Flow::setLook(Node& n, std::string_view name) {
    if (!n.dress.fixed) n.dress.look = name;
}

Node& Flow::addPlate(Node& n, const std::string& name, const char* what, float x, float y, float w, float h,
    int depth) {
    Node& p = n.at("~" + name);
    setLook(p, what);
    put(p, x, y, w, h);
    p.depth = depth;
    return p;
}

Node& Flow::addLabel(Node& n, const char* name, const std::string& text) { // a label that the flow adds
    Node& c = n.at(name);
    c.need<Label>().set(text);
    return c;
}

// --- texts ---

Label& Flow::setType(Node& n, Type t) {
    Label& l = *n.get<Label>();
    if (!(l.fixed & Label::Size)) l.size = t.size;
    if (!(l.fixed & Label::Font)) l.face = t.face;
    if (!(l.fixed & Label::Ink)) l.color = t.ink;
    if (!(l.fixed & Label::Align)) l.align = t.align;
    l.wraps = false;
    l.cut.clear();
    return l;
}

Vec2 Flow::fitLine(Node& n, Type t, float w) {
    Label& l = setType(n, t);
    Vec2 need = l.measure();
    for (int smaller : {21, 18, 16, 14}) { // few sizes: each costs a font
        if (need.x > w && smaller < l.size && smaller * 5 > t.size * 3 && !(l.fixed & Label::Size)) {
            l.size = smaller;
            need = l.measure();
        }
    }
    if (need.x > w) {
        cutToLine(l, w);
        need = l.measure();
    }
    return n.laid.text = need;
}

Vec2 Flow::wrapLines(Node& n, Type t, float w) {
    Label& l = setType(n, t);
    l.wraps = l.measure().x > w;
    return n.laid.text = l.measure(l.wraps ? w : 0);
}

void Flow::cutToLine(Label& l, float w) {
    const std::string& all = l.text();
    auto upTo = [&](size_t end) { // never within a character or its markup
        while (end > 0 && end < all.size() && (all[end] & 0xc0) == 0x80)
            --end;
        if (size_t open = all.rfind('[', end), close = all.find(']', open);
            open < end && close != all.npos && close >= end)
            end = open;
        return all.substr(0, end) + "…";
    };
    size_t fits = 0, over = all.size();
    while (over - fits > 1) {
        size_t mid = (fits + over) / 2;
        l.cut = upTo(mid);
        (l.measure().x <= w ? fits : over) = mid;
    }
    l.cut = upTo(fits);
}

bool Flow::hasRoom(const Label& l) {
    const Node& n = l.node();
    Vec2 old = n.laid.text;
    if (!n.live() || n.laid.stale || old.x <= 0 || n.dress.look.starts_with("emblem")) return false;
    if (l.wraps) return l.measure(n.size.x) == old;
    float need = l.measure().x;
    bool tight = n.size.x < old.x + 1; // others stand close behind it
    return need <= n.size.x + .5f && (!tight || need > old.x - 12);
}

// --- what stands on something else ---

void Flow::pairCaptions(Node& parent) {
    auto captioned = [](const Node& b) { // a label may stand on it: it does not speak for itself
        Role r = natureOf(b);
        return r == Role::Bar ||
               ((r == Role::Button || r == Role::Tab || r == Role::Check) && b.process().layouts().caption(b).empty());
    };
    auto count = [&](const Node& n) {
        return std::ranges::count_if(parent.children(), [&](auto& c) { return family(c->name) == family(n.name); });
    };
    auto alike = [&](const Node& a, const Node& b) { // as many captions as boxes to tick
        return b.get<Toggle>() && numberOf(a.name) && numberOf(a.name) == numberOf(b.name) && count(a) == count(b);
    };
    for (auto& a : parent.children()) {
        if (std::string name = bare(a->name); a->get<Label>())
            for (auto& b : parent.children())
                if (a != b && (name == bare(b->name) || alike(*a, *b)) && captioned(*b)) a->dress.on = b.get();
        pairCaptions(*a);
    }
}

void Flow::placeCaptions(Node& n) {
    constexpr Vec2 away{0, 1e5f}; // hidden with what it stands on
    Node* before = nullptr;       // the last thing that can be pressed
    for (auto& c : n.children()) {
        if (c->touchArea() && c->active()) before = c.get();
        if (!c->active() || c->placed() || c->laid.put == run_) continue;
        if (c->dress.look == "dot") {
            c->size = {20, 20};
            c->depth = 3;
            c->settle((before ? before->rest() + before->size * .5f : n.size * .5f) - Vec2{6, 5});
            continue;
        }
        Node* on = c->dress.on.get();
        if (!on) continue;
        c->depth = on->depth + 1;
        Vec2 at = on->active() ? on->rest() : away;
        if (natureOf(*on) == Role::Check) {
            fitLine(*c, {18, theme::soft}, on->size.x - 42);
            c->size = {on->size.x - 42, 26};
            c->settle(at + Vec2{21, 0});
            continue;
        }
        bool bar = natureOf(*on) == Role::Bar;
        int size = bar ? 16 : on->size.y > 50 ? 21 : 18;
        fitLine(*c, {size, bar ? theme::cream : inkOf(on->dress.look), 0, Face::Bold}, on->size.x - 12);
        c->size = on->size;
        c->settle(at + Vec2{0, bar ? 0.f : 2.f});
    }
}
