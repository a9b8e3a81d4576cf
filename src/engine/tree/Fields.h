// A panel declares the nodes that it needs as members of its class:
//   Field<Button> buyBtn{this, "buyBtn"};
#pragma once
#include "engine/tree/Node.h"

// Finds the part T of a node, or adds it; for T = Node, returns the node itself. A header can have a Field of a class
// that is only declared there, which avoids including its header:
//   class HeroBox;
//   extern template Ref<HeroBox> partIn(Node&);    // and in HeroBox.cpp: template Ref<HeroBox> partIn(Node&);
template <class T> Ref<T> partIn(Node& n) {
    if constexpr (std::same_as<T, Node>)
        return &n;
    else
        return &n.need<T>();
}

// Base of the members that a component declares. All are bound before any hook runs.
class FieldBase {
public:
    FieldBase(Component* owner, std::string_view path);
    FieldBase(const FieldBase&) = delete;
    virtual ~FieldBase() = default;
    virtual void make(Node&) {}   // makes the nodes, in the order of declaration
    virtual void bind(Node&) {}   // finds the parts; shorter paths come first
    virtual void enabled(bool) {} // called with the panel's onEnable and onDisable
    std::string_view path() const { return path_; }

protected:
    std::string_view path_;
};

enum Shown { Visible, Hidden }; // state at the start

// Names one node, or several numbered ones: "#" in the path stands for the number.
class NodeField : public FieldBase {
public:
    NodeField(Component* owner, std::string_view path, int count, Shown at)
        : FieldBase(owner, path), count_(count), hidden_(at == Hidden) {}
    void make(Node& root) override;
    void bind(Node& root) override;

protected:
    virtual void take(Node&) = 0;

private:
    std::string pathOf(int i) const;
    int count_; // 0: a single node without a number
    bool hidden_;
};

// One widget, component or (Field<Node>) plain node. "" is the panel's own node. Missing nodes and parts are made.
template <class T> class Field : public NodeField, public Ref<T> {
public:
    Field(Component* owner, std::string_view path, Shown at = Visible) : NodeField(owner, path, 0, at) {}

private:
    void take(Node& n) override { Ref<T>::operator=(partIn<T>(n)); }
};

// Several widgets of one kind, numbered from 1. Each node knows its number.
template <class T> class Fields : public NodeField {
public:
    Fields(Component* owner, std::string_view path, int count, Shown at = Visible)
        : NodeField(owner, path, count, at) {}
    T& operator[](size_t i) const { return *all_.at(i); } // i counts from 0
    size_t size() const { return all_.size(); }
    auto begin() const { return all_.begin(); }
    auto end() const { return all_.end(); }

private:
    void take(Node& n) override { all_.push_back(partIn<T>(n)); }
    std::vector<Ref<T>> all_;
};

// Shows or hides what comes and goes together:
//   showIf(there && cheaper, sale, saleTxt);
template <class... Parts> void showIf(bool on, const Parts&... parts) { (parts->setActive(on), ...); }

// Makes a new, active T each time, such as a row of a list.
template <class T> class Template {
public:
    explicit Template(std::string_view name) : name_(name) {}
    T& make(Node& under) const { return under.child(std::string(name_)).template add<T>(); }

private:
    std::string_view name_;
};

// For things that come and go all the time, as on maps and in fights: unused ones are hidden and used again.
template <class T> class Pool {
public:
    T& take(Node& under) { // active and drawn last; the look of its node is reset, but T keeps its own values
        while (!idle_.empty()) {
            Ref<T> t = std::move(idle_.back());
            idle_.pop_back();
            if (!t) continue; // destroyed with its parent
            Node& n = t->node();
            n.moveUnder(under);
            n.toLast();
            n.plain();
            n.setActive(true);
            return *t;
        }
        return under.child("").template add<T>();
    }
    void give(T& used) { // hides it and ends its timers and motions
        for (auto& t : idle_)
            if (t == &used) return;
        used.node().halt();
        used.setActive(false);
        idle_.emplace_back(&used);
    }

private:
    std::vector<Ref<T>> idle_;
};

// The nearest T above the owner in the tree, found on first use.
template <class T> class Around {
public:
    explicit Around(Component* owner) : owner_(owner) {}
    T* get() const {
        if (!found_) found_ = owner_->node().template around<T>();
        return found_.get();
    }
    T* operator->() const { return there(get()); }
    explicit operator bool() const { return get(); }

private:
    Component* owner_;
    mutable Ref<T> found_;
};

// The first T anywhere in the outermost panel around the owner, found on first use.
template <class T> class Link {
public:
    explicit Link(Component* owner) : owner_(owner) {}
    T* get() const {
        if (found_) return found_.get();
        const Node* top = &owner_->node();
        for (const Node* n = top; n; n = n->parent())
            if (!n->kind.empty()) top = n;
        return (found_ = seek(*top)).get();
    }
    T* operator->() const { return there(get()); }
    explicit operator bool() const { return get(); }

private:
    static T* seek(const Node& n) {
        if (T* t = n.get<T>()) return t;
        for (auto& c : n.children())
            if (T* t = seek(*c)) return t;
        return nullptr;
    }
    Component* owner_;
    mutable Ref<T> found_;
};
