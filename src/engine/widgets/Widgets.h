// The widgets that panels name: labels, pictures, buttons, switches, sliders, text inputs and scrolling areas.
#pragma once
#include "engine/tree/Fields.h"

enum class Face { Regular, Bold, Title, Symbols };
enum class Key;
struct TextBlock;

// Text with colour markup: [RRGGBB] [RRGGBBAA] [-] [b] [i] [u] [s] [url=…]; every other bracket prints as written.
class Label : public Visual {
public:
    void set(std::string text);
    const std::string& text() const { return text_; }
    std::string plainText() const;        // what is read, without markup
    const TextBlock& block() const;       // as it is drawn: broken for the width of the node
    Vec2 measure(float width = 0) const;  // 0: as long as it likes
    std::string linkAt(Vec2 place) const; // the address under a finger
    void draw(Canvas&) override;
    Visual* copy() const override;

    int size = 0; // 0: the flow decides, as for the next three
    Face face = Face::Regular;
    Color color{0, 0, 0, 0};
    int align = -1;      // -1 left, 0 centre, 1 right
    std::string caption; // stands before a number
    std::string letters; // white, gold, green, orange, red, silver or any RRGGBB: one line in letters with a contour
    int down = 0;        // written from above to below, in so many columns from right to left
    bool wraps = false;
    // What the flow shows instead when there is no room for all, and the smaller size that it found. A new text begins
    // without them.
    std::string cut;
    int shrunk = 0;
    int shownSize() const { return shrunk ? shrunk : size ? size : 18; }
    bool abridged() const; // it ends early, in "…"
    enum { Size = 1, Font = 2, Ink = 4, Align = 8 };
    int fixed = 0; // what a layout file has set and the flow keeps

protected:
    Label* like(const Label& other); // for copies

private:
    const std::string& shown() const;
    const TextBlock& lay(float width) const;
    std::string text_;
    mutable std::string shown_;
};

// Text of players inside markup: every bracket in it prints as written.
std::string plain(std::string_view text);

// A picture by name: an icon, a frame, a bar. Also what is called a texture: a picture as large as a view.
class Sprite : public Visual {
public:
    void set(std::string name);
    void set(std::string name, float part) {
        set(std::move(name));
        fill(part);
    }
    void fadeTo(std::string name, float seconds = .5f); // the new picture comes over the old one; a whole scene too
    const std::string& name() const { return name_; }
    void fill(float part) { part_ = part > 0 ? std::min(part, 1.f) : 0; } // a bar shows this part of its width
    float part() const { return part_; }
    virtual bool bar() const; // by its name, as it may be full
    float every = 0;          // repeats this often along the height of the node, from its place upwards
    Color tint;
    bool grey = false;
    bool light = false; // adds up with what is there, as rays and glows do
    void draw(Canvas&) override;
    Visual* copy() const override;

protected:
    virtual void paint(Canvas&, const std::string& name, Color tint);

private:
    std::string name_, before_; // before_: the one that fades
    double since_ = 0;
    float seconds_ = 0;
    float part_ = 1;
};
using Texture = Sprite;

// A bar that tells several values in one, each a share of the whole:
//   Field<Gauge> hp{this, "hp"}, siege{this, "siege"};
//   hp->held = .5f; hp->lost = .2f;        what was there until now stays white behind it
//   siege->held = .6f; siege->sides = true; the rest belongs to the other side, and a mark stands between them
class Gauge : public Sprite {
public:
    enum Way { Right, Left, Up };
    float held = 0, gained = 0, lost = 0; // gained comes on top of held, paler
    bool sides = false;
    Way way = Right;                                                                     // in which it grows
    std::string color = "barFill", other = "barRed", more = "barGain", less = "barLost"; // looks
    bool bar() const override { return true; }
    void draw(Canvas&) override;
    Visual* copy() const override;
};

// Darkens the whole screen but for the place of its node, or for a widget: where a celebration happens, where to tap.
//   veil->spares = &okBtn->node();
class Veil : public Visual {
public:
    Ref<Node> spares;
    bool round = true; // an oval, else a box
    void draw(Canvas&) override;
    Visual* copy() const override;
};

// The light in which everything below is seen. Unlike a veil it leaves an evening its colours, and lamps their warmth.
class Dimmer : public Visual {
public:
    Color light{170, 162, 216};
    void draw(Canvas&) override;
    Visual* copy() const override;
};

// Pictures in turn: "spark1", "spark2" … once, or again and again.
class Frames : public Visual {
public:
    float rate = 12; // pictures a second
    // end: after the last, when it does not loop
    void play(std::string name, int count, bool loops = true, Handler<> end = {});
    bool playing() const { return !name_.empty(); }
    void onUpdate() override;
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    int shown() const { return int((now() - since_) * rate + .001); }
    double now() const;
    std::string name_, picture_;
    int count_ = 0;
    bool loops_ = true;
    double since_ = 0;
    Handler<> end_;
};

// A hero or monster, painted from the name of its model.
// A person is as tall as the node and stands on its place; without a size of its own the figure fits the node around
// it.
//
//   stand, walk, charge                  charge: runs with what it holds before it
//   attack, hurt, dead, throw            these end; then it stands again, but for the dead
//   cheer, wave, point                   cheer: leaps and raises what it holds
//   work, haul, carry, eat               work: swings what it holds; haul: on a rope; carry: something broad
//   sit, lie, sleep, wake                on its place: the ground, a bench, a bed; lie: was beaten; wake: stretches
//   hang, tiptoe                         hang: by both hands, whose cord goes up beside the head
//
// Hands are free where they have to be. A tool takes the place of the weapon: show(holding(hero.mod, Tool::Hammer)).
class Animation : public Visual {
public:
    std::string model, action;
    float speed = 1;
    bool endsWithBlow = false; // an attack does not come back from its blow: in a fight it counts at the end
    void show(std::string model);
    void play(const std::string& action, Handler<> end = {});
    float top() const; // of the head, in units above the feet, for what hovers there
    void onUpdate() override;
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    bool loops() const;
    int frame() const;
    float high() const;
    double since_ = 0;
    Handler<> end_;
};

class Button : public Touch {
public:
    Button() { sound = "click"; }
    Handler<> onClick;
    Handler<bool> onHold;                       // true at the press, false at the release
    Handler<Vec2> onMove;                       // steps of a finger that moves on it; then it is no tap
    Handler<> onLong;                           // held for half a second; then the release is no tap
    void enable(bool on, std::string why = ""); // why it can't be pressed now: a tap tells it
    void tap();                                 // what a finger's tap does
    void wait(bool on); // What its tap asked for is under way, which it shows. As often off as on.

    void onPress(Vec2) override;
    void onStay() override;
    void onDrag(Vec2, Vec2 step) override { onMove(step); }
    void onRelease(Vec2) override;
    void onTap() override;
    void onRefused() override;
    bool taps() const override; // without a click only what follows a long press, which had a meaning of its own
    void onDisable() override { onRelease({}); } // what is shown while it is held must go
    bool sinks() const override { return true; }
    bool drags(Vec2) const override { return bool(onMove); }

private:
    bool leaves() const;
    bool holding_ = false;
    std::string why_;
    int waits_ = 0;
};

// A tab or a check box. In a group (nodes with the same parent) one is on. Switching it from code runs no handler.
class Toggle : public Touch {
public:
    Toggle() { sound = "click"; }
    Handler<bool> onChange; // by a finger only
    bool group = false;
    Ref<Node> page; // shown exactly while it is on
    // captions while it is on, while it is off; otherwise its children highLight and gray, if there are
    Ref<Node> lit, dim;
    bool on() const { return on_; }
    void set(bool on);
    void tap();
    void onCreate() override { show(); }
    void onTap() override { tap(); }
    bool sinks() const override { return true; }

private:
    void show();
    bool on_ = false;
};

// A value from 0 to 1. With steps it rests only on that many equal distances.
class Slider : public Touch {
public:
    Slider() { often = true; }
    Handler<float> onChange; // by a finger only
    int steps = 0;
    float value() const { return value_; }
    void set(float value);
    void onPress(Vec2 at) override { pressed_ = at; }
    void onTap() override { onDrag(pressed_, {}); }
    void onDrag(Vec2 at, Vec2) override;
    bool drags(Vec2 way) const override { return std::abs(way.x) >= std::abs(way.y); }

private:
    float value_ = 0;
    Vec2 pressed_;
};

// One line, or several, that the player types. Lengths count UTF-16 units and never cut a character in half.
class Input : public Touch {
public:
    Input() { often = true; }
    Handler<std::string> onSubmit;
    Handler<> onChange; // by typing only
    std::string hint;   // shown while it is empty
    int limit = 0;      // 0: none
    int font = 0;       // of what is written; 0: the usual one
    bool secret = false, lines = false;
    const std::string& text() const { return text_; }
    void set(std::string text);
    void type(std::string_view text);                     // as a keyboard would, at the caret
    void compose(std::string_view letters, size_t caret); // not finished: what is typed next takes their place
    void key(Key which);
    bool focused() const;
    const std::string& unfinished() const { return unfinished_; }
    size_t caretInUnfinished() const { return inUnfinished_; }
    size_t caret() const { return caret_; }
    bool chosen() const { return chosen_ && focused(); } // all of it: what is typed next takes its place
    void onPress(Vec2 at) override { pressed_ = at; }
    void onTap() override; // the caret goes to the finger; a text that nobody typed is chosen first

private:
    std::string text_;
    std::string unfinished_;              // at the caret
    size_t caret_ = 0, inUnfinished_ = 0; // in bytes, between characters
    bool chosen_ = false, typed_ = false;
    Vec2 pressed_;
};

// A node whose content is larger and is moved by the finger.
class Scroll : public Touch {
public:
    bool lying = false;           // moves sideways
    float length = 0, offset = 0; // of the content; how far it is moved
    Handler<> onMove;             // after each change of the offset
    void moveBy(Vec2 step);
    void moveTo(float offset);
    void reveal(const Node& inside); // moves no more than needed to show it whole
    float room() const;              // how far it can be moved
    void toStart();
    bool halt(); // ends a glide; true if it was a fast one
    bool drags(Vec2 way) const override;
    void onDrag(Vec2, Vec2 step) override;
    void onRelease(Vec2) override { held_ = false; }
    void onUpdate() override; // glides on and comes back from beyond its ends

protected:
    void shift(float offset);

private:
    float speed_ = 0, pulled_ = 0; // a frame
    bool held_ = false;
};

// Rows under each other, the children of the node itself. Their order is that of the tree.
class List : public Scroll {
public:
    bool sorted = false; // by the names of the rows, as text, at each reposition
    void reposition();   // sorts and goes back to the start
    void refresh();      // sorts; what is seen stays where it is, also when rows came or went above
    void clear() { node().destroyChildren(); }

    struct Cells {      // of a long list, which has only the rows in view; their numbers say which ones they are
        int all = 0;    // how many there would be; 0: this is no such list
        int each = 0;   // in a line; the flow finds this and the rest once and keeps to it
        float step = 0; // from line to line
        float left = 0, next = 0; // where a line begins; from one row to the next
        Vec2 row;                 // size
        float room = 0;           // the width that all this is for; 0: to be found anew
    } cells;
};

// Children in cells, under each other and then side by side; hidden ones leave no gap unless told to keep it.
class Grid : public Component {
public:
    Vec2 cell{80, 80};
    int rows = 99;
    bool across = false, keepsGaps = false, sorted = false; // across: side by side first
    void reposition();
};

// Something to carry with the finger. Where it is let go, the nearest Drop below it is told. Inside a list that
// can be moved the finger must set out across the list.
class Drag : public Touch {
public:
    Drag() { sound = "click"; }
    Handler<> onClick;
    Handler<> onStart;     // before it is lifted, as it is then seen
    Handler<Node&> onDrop; // the target's node, or its own when there was none
    Handler<Node*> onOver; // the target below the finger is now this one; null: none, also when it was let go
    bool copies = true;    // a copy follows the finger and the original stays
    Ref<Node> shows;       // what of the node is seen to be carried; empty: all of it
    float lifts = 1;       // what is carried grows so much
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2 at) override;
    void onTap() override { onClick(); }
    void onDisable() override { putBack(); }
    bool drags(Vec2 way) const override;

private:
    void lift();
    void putBack();
    void goOver(Node* target);
    Node& shown() const { return shows ? *shows : node(); }
    Ref<Node> carried_, over_;
};
class Drop : public Component {
public:
    Handler<Node&> onDrop; // what was carried here
};

// Compiled once, for all panels.
extern template class Field<Node>;
extern template class Field<Label>;
extern template class Field<Sprite>;
extern template class Field<Button>;
extern template class Field<Toggle>;
extern template class Field<List>;
extern template class Fields<Node>;
extern template class Fields<Label>;
extern template class Fields<Sprite>;
extern template class Fields<Button>;
extern template class Handler<>;
