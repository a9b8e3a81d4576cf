// The scene tree: nodes, and the components that draw, take the finger or behave.
#pragma once
#include "engine/tree/Base.h"
#include <string>
#include <string_view>
#include <vector>

class Canvas;
class Component;
class FieldBase;
class Node;
class Process;
struct Tween;

// What sits on a node. The constructor runs before there is a node: set up in onCreate.
class Component : public Living {
public:
    Component() = default;
    virtual ~Component() = default;
    virtual void onCreate() {}  // once, when first active in the tree
    virtual void onEnable() {}  // each time it becomes active
    virtual void onStart() {}   // before its first frame
    virtual void onUpdate() {}  // each frame while active
    virtual void onDisable() {} // on hiding, also of an ancestor, and on destruction
    virtual void onHalt() {}    // what it has under way ends, as its node will be used for something else

    Node& node() const { return *node_; }
    Process& process() const;
    void setActive(bool on);
    bool isActive() const; // itself and everything around it

    // Calls a method later, on the scaled clock; with every, again after each such period. Hidden objects go on.
    template <class T> void invoke(float delay, void (T::*method)(), float every = 0) {
        schedule(delay, every, Handler<>(static_cast<T*>(this), method));
    }
    template <class T> void cancelInvoke(void (T::*method)()) { cancel(Handler<>(static_cast<T*>(this), method)); }
    void cancelInvokes();

private:
    friend class FieldBase;
    friend class Node;
    friend class Process;
    void schedule(float delay, float every, Handler<> what);
    void cancel(const Handler<>& what);
    void sync();
    void run(void (Component::*hook)());
    Node* node_ = nullptr;
    bool created_ = false, enabled_ = false, started_ = false, updates_ = false;
    std::vector<FieldBase*> fields_;
};

// Whether a class leaves onUpdate as it is; then the frames pass it by.
template <class T>
concept Still = std::same_as<decltype(&T::onUpdate), void (Component::*)()>;

// The part of a node that is seen. A node has at most one.
class Visual : public Component {
public:
    virtual void draw(Canvas&) = 0;
    virtual Visual* copy() const = 0; // the same look, nothing of the behaviour
};

// The part of a node that a finger meets. A node has at most one.
class Touch : public Component {
public:
    bool enabled = true;                         // a disabled one still covers what lies below
    std::string_view sound;                      // of a tap on it; empty: none
    bool often = false;                          // a quick second tap on it is meant; else nobody hears that one
    virtual void onPress(Vec2) {}                // places as seen from the centre of the node
    virtual void onStay() {}                     // pressed for half a second without moving away
    virtual void onDrag(Vec2, Vec2) {}           // place, step
    virtual void onRelease(Vec2) {}              // always follows a press or a drag
    virtual void onTap() {}                      // pressed and released without moving away
    virtual void onRefused() {}                  // tapped while it is not enabled
    virtual bool taps() const { return true; }   // False if a tap on this one is meant for what lies around it.
    virtual bool sinks() const { return false; } // is seen to be pressed

    // Takes a finger that sets out this way; else the next area above may. {}: any way, when nobody wanted this one.
    virtual bool drags(Vec2 /*way*/) const { return false; }
};

// Where a window belongs. Its sheet, banner and tabs take the colour, and who is at home looks over its edge.
struct Home {
    int hue = -1;                // degrees; -1: no colour of its own
    std::string picture, keeper; // a sprite and a model; empty: none
    std::string music = {};      // empty: that of the town
};

// Strip: its ends lean to the right. Arch: a window, round above.
enum class Outline : uint8_t { Box, Round, Ring, Arch, Strip };

// How the flow and the layout file dress a node; the theme draws it by its name.
struct Dress {
    Ref<Node> on;       // the button or bar whose caption this label is
    std::string look;   // entry of the theme; empty: nothing is drawn
    bool fixed = false; // set by a layout file: the flow keeps it
    std::string later;  // such a look of a button that cannot be pressed now
    std::string hint;   // what a layout file asks of the flow
    std::string key;    // of its text, "Class.field"
    Vec2 edge, at;      // edge -1 or 1: its place is "at" from that edge of the canvas, until code moves it
    bool stays = false; // when what is around it scrolls
    Vec2 board;         // what stands on it has its place for this size, and grows and shrinks with it
    Vec2 bars;          // of a page: what others cover above (x) and below (y); the flow keeps to the rest
    std::shared_ptr<const Home> home; // of a page, set by whoever makes it
    bool guest = false;               // it had none and took that of the window from which it was opened
    Handler<> leave;                  // what its closing button does that has no handler; empty: it hides the page
};

// What the flow remembers of a node, so that only what was touched is laid out again.
struct Laid {
    bool stale = true;             // it was touched since, or something in it
    unsigned run = 0, put = 0;     // of the flow: when it was laid out, when it was given its place
    Vec2 room;                     // the width and height it had to fill then; height 0: as tall as it likes
    float height = 0;              // what it took
    float width = -1, natural = 0; // how tall it likes to be at this width
    Vec2 corner;                   // its upper left, seen from that of its parent, y downwards
    Vec2 text;                     // the size of a label's text
    size_t name = 0;               // what the words of this name told
    unsigned topics = 0;
};

// One thing in the tree: a place, children and components. Positions are the centre of the node seen from the
// centre of its parent, y upwards.
class Node final : public Living {
public:
    Node(Process& process, std::string name);
    ~Node();
    std::string name, kind; // kind: the class of the panel or row that sits here
    int number = 0;         // among widgets that differ only by number, from 1
    size_t record = 0;      // of a list's row: which record it shows; 0: it is none, or nobody knows
    Vec2 size, scale{1, 1};
    Vec2 shift;                // what an entrance adds to the place
    float press = 1;           // how far a finger pushes it in
    float alpha = 1, turn = 0; // turn: degrees against the clock
    float fade = 1;            // what an entrance takes of alpha; for a finger it is there
    Color tint;                // multiplies the colours of everything in it
    float flash = 0;           // so much white covers everything in it, in its own shape: it was struck
    // Covers everything in it in the same way; a full one leaves a shadow of this colour. A tween lets it step out:
    //   stranger->node().silhouette = {42, 28, 72};
    //   process().tween(stranger->node(), Motion::Silhouette, Color{42, 28, 72}, Color{42, 28, 72, 0}, .4f);
    Color silhouette{0, 0, 0, 0};
    int depth = 0;                   // among siblings and among pages, higher is drawn later
    int layer = 0;                   // -1 to 2; with all that is in it, before or after everything else of its page
    Outline outline = Outline::Box;  // in which clip cuts what is in it; turned with nothing
    bool clip = false, page = false; // page: a layer of its own over the whole canvas, wherever it hangs in the tree
    Dress dress;
    mutable Laid laid;

    Vec2 pos() const; // brings the flow up to date first
    Vec2 rest() const { return pos_; }
    void moveTo(Vec2 to);               // from now on the flow leaves this node alone
    void settle(Vec2 to) { pos_ = to; } // for the flow
    bool placed() const { return placed_; }
    Vec2 onCanvas(Vec2 place = {}) const; // a place seen from its centre, as seen from the middle of the canvas
    Vec2 fromCanvas(Vec2 at) const;       // and back
    void plain();                         // looks as new: upright, full size, no tint
    void halt();                          // ends the timers, tweens and moves of all that is in it
    void touch();                         // something changed that may move others

    Process& process() const { return process_; }
    Node* parent() const { return parent_; }
    const std::vector<std::unique_ptr<Node>>& children() const { return children_; }
    const std::vector<std::unique_ptr<Component>>& components() const { return components_; }
    Visual* visual() const { return visual_; }
    Touch* touchArea() const { return touch_; }
    bool active() const { return active_; }
    bool live() const { return live_; } // active with all its ancestors
    void setActive(bool on);
    void destroy();         // at the end of the frame
    void destroyNow();      // out of the tree at once; the memory stays until the end of the frame
    void destroyChildren(); // what a layout file put behind them stays
    void moveUnder(Node& parent);
    void toLast();
    void sortByName(); // as text; equal names keep their order

    Node& child(std::string name);           // makes one
    Node* find(std::string_view path) const; // "a/b"; "#2" is the second child
    Node& at(std::string_view path);         // finds or makes; "" is the node itself
    Node& copyLook(Node& under) const;       // what is seen at this moment, without any behaviour
    template <class T> T* get() const {
        for (auto& c : components_)
            if (T* t = dynamic_cast<T*>(c.get())) return t;
        return nullptr;
    }
    template <class T> T& need() { return get<T>() ? *get<T>() : add<T>(); }
    template <class T> T& add() {
        T* made = new T;
        adopt(made, !Still<T>);
        return *made;
    }
    template <class T> T* around() const { // the nearest one above
        for (Node* n = parent_; n; n = n->parent_)
            if (T* t = n->get<T>()) return t;
        return nullptr;
    }

private:
    friend class Component;
    friend class Process;
    void adopt(Component* made, bool updates);
    void bind(Component& made);
    bool mark(bool above);
    void wake();
    void die();
    std::unique_ptr<Node> leave();
    Process& process_;
    Node* parent_ = nullptr;
    Vec2 pos_;
    bool active_ = true, live_ = false, placed_ = false, ended_ = false;
    Visual* visual_ = nullptr;
    Touch* touch_ = nullptr;
    std::vector<std::unique_ptr<Node>> children_;
    std::vector<std::unique_ptr<Component>> components_;
    std::vector<std::unique_ptr<Tween>> tweens_;
};
