// The scene tree: nodes and their components, which draw, react to touches or contain behaviour.
#pragma once
#include "engine/tree/Base.h"
#include <functional>
#include <string>
#include <string_view>
#include <vector>

class Canvas;
class Component;
class FieldBase;
class Node;
class Process;
struct Tween;

// A part of a node. The constructor runs before it has a node, so set it up in onCreate.
class Component : public Living {
public:
    Component() { life()->part = this; }
    virtual ~Component() = default;
    virtual void onCreate() {}  // once, when it is first active in the tree
    virtual void onEnable() {}  // each time it becomes active
    virtual void onStart() {}   // before its first frame
    virtual void onUpdate() {}  // each frame while active
    virtual void onDisable() {} // when it or a node around it is hidden or destroyed
    virtual void onHalt() {}    // end all that is under way: the node will be used for something else

    Node& node() const { return *node_; }
    Process& process() const;
    void setActive(bool on);
    bool isActive() const; // true if it and everything around it is active

    // Calls a method after a delay in scaled seconds. If "every" is set, the call is repeated after each such time.
    // Timers go on while the object is hidden.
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

// True for classes without an onUpdate of their own; they cost nothing in a frame.
template <class T>
concept Still = std::same_as<decltype(&T::onUpdate), void (Component::*)()>;

// The visible part of a node. A node has at most one.
class Visual : public Component {
public:
    virtual void draw(Canvas&) = 0;
    virtual Visual* copy() const = 0; // copies the look, not the behaviour
};

// The part of a node that reacts to touches. A node has at most one.
class Touch : public Component {
public:
    bool enabled = true;                         // a disabled one still covers what lies below it
    std::string_view sound;                      // effect for a tap; empty: none
    bool often = false;                          // made for quick taps: hears each of a finger that stays on it
    bool reward = false;                         // in a row: golden, and taken at any speed
    bool calm = false;                           // leads away, or can't be taken back: waits until the finger rests
    std::function<std::string()> tells;          // what it is, for a finger that rests on it; "": nothing to tell now
    virtual void onPress(Vec2) {}                // places are relative to the centre of the node
    virtual void onStay() {}                     // pressed for half a second without moving away
    virtual void onDrag(Vec2, Vec2) {}           // place, and movement since the last call
    virtual void onRelease(Vec2) {}              // always follows a press or a drag
    virtual void onTap() {}                      // pressed and released without moving away
    virtual void onRefused() {}                  // tapped while it is not enabled
    virtual bool taps() const { return true; }   // false: taps on it go to the node around it
    virtual bool sinks() const { return false; } // sinks a little while pressed

    // True if it takes a drag in this direction. If not, the areas around it are asked; if none wants it, all are asked
    // again with {}, which means any direction.
    virtual bool drags(Vec2 /*way*/) const { return false; }
};

// The feature to which a window belongs: it gives the colour of sheet, banner and tabs, and the figure that looks over
// the edge.
struct Home {
    int hue = -1;                // degrees; -1: no colour of its own
    std::string picture, keeper; // names of a picture and of a figure's model; empty: none
    std::string music = {};      // empty: the music of the town
};

// Strip: a box whose ends lean to the right. Arch: a window with a round top.
enum class Outline : uint8_t { Box, Round, Ring, Arch, Strip };

// How a node is dressed by the flow or a layout file. The theme draws the named look.
struct Dress {
    Ref<Node> on;       // for a caption: its button or bar
    std::string look;   // entry of the theme; empty: nothing is drawn
    bool fixed = false; // set by a layout file, so the flow doesn't change it
    std::string later;  // for a button that is faint: its usual look
    std::string hint;   // instructions of a layout file for the flow
    std::string key;    // key of its text, "Class.field"
    Vec2 edge, at;      // edge: -1 or 1: "at" is relative to that edge of the canvas, until code moves it
    struct {
        bool left = false, right = false, top = false, bottom = false;
    } reach;             // these sides keep their distance to those of the window
    Vec2 usual, reached; // sizes: in a window of the usual shape; in the one that is open
    bool stays = false;  // does not scroll with its list
    Vec2 board;          // the size for which its contents were placed; they are scaled with the node
    Vec2 bars;           // for a page: heights covered by bars above (x) and below (y), which the flow leaves free
    std::shared_ptr<const Home> home; // for a page; set by whoever makes it
    bool guest = false;               // it has no home and borrows that of the window from which it was opened
    Handler<> leave;                  // for a page: called by a closing button without a handler; empty: hide the page
};

// What the flow remembers about a node, so that only touched nodes are laid out again.
struct Laid {
    bool stale = true;             // it or something in it was touched since the last layout
    unsigned run = 0, put = 0;     // number of the layout in which it was measured (run) and placed (put)
    Vec2 room;                     // the space that it had then; height 0: unlimited
    float height = 0;              // the height that it used
    float width = -1, natural = 0; // width, and the height that it would like at this width
    Vec2 corner;                   // upper left corner, relative to the parent's, y downwards
    Vec2 text;                     // the size of a label's text
    size_t name = 0;               // what the flow has read from the node's name
    unsigned topics = 0;
};

// One thing in the tree: a place, children and components. Places are those of the centre, relative to the centre of
// the parent, y upwards.
class Node final : public Living {
public:
    Node(Process& process, std::string name);
    ~Node();
    std::string name, kind; // kind: name of the panel or row class on this node
    int number = 0;         // number among widgets with the same name, from 1
    size_t record = 0;      // for a row of a list: key of its record; 0: none
    Vec2 size, scale{1, 1};
    Vec2 shift;                // added to the place by an entrance
    float press = 1;           // factor of the size while a finger presses it
    float alpha = 1, turn = 0; // turn: degrees, anticlockwise
    float fade = 1;            // multiplies alpha during an entrance; touches ignore it
    Color tint;                // multiplies the colours of the node and everything in it
    float flash = 0;           // 0 to 1: how white the node and everything in it is, as when a figure is hit
    // Colours the node and everything in it evenly; an opaque colour leaves only its shape. A tween reveals it:
    //   stranger->node().silhouette = {42, 28, 72};
    //   process().tween(stranger->node(), Motion::Silhouette, Color{42, 28, 72}, Color{42, 28, 72, 0}, .4f);
    Color silhouette{0, 0, 0, 0};
    int depth = 0;                   // siblings and pages with a higher depth are drawn later
    int layer = 0;                   // -1 to 2: drawn before or after all other layers of the page
    Outline outline = Outline::Box;  // shape to which clip cuts; not turned with the node
    bool clip = false, page = false; // page: a layer over the whole canvas, wherever it is in the tree
    double since = -1e9;             // real time of the last renew(), or for a page of its opening
    Dress dress;
    mutable Laid laid;

    Vec2 pos() const; // place after a layout, if one is due
    Vec2 rest() const { return pos_; }
    void moveTo(Vec2 to);               // from now on the flow doesn't move this node
    void settle(Vec2 to) { pos_ = to; } // used by the flow
    bool placed() const { return placed_; }
    Vec2 onCanvas(Vec2 place = {}) const; // from a place relative to its centre to one relative to the canvas
    Vec2 fromCanvas(Vec2 at) const;       // the opposite
    void plain();                         // resets turn, scale, tint and the like
    void halt();                          // ends all timers and tweens in it
    void touch();                         // a change that may move other nodes
    void renew(); // tells that a tap on it now does something else, so that nobody taps on without having seen it

    Process& process() const { return process_; }
    Node* parent() const { return parent_; }
    const std::vector<std::unique_ptr<Node>>& children() const { return children_; }
    const std::vector<std::unique_ptr<Component>>& components() const { return components_; }
    Visual* visual() const { return visual_; }
    Touch* touchArea() const { return touch_; }
    bool active() const { return active_; }
    bool live() const { return live_; } // active, like everything around it
    void setActive(bool on);
    void destroy();         // at the end of the frame
    void destroyNow();      // removed from the tree at once; the memory is freed at the end of the frame
    void destroyChildren(); // all but those that a layout file has put behind the others
    void moveUnder(Node& parent);
    void toLast();

    Node& child(std::string name);           // makes a new child
    Node* find(std::string_view path) const; // "a/b"; "#2" is the second child; null: there is none
    Node& at(std::string_view path);         // like find, but makes what is missing; "" is the node itself
    Node& copyLook(Node& under) const;       // copies the current look without any behaviour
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
    template <class T> T* around() const { // the nearest T above it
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
