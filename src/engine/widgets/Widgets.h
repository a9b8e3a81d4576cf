// The widgets that panels name: labels, pictures, buttons, switches, sliders, text inputs and scrolling areas.
#pragma once
#include "engine/tree/Fields.h"

enum class Face { Regular, Bold, Title, Symbols };
enum class Key;
struct TextBlock;

// Text with markup: [RRGGBB] [RRGGBBAA] [-] [b] [i] [u] [s] [url=…], and [pic=NAME] for a small picture among the
// letters; every other bracket prints as written.
class Label : public Visual {
public:
    void set(std::string text);
    const std::string& text() const { return text_; }
    std::string plainText() const;        // without markup
    const TextBlock& block() const;       // as drawn: broken into lines for the width of the node
    Vec2 measure(float width = 0) const;  // size for this width; 0: in one line
    std::string linkAt(Vec2 place) const; // the address of a link at this place
    void draw(Canvas&) override;
    Visual* copy() const override;

    int size = 0; // 0: the usual one. For a label that it places, the flow sets these four unless they are fixed.
    Face face = Face::Regular;
    Color color{0, 0, 0, 0};
    int align = -1;      // -1 left, 0 centre, 1 right
    std::string caption; // shown before a number
    std::string letters; // one outlined line in this colour: white, gold, green, orange, red, silver or RRGGBB
    int down = 0;        // vertical text: number of columns, from right to left; 0: horizontal
    bool wraps = false;
    // Set by the flow if there is too little room: a shortened text, and a smaller size. A new text resets both.
    std::string cut;
    int shrunk = 0;
    int shownSize() const { return shrunk ? shrunk : size ? size : 18; }
    bool abridged() const; // it is shortened, so it contains "…"
    enum { Size = 1, Font = 2, Ink = 4, Align = 8 };
    int fixed = 0; // bits of the enum above: set by a layout file or by code, so the flow doesn't change them

protected:
    Label* like(const Label& other); // copies the text and how it looks

private:
    const std::string& shown() const;
    const TextBlock& lay(float width) const;
    std::string text_;
    mutable std::string shown_;
};

// Shows every bracket as written. Use it for texts of players inside markup.
std::string plain(std::string_view text);

// A picture by name: an icon, a frame, a bar, or a whole view.
class Sprite : public Visual {
public:
    void set(std::string name);
    void set(std::string name, float part) {
        set(std::move(name));
        fill(part);
    }
    void fadeTo(std::string name, float seconds = .5f); // the new picture slowly replaces the old one
    const std::string& name() const { return name_; }
    void fill(float part) { part_ = part > 0 ? std::min(part, 1.f) : 0; } // for a bar: the filled part of its width
    float part() const { return part_; }
    virtual bool bar() const; // a progress bar, as told by the name of its node or a part below 1
    Color tint;
    bool grey = false;
    bool light = false; // adds its light to what is below, like rays and glows
    void draw(Canvas&) override;
    Visual* copy() const override;

protected:
    virtual void paint(Canvas&, const std::string& name, Color tint);

private:
    std::string name_, before_; // before_: the picture that fades out
    double since_ = 0;
    float seconds_ = 0;
    float part_ = 1;
};
using Texture = Sprite;

// A bar with several values, each a part of the whole:
//   Field<Gauge> hp{this, "hp"}, siege{this, "siege"};
//   hp->held = .5f; hp->lost = .2f;        what was just lost is shown in white behind the rest
//   siege->held = .6f; siege->sides = true; the remaining part belongs to the other side, with a mark between them
class Gauge : public Sprite {
public:
    enum Way { Right, Left, Up };
    float held = 0, gained = 0, lost = 0; // gained: shown after "held" in a paler colour
    bool sides = false;
    Way way = Right;                                                                     // direction in which it grows
    std::string color = "barFill", other = "barRed", more = "barGain", less = "barLost"; // looks
    bool bar() const override { return true; }
    void draw(Canvas&) override;
    Visual* copy() const override;
};

// Colours everything below it like evening light. Unlike a shade, it keeps colours and lamps warm.
class Dimmer : public Visual {
public:
    Color light{170, 162, 216};
    void draw(Canvas&) override;
    Visual* copy() const override;
};

// Shows the pictures "spark1", "spark2" … in turn, once or repeatedly.
class Frames : public Visual {
public:
    float rate = 12; // pictures per second
    // end: called after the last picture if it doesn't loop.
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

// A hero or monster, painted from the name of its model. A person is as tall as the node and stands at its place. If
// the node has no size, the figure fits into the node around it.
//
//   stand, walk, charge                  charge: runs with the weapon held forward
//   attack, hurt, dead, throw            these end; afterwards it stands again, except when dead
//   cheer, wave, point                   cheer: leaps and raises what it holds
//   work, haul, carry, eat, toast        work: swings a tool; haul: pulls a rope; carry: something broad
//   sit, doze, lie, sleep, wake          on the ground, a bench or a bed; lie: beaten; wake: stretches
//   hang, tiptoe                         hang: by both hands, from a cord that goes up beside the head
//
// Weapons are put away where the hands are needed. To show a tool instead: show(holding(hero.mod, Tool::Hammer)).
class Animation : public Visual {
public:
    std::string model, action;
    float speed = 1;
    bool endsWithBlow = false; // an attack stays at its last blow instead of going back
    void show(std::string model);
    void play(const std::string& action, Handler<> end = {});
    float top() const; // height of the head above the feet
    Vec2 feet() const; // where they are on its node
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
    Handler<bool> onHold;                       // true when pressed, false when released
    Handler<Vec2> onMove;                       // movement of a finger on the button, which then is not a tap
    Handler<> onLong;                           // held for half a second; the release is then not a tap
    void enable(bool on, std::string why = ""); // why: shown after a tap while it is disabled
    const std::string& why() const { return why_; }
    void tap();          // the same as a player's tap
    bool leaves() const; // a closing or refusing button (closeBtn, cancelBtn) without a handler closes its window
    void wait(bool on);  // Shows that the server has not answered yet. Call it with false as often as with true.

    void onPress(Vec2) override;
    void onStay() override;
    void onDrag(Vec2, Vec2 step) override { onMove(step); }
    void onRelease(Vec2) override;
    void onTap() override;
    void onRefused() override;
    bool taps() const override;                  // one that does nothing only uses the end of a long press
    void onDisable() override { onRelease({}); } // ends what is shown while it is held
    bool sinks() const override { return true; }
    bool drags(Vec2) const override { return bool(onMove); }

private:
    bool holding_ = false;
    std::string why_;
    int waits_ = 0;
};

// A tab or a check box. In a group (nodes with the same parent) exactly one is on.
class Toggle : public Touch {
public:
    Toggle() { sound = "click"; }
    Handler<bool> onChange; // only after a tap, not after set()
    bool group = false;
    Ref<Node> page; // shown while the toggle is on
    // Captions for on and off. If not set, the children "highLight" and "gray" are used, if there are any.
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

// A value from 0 to 1, moved by the player. steps: number of equal steps; 0: any value.
class Slider : public Touch {
public:
    Slider() { often = true; }
    Handler<float> onChange; // only after a touch, not after set()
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

// A text field. Lengths are counted in UTF-16 units; characters are never cut in half.
class Input : public Touch {
public:
    Input() { often = true; }
    Handler<std::string> onSubmit;
    Handler<> onChange; // only after typing, not after set()
    std::string hint;   // shown while it is empty
    int limit = 0;      // most UTF-16 units; 0: no limit
    int font = 0;       // size of the text; 0: the usual one
    bool lines = false;
    const std::string& text() const { return text_; }
    void set(std::string text);
    void giveBack(const std::string& text); // what was typed and could not be sent, before what was typed since
    void type(std::string_view text);       // at the caret, like a keyboard
    void compose(std::string_view letters, size_t caret); // letters that are not final: the next ones replace them
    void key(Key which);
    bool focused() const;
    const std::string& unfinished() const { return unfinished_; }
    size_t caretInUnfinished() const { return inUnfinished_; }
    size_t caret() const { return caret_; }
    bool chosen() const { return chosen_ && focused(); } // all is selected: the next letters replace it
    void onPress(Vec2 at) override { pressed_ = at; }
    void onTap() override; // puts the caret at the finger; a text that was set by code is selected first

private:
    std::string text_;
    std::string unfinished_;              // letters of an input method at the caret
    size_t caret_ = 0, inUnfinished_ = 0; // in bytes
    bool chosen_ = false, typed_ = false;
    Vec2 pressed_;
};

// A node with larger contents, which the finger scrolls. Once hidden it is back at its start, where whoever opens its
// window or tab anew begins.
class Scroll : public Touch {
public:
    // Shows a window or page to which the player only comes back: what scrolls in it is where it was left.
    static void showAsLeft(Node& window);
    static constexpr float fades = 40; // height of the lower end, in which nothing can be read if the list goes on
    bool lying = false;                // scrolls sideways
    bool used = false;                 // a row was tapped since the list was opened: from now on all keep their places
    float length = 0, offset = 0;      // length of the contents, and how far they are scrolled
    Handler<> onMove;                  // after each change of the offset
    void moveBy(Vec2 step);
    void moveTo(float offset);
    void reveal(const Node& inside); // scrolls as little as possible to show all of it
    float room() const;              // the largest offset
    void toStart();
    bool halt(); // ends a glide; true if it was moving fast
    bool drags(Vec2 way) const override;
    void onDrag(Vec2, Vec2 step) override;
    void onRelease(Vec2) override { held_ = false; }
    void onUpdate() override; // glides on after a throw, and comes back from beyond its ends
    void onDisable() override;

protected:
    void shift(float offset);
    void reveal(float from, float size); // a part of the contents; from: its distance from their start

private:
    struct Left {
        float offset = 0;
        bool used = false;
    } left_;                       // before it was hidden
    float speed_ = 0, pulled_ = 0; // units a frame
    bool held_ = false;
};

// Rows below each other: the children of this node, in their order in the tree.
class List : public Scroll {
public:
    bool inOrder = false; // rows never keep their places: the list always shows the order in which it is told
    bool keepsPlaces() const { return used && !inOrder; }
    void reposition(); // scrolls to the start
    void refresh();    // the visible rows stay in view, also if rows above them came or went
    void clear() { node().destroyChildren(); }
    void onUpdate() override; // once a row was tapped, the others count as new when one comes or goes: they have moved

    struct Cells {      // of a list that has only as many rows as are visible; their numbers tell their places
        int all = 0;    // rows in all; 0: not such a list
        int each = 0;   // rows in a line; the flow finds this and the following values once
        float step = 0; // distance between lines
        float left = 0, next = 0; // start of a line; distance between its rows
        Vec2 row;                 // size of a row
        float room = 0;           // the width for which these values were found; 0: find them again
    } cells;

private:
    int rows_ = 0;
};

// Its children stand in lines, like the rows of a list, but without a board.
class Grid : public Component {};

// Something that the finger can carry. When it is released, the nearest Drop below it is called. Inside a scrolling
// list, the finger must first move across the scrolling direction, or rest on it for half a second.
class Drag : public Touch {
public:
    Drag() { sound = "click"; }
    Handler<> onClick;
    Handler<> onStart;     // before the picture to carry is made
    Handler<Node&> onDrop; // the node of the Drop, or its own if there was none
    Handler<Node*> onOver; // the Drop that is now below the finger; null: none, or released
    bool fixed = false;    // it can only be tapped
    bool copies = true;    // the original stays, and a copy follows the finger
    Ref<Node> shows;       // the part of the node that is carried; empty: all of it
    float lifts = 1;       // factor by which it grows while it is carried
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2 at) override;
    void onStay() override { onDrag({}, {}); }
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
    Handler<Node&> onDrop; // with the node that was dropped
};

// Compiled once instead of in every source.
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
