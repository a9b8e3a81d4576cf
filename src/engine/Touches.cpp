#include "engine/Touches.h"
#include "engine/Process.h"
#include <algorithm>

// The topmost node at a place that the test accepts. What is drawn covers what lies below, so a look or a
// background ends the search even where nothing can be touched.
template <class Wanted> static Node* hit(Process& process, Vec2 at, Vec2* inside, Wanted wanted) {
    process.arrange();
    int layerNow = 0;
    auto look = [&](auto& self, Node& n, Vec2 p, int layer) -> Node* { // p: the point, seen from the centre of n
        if (n.layer) layer = n.layer;
        Vec2 by = n.scale * n.press;
        if (!n.live() || by.x == 0 || by.y == 0) return nullptr;
        float cos = std::cos(n.turn / 57.29578f), sin = std::sin(n.turn / 57.29578f);
        p = {(p.x * cos + p.y * sin) / by.x, (p.y * cos - p.x * sin) / by.y};
        bool in = std::abs(p.x) <= n.size.x / 2 && std::abs(p.y) <= n.size.y / 2;
        if (n.clip && !in) return nullptr;
        std::vector<Node*> order;
        for (auto& c : n.children())
            if (!c->page) order.push_back(c.get());
        std::ranges::stable_sort(order, {}, &Node::depth);
        for (auto c = order.rbegin(); c != order.rend(); ++c)
            if (Node* found = self(self, **c, p - (*c)->pos() - (*c)->shift, layer)) return found;
        if (!in || layer != layerNow || !(wanted(n) || !n.dress.look.empty())) return nullptr;
        if (inside) *inside = p;
        return &n;
    };
    auto all = process.pages();
    all.insert(all.begin(), &process.root());
    for (auto p = all.rbegin(); p != all.rend(); ++p) // as it is drawn, from the top
        for (layerNow = 2; layerNow >= -1; --layerNow)
            if (Node* found = look(look, **p, at - (*p)->shift, 0)) return found;
    return nullptr;
}

static Touch* upTo(Node* n, bool (*wanted)(Touch&)) { // the area that answers for a node: its own or the next above
    for (; n; n = n->page ? nullptr : n->parent())
        if (Touch* t = n->touchArea(); t && wanted(*t)) return t;
    return nullptr;
}

Touch* Touches::under(Vec2 at, Vec2* inside) const {
    Node* n = hit(process_, at, inside, [](Node& n) { return n.touchArea() != nullptr; });
    return upTo(n, [](Touch&) { return true; });
}

Node* Touches::dropUnder(Vec2 at) const {
    Node* n = hit(process_, at, nullptr, [](Node& n) { return n.get<Drop>() != nullptr; });
    while (n && !n->get<Drop>()) n = n->parent();
    return n;
}

static Vec2 seenFrom(const Node& n, Vec2 at) { return at - n.onCanvas(); }

void Touches::press(Vec2 at) {
    finger_ = start_ = at;
    moved_ = false, pressed_ = true;
    held_ = under(at);
    if (focus_ && focus_.get() != held_.get()) focus_ = nullptr;
    if (!held_ || !held_->enabled) return;
    Node& n = held_->node();
    if (n.get<Button>() || n.get<Toggle>()) process_.tween(n, Motion::Press, 1.f, .95f, .06f).inRealTime();
    held_->onPress(seenFrom(n, at));
}

void Touches::drag(Vec2 to) {
    Vec2 step = to - finger_;
    if (!moved_ && (to - start_).length() > slack) {
        moved_ = true;
        step = to - start_;
        if (held_ && !held_->drags()) { // the finger was meant for the list around it
            Touch* list = upTo(held_->node().parent(), [](Touch& t) { return t.drags(); });
            if (held_->enabled) held_->onRelease(seenFrom(held_->node(), to));
            if (held_) process_.tween(held_->node(), Motion::Press, held_->node().press, 1.f, .12f).inRealTime();
            held_ = list;
        }
    }
    finger_ = to;
    if (moved_ && held_ && held_->enabled) held_->onDrag(seenFrom(held_->node(), to), step);
}

void Touches::release(Vec2 at) {
    finger_ = at;
    Ref<Touch> t = std::exchange(held_, {});
    if (!t || !t->enabled) return;
    Ref<Node> n = &t->node();
    if (n->press != 1 || process_.tweenOf(*n, Motion::Press)) process_.tween(*n, Motion::Press, n->press, 1.f, .12f).with(Ease::OutBack).inRealTime();
    t->onRelease(seenFrom(*n, at));
    if (!moved_ && t && t->enabled) t->onTap();
}

void Touches::wheel(Vec2 at, float steps) {
    Touch* list = upTo(
        hit(process_, at, nullptr, [](Node& n) { return n.touchArea() != nullptr; }), [](Touch& t) { return dynamic_cast<Scroll*>(&t) != nullptr; });
    if (list) static_cast<Scroll*>(list)->moveBy(Vec2{1, -1} * (steps * 60));
}

void Touches::key(Key which) {
    keys_ |= 1u << int(which);
    if (focus_) focus_->key(int(which));
}

void Touches::type(std::string_view text) {
    if (focus_) focus_->type(text);
}

bool Touches::wentDown(Key which) const { return keys_ >> int(which) & 1; }
void Touches::frame() { keys_ = 0, pressed_ = false; }
