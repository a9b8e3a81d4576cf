#include "engine/tree/Node.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "engine/system/Numbers.h"
#include "engine/tree/Fields.h"
#include "engine/widgets/Touches.h"
#include <algorithm>

// --- components ---

Process& Component::process() const { return node_->process(); }
void Component::setActive(bool on) { node_->setActive(on); }
bool Component::isActive() const { return node_->live(); }
void Component::schedule(float delay, float every, Handler<> what) { process().after(delay, std::move(what), every); }
void Component::cancel(const Handler<>& what) { process().cancel(what); }
void Component::cancelInvokes() { process().cancelAll(this); }

void Component::sync() { // any hook may hide, show or destroy the node, so check again after each
    if (node_->live_ && !created_) {
        created_ = true;
        if (updates_) process().updating(*this);
        run(&Component::onCreate);
    }
    if (node_->live_ && !enabled_) {
        enabled_ = true;
        if (!started_) process().starting_.emplace_back(this);
        for (auto* f : fields_)
            f->enabled(true);
        if (node_->live_) run(&Component::onEnable);
    }
    if (!node_->live_ && enabled_) {
        enabled_ = false;
        for (auto* f : fields_)
            f->enabled(false);
        run(&Component::onDisable);
    }
}

void Component::run(void (Component::*hook)()) {
    try {
        (this->*hook)();
    } catch (...) {
        process().failed(classOf(*this));
    }
}

// --- nodes ---

Node::Node(Process& process, std::string name) : name(std::move(name)), process_(process) {}
Node::~Node() = default;

bool Node::mark(bool above) { // sets live_ everywhere before the first hook runs
    bool now = above && active_ && !ended_;
    if (now == live_) return false;
    live_ = now;
    for (auto& c : children_)
        c->mark(now);
    return true;
}

void Node::wake() { // runs pending hooks from the top down; any of them may change the tree
    for (size_t i = 0; i < components_.size(); ++i)
        components_[i]->sync();
    if (children_.empty()) return;
    std::vector<Node*> now;
    now.reserve(children_.size());
    for (auto& c : children_)
        now.push_back(c.get());
    for (Node* c : now)
        if (c->parent_ == this) c->wake(); // the memory of destroyed nodes is kept until the end of the frame
}

void Node::renew() { since = process_.real(); }

void Node::setActive(bool on) {
    if (active_ == on) return;
    active_ = on;
    if (on && dress.guest) dress.home = nullptr; // next time it may be opened from another window
    if (on && page) renew();
    touch();
    if (mark(!parent_ || parent_->live_) && !process_.building_) wake();
}

void Node::adopt(Component* c, bool updates) {
    Component& made = *c;
    made.node_ = this;
    made.updates_ = updates;
    if (name.empty()) name = classOf(made);
    components_.emplace_back(c);
    if (auto* v = dynamic_cast<Visual*>(c)) {
        if (visual_) process_.log.error("two parts draw on \"" + name + "\"");
        visual_ = v;
    }
    if (auto* t = dynamic_cast<Touch*>(c)) {
        if (touch_) process_.log.error("two touch areas on \"" + name + "\"");
        touch_ = t;
    }
    bind(made); // a panel's hooks wait until the whole panel is bound
    if (ended_) made.end();
    if (!process_.building_) wake();
}

void Node::bind(Component& made) {
    struct Building {
        int& parts;
        explicit Building(int& parts) : parts(parts) { ++parts; }
        ~Building() { --parts; }
    } building(process_.building_);
    for (auto* f : made.fields_)
        f->make(*this);
    auto fields = made.fields_;
    std::stable_sort(fields.begin(), fields.end(),
        [](auto* a, auto* b) { return std::ranges::count(a->path(), '/') < std::ranges::count(b->path(), '/'); });
    for (auto* f : fields)
        f->bind(*this);
    process_.layouts().dress(made, made.fields_);
    touch();
}

Node& Node::child(std::string name) {
    auto& c = children_.emplace_back(std::make_unique<Node>(process_, std::move(name)));
    c->parent_ = this;
    c->live_ = live_;
    if (ended_) c->die();
    touch();
    return *c;
}

Node* Node::find(std::string_view path) const {
    auto cut = path.find('/');
    auto head = path.substr(0, cut);
    Node* found = nullptr;
    if (head.size() > 1 && head[0] == '#') {
        const auto n = toNumber<int64_t>(head.substr(1));
        if (n > 0 && n <= int64_t(children_.size())) found = children_[size_t(n) - 1].get();
    } else {
        auto at = std::ranges::find_if(children_, [&](auto& c) { return c->name == head; });
        if (at != children_.end()) found = at->get();
    }
    return !found || cut == path.npos ? found : found->find(path.substr(cut + 1));
}

Node& Node::at(std::string_view path) {
    if (path.empty()) return *this;
    auto cut = path.find('/');
    Node* n = find(path.substr(0, cut));
    if (!n) n = &child(std::string(path.substr(0, cut)));
    return cut == path.npos ? *n : n->at(path.substr(cut + 1));
}

Node& Node::copyLook(Node& under) const {
    const Vec2 at = pos(); // first, as this may run the layout, which would resize a copy without a place
    Node& n = under.child(name);
    n.kind = kind;
    n.size = size;
    n.scale = scale;
    n.shift = shift;
    n.alpha = alpha;
    n.turn = turn;
    n.tint = tint;
    n.flash = flash;
    n.silhouette = silhouette;
    n.outline = outline;
    n.depth = depth;
    n.layer = layer;
    n.clip = clip;
    n.setActive(active_);
    n.dress.look = dress.look;
    n.dress.hint = dress.hint;
    n.dress.fixed = true;
    n.moveTo(at);
    if (visual_) n.adopt(visual_->copy(), visual_->updates_);
    for (auto& c : children_)
        if (c->active_ && !c->page) c->copyLook(n);
    return n;
}

void Node::touch() { // marks everything above it; a hidden node passes the mark on when it is shown
    for (Node* n = this; n; n = n->parent_) {
        if (!n->active_ && n != this) return void(n->laid.stale = true);
        n->laid.stale = true;
    }
    process_.touch();
}

Vec2 Node::pos() const {
    process_.arrange();
    return pos_;
}

void Node::moveTo(Vec2 to) {
    pos_ = to;
    dress.edge = {};
    if (!std::exchange(placed_, true)) touch(); // the remaining nodes fill the gap
}

Vec2 Node::onCanvas(Vec2 at) const {
    for (const Node* n = this; n; n = n->page ? nullptr : n->parent_)
        at = Vec2{at.x * n->scale.x * n->press, at.y * n->scale.y * n->press}.turned(n->turn) + n->pos() + n->shift;
    return at;
}

Vec2 Node::fromCanvas(Vec2 at) const {
    if (parent_ && !page) at = parent_->fromCanvas(at);
    at = (at - pos() - shift).turned(-turn);
    Vec2 by = scale * press;
    return {by.x != 0 ? at.x / by.x : 0, by.y != 0 ? at.y / by.y : 0};
}

void Node::plain() {
    scale = {1, 1};
    shift = {};
    press = alpha = fade = 1;
    turn = 0;
    tint = {};
    flash = 0;
    silhouette = {0, 0, 0, 0};
}

void Node::halt() {
    for (auto& t : tweens_)
        t->stop();
    for (auto& c : components_) {
        process_.cancelAll(c.get());
        c->onHalt();
    }
    for (auto& c : children_)
        c->halt();
}

std::unique_ptr<Node> Node::leave() {
    auto& all = parent_->children_;
    auto self = std::ranges::find_if(all, [&](auto& c) { return c.get() == this; });
    auto out = std::move(*self);
    all.erase(self);
    parent_->touch();
    parent_ = nullptr;
    return out;
}

void Node::destroy() { process_.dying_.emplace_back(this); }

void Node::destroyNow() {
    if (!parent_ || ended_) return; // being destroyed already
    ended_ = true;
    // Also if hiding an ancestor has not reached it yet.
    mark(false);
    wake();
    die();
    process_.graves_.push_back(leave()); // a handler of this node may still be running
}

void Node::die() {
    ended_ = true;
    live_ = false;
    end();
    for (auto& c : components_) {
        process_.cancelAll(c.get());
        c->end();
    }
    for (auto& c : children_)
        c->die();
}

void Node::destroyChildren() {
    std::vector<Node*> now; // children that hooks add meanwhile stay
    for (auto& c : children_)
        if (c->name != "~back") now.push_back(c.get());
    for (Node* c : now)
        if (c->parent_ == this) c->destroyNow();
}

void Node::moveUnder(Node& to) {
    if (&to == parent_ || !parent_ || ended_) return;
    for (const Node* n = &to; n; n = n->parent_)
        if (n == this) return process_.log.error("\"" + name + "\" cannot hang in itself");
    auto self = leave();
    parent_ = &to;
    to.children_.push_back(std::move(self));
    touch();
    mark(to.live_);
    if (!process_.building_) wake();
    if (parent_ == &to && to.ended_) die();
}

void Node::toLast() {
    if (!parent_) return;
    auto& all = parent_->children_;
    auto self = std::ranges::find_if(all, [&](auto& c) { return c.get() == this; });
    std::rotate(self, self + 1, all.end());
    touch();
}
