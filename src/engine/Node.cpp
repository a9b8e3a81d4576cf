#include "engine/Node.h"
#include "engine/Fields.h"
#include "engine/Layouts.h"
#include "engine/Process.h"
#include <algorithm>

// --- components ---

Process& Component::process() const { return node_->process(); }
void Component::setActive(bool on) { node_->setActive(on); }
bool Component::isActive() const { return node_->live(); }
void Component::schedule(float delay, float every, Handler<> what) { process().after(delay, std::move(what), every); }
void Component::cancel(const Handler<>& what) { process().cancel(what); }
void Component::cancelInvokes() { process().cancelAll(this); }

void Component::sync() { // any hook may hide, show or destroy the node: look again after each
    if (node_->live() && !created_) {
        created_ = true;
        process().starting_.emplace_back(this);
        onCreate();
    }
    if (node_->live() && !enabled_) {
        enabled_ = true;
        for (auto* f : fields_) f->enabled(true);
        onEnable();
    }
    if (!node_->live() && enabled_) {
        enabled_ = false;
        for (auto* f : fields_) f->enabled(false);
        onDisable();
    }
}

// --- nodes ---

Node::Node(Process& process, std::string name) : name(std::move(name)), process_(process) {}
Node::~Node() = default;

void Node::sync(bool above) {
    live_ = above && active_;
    for (size_t i = 0; i < components_.size(); ++i) components_[i]->sync();
    std::vector<Node*> now;
    now.reserve(children_.size());
    for (auto& c : children_) now.push_back(c.get());
    for (Node* c : now)
        if (c->parent_ == this) c->sync(live_); // destroyed ones have no parent, and their memory stays for this frame
}

void Node::setActive(bool on) {
    if (active_ == on) return;
    active_ = on;
    touch();
    if (!process_.building_) sync(parent_ && parent_->live_);
}

void Node::adopt(Component* c) {
    Component& made = *c;
    made.node_ = this;
    components_.emplace_back(c);
    if (auto* v = dynamic_cast<Visual*>(c)) {
        if (visual_) process_.log.error("two parts draw on \"" + name + "\"");
        visual_ = v;
    }
    if (auto* t = dynamic_cast<Touch*>(c)) {
        if (touch_) process_.log.error("two touch areas on \"" + name + "\"");
        touch_ = t;
    }
    ++process_.building_; // parts of a panel get their hooks after the whole panel is bound
    for (auto* f : made.fields_) f->make(*this);
    auto fields = made.fields_;
    std::stable_sort(
        fields.begin(), fields.end(), [](auto* a, auto* b) { return std::ranges::count(a->path(), '/') < std::ranges::count(b->path(), '/'); });
    for (auto* f : fields) f->bind(*this);
    process_.layouts().dress(made, made.fields_);
    touch();
    if (--process_.building_ == 0) sync(parent_ ? parent_->live_ : live_);
}

Node& Node::child(std::string name) {
    auto& c = children_.emplace_back(std::make_unique<Node>(process_, std::move(name)));
    c->parent_ = this;
    c->live_ = live_;
    touch();
    return *c;
}

Node* Node::find(std::string_view path) const {
    auto cut = path.find('/');
    auto head = path.substr(0, cut);
    Node* found = nullptr;
    if (head.size() > 1 && head[0] == '#') {
        size_t n = std::stoul(std::string(head.substr(1))) - 1;
        if (n < children_.size()) found = children_[n].get();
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
    Node& n = under.child(name);
    n.kind = kind, n.size = size, n.scale = scale, n.shift = shift, n.alpha = alpha, n.turn = turn, n.tint = tint;
    n.depth = depth, n.layer = layer, n.clip = clip, n.active_ = active_;
    n.dress.look = dress.look, n.dress.hint = dress.hint, n.dress.fixed = true;
    n.moveTo(pos());
    if (visual_) n.adopt(visual_->copy());
    for (auto& c : children_)
        if (c->active_ && !c->page) c->copyLook(n);
    return n;
}

void Node::touch() { // all the way up: a hidden part may have been touched before
    for (Node* n = this; n; n = n->parent_) n->laid.stale = true;
    process_.touch();
}

Vec2 Node::pos() const { return process_.arrange(), pos_; }

void Node::moveTo(Vec2 to) {
    pos_ = to, dress.edge = {};
    if (!std::exchange(placed_, true)) touch(); // the others close up
}

Vec2 Node::onCanvas() const {
    Vec2 at;
    for (const Node* n = this; n->parent_; n = n->parent_) {
        at = at + n->pos() + n->shift;
        if (n->page) break;
        Vec2 by = n->parent_->scale * n->parent_->press;
        at = {at.x * by.x, at.y * by.y};
    }
    return at;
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
    if (!parent_) return;
    sync(false);
    if (!parent_) return; // a hook was faster
    die();
    process_.graves_.push_back(leave()); // a handler of this very node may still be running
}

void Node::die() {
    end();
    for (auto& c : components_) c->end();
    for (auto& c : children_) c->die();
}

void Node::destroyChildren() {
    while (!children_.empty()) children_.back()->destroyNow();
}

void Node::moveUnder(Node& parent) {
    if (&parent == parent_) return;
    auto self = leave();
    parent_ = &parent;
    parent.children_.push_back(std::move(self));
    touch();
    sync(parent.live_);
}

void Node::toLast() {
    auto& all = parent_->children_;
    auto self = std::ranges::find_if(all, [&](auto& c) { return c.get() == this; });
    std::rotate(self, self + 1, all.end());
    touch();
}

void Node::sortByName() {
    std::ranges::stable_sort(children_, {}, [](auto& c) -> const std::string& { return c->name; });
    touch();
}
