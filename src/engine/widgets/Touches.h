// One finger, the keys and typed text. They come from the window or from a test; places are on the canvas,
// its middle 0,0, y upwards.
#pragma once
#include "engine/widgets/Widgets.h"
#include <functional>

// Back: Escape, or a phone's back key
enum class Key { Back, Home, Enter, Erase, Delete, Left, Right, First, Last, All };

class Touches {
public:
    explicit Touches(Process& process) : process_(process) {}
    static constexpr float slack = 12; // a press that moves farther is no tap
    static constexpr float reach = 14; // so far around a button a finger that meets nothing still means it
    // Practised fingers tap twice, and what has come there since was never meant. So a tap that comes within so many
    // seconds and units of the last one that was heard is for nobody, unless its button is made for it (Touch::often).
    static constexpr double quick = .3;
    static constexpr float close = 44;

    void press(Vec2 at);
    void ignore(Vec2 at); // a press that comes too early for what is there
    void drag(Vec2 to);
    void release(Vec2 at);
    void rest() { heard_ = {}; } // whatever tap comes next is not too quick
    void wheel(Vec2 at, float steps);
    void key(Key which);
    void type(std::string_view text);
    // Letters that the player still puts together, with the caret behind so many characters of them.
    void compose(std::string_view letters, size_t caret);
    void frame(); // at the end of each: long presses; forgets what was pressed

    bool wentDown(Key which) const;           // in this frame
    bool pressed() const { return pressed_; } // the finger went down in this frame
    bool stayed() const { return stayed_; }   // it has been down for half a second without moving away
    bool tapping() const { return tapping_; } // what runs now was set off by a tap
    // The same for what follows, such as the answer to what a tap asked for. Says what was before, to go back to it.
    bool tapping(bool on);
    // Shows all of a text that has room for a part only; null: it was read. A tap that nobody else wants asks for it,
    // and a finger that is held on the text, which then presses nothing.
    std::function<void(const Label*)> unfold = [](const Label*) {};
    // Whose tap it was. A question gives it on to what its answer does.
    Ref<Touch> cause;
    double tappedAt() const { return tappedAt_; } // real time at which a tap last set something off
    Vec2 finger() const { return finger_; }
    Vec2 start() const { return start_; } // where it was pressed
    Input* focus() const { return focus_ && focus_->isActive() ? focus_.get() : nullptr; }
    void focus(Input* input);

    Touch* under(Vec2 at, const Node* but = nullptr) const; // what lies there, as if that page were gone
    Touch* meant(Vec2 at) const;      // what a finger means there: small things reach farther than they are seen
    Node* pageUnder(Vec2 at) const;   // the window that a finger would meet there
    static Touch* tapped(Touch* met); // whom a tap on this one is for; null: nobody
    Node* dropUnder(Vec2 at) const;
    static bool covers(const Node& n); // nothing that lies below it can be met

private:
    bool twice(const Touch* tapped) const;
    Touch* exitBeside(Vec2 at) const;
    Label* abridgedAt(Vec2 at) const;
    void read(Label* text);
    void sound(const Touch& tapped) const;
    void hold(Touch* t, bool pressed);
    void letGo();
    Touch* taker(Vec2 way) const;
    Process& process_;
    Ref<Touch> met_, held_; // what the press met; who has the finger now, and knows it
    size_t record_ = 0;     // of the list row in which the press met something
    std::string name_;      // and what that was called
    Ref<Label> read_, wasRead_; // the text that is shown whole; the one that was when the finger came
    Ref<Input> focus_;
    Vec2 finger_, start_;
    double since_ = 0, tappedAt_ = -1; // real time of the press, and of what a tap has set off
    struct Heard {                     // the last tap that something heard
        double when = -1;
        Vec2 where;
        Ref<Touch> by;
    } heard_;
    bool moved_ = false, pressed_ = false, stayed_ = false, tapping_ = false, reads_ = false;
    unsigned keys_ = 0;
};
