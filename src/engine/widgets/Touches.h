// One finger, the keys and typed text, from the window or from a test. Places are relative to the middle of the canvas,
// y upwards.
//
// A finger that taps on isn't heard by what has only just come to it, as the player can't have meant that: by what has
// come up or was uncovered where the last tap was, by what a question has only just left, by rows that have moved in a
// list, and by what now does something else (Node::renew). A closing button below another one is nothing new. After a
// second at most the finger is heard, however quickly it taps. What leads away or can't be taken back (Touch::calm)
// waits until the finger rests, or for one and a half seconds, and never hears quick taps: in a window that has just
// come up not even those that come from another place.
//
// What is under the finger can tell what it is (Touch::tells, or the whole of a shortened text): while the finger rests
// there, and after a tap that does nothing else until the next touch. A finger that has rested to read presses nothing.
#pragma once
#include "engine/widgets/Widgets.h"
#include <functional>

// Back: Escape, or a phone's back key
enum class Key { Back, Home, Enter, Erase, Delete, Left, Right, First, Last, All };

class Touches {
public:
    explicit Touches(Process& process) : process_(process) {}
    static constexpr float slack = 12;     // a press that moves farther is not a tap
    static constexpr float reach = 14;     // a tap this near to a button still counts for it, if there is nothing else
    static constexpr double toSee = .7;    // seconds until something new hears a finger that taps on
    static constexpr double toAgree = 1.5; // the same for what is calm, unless the finger has rested for toSee
    static constexpr double haste = .4;    // seconds: whoever taps again sooner than that can't have looked
    static constexpr double rate = 1;      // and is heard once in so many seconds

    void press(Vec2 at);
    void ignore(Vec2 at); // a press that is too early for what is there now
    void drag(Vec2 to);
    void release(Vec2 at);
    void rest() { excused_ = true; } // the next tap is always heard
    void answered();                 // a question has closed
    void wheel(Vec2 at, float steps);
    void key(Key which);
    void type(std::string_view text);
    // Letters of an input method that are not final yet. caret: number of characters before the caret.
    void compose(std::string_view letters, size_t caret);
    void frame(); // at the end of each frame: notices long presses and forgets the pressed keys

    bool wentDown(Key which) const;           // pressed in this frame
    bool pressed() const { return pressed_; } // the finger went down in this frame
    bool stayed() const { return stayed_; }   // it has been down for half a second without moving
    bool tapping() const { return tapping_; } // the code that runs now was caused by a finger
    // Sets tapping() for code that runs later, such as the answer to a request. Returns the old value, to be restored.
    bool tapping(bool on) { return std::exchange(tapping_, on); }
    double tappedAt() const { return tappedAt_; } // real time of the last tap that was heard
    // Shows what a thing tells; null: closes it.
    std::function<void(const Node* thing, const std::string& text)> unfold = [](const Node*, const std::string&) {};
    // The touch area whose tap caused the running code. A question passes it on to the code that handles its answer.
    Ref<Touch> cause;
    // Sets it. The lists around this area keep their rows in place from now on.
    void count(const Ref<Touch>& tapped);
    Vec2 finger() const { return finger_; }
    Vec2 start() const { return start_; } // where the finger went down
    Input* focus() const { return focus_ && focus_->isActive() ? focus_.get() : nullptr; }
    void focus(Input* input);

    Touch* under(Vec2 at, const Node* but = nullptr) const; // the area at this place; "but": ignores that page
    Touch* meant(Vec2 at) const;                            // also finds small buttons near the finger
    Node* pageUnder(Vec2 at) const;                         // the page that a finger would touch there
    static Touch* tapped(Touch* met);                       // the area that gets the tap; null: none
    Node* dropUnder(Vec2 at) const;
    static bool covers(const Node& n);       // true if nothing below it can be touched
    static Button* exitOf(const Node& page); // its closing button; null: it has none

private:
    Touch* exitBeside(Vec2 at) const;
    void read(const Node* thing, const std::string& text = {});
    void readUnder();
    void sound(const Touch& tapped) const;
    void hold(Touch* t, bool pressed);
    void letGo();
    Touch* taker(Vec2 way) const;
    std::string nameAt(Vec2 at) const;
    bool hears(const Touch* met, Vec2 at);
    void watch();
    Process& process_;
    Ref<Touch> met_, held_;          // the area that was pressed, and the one that gets the drag and release
    size_t record_ = 0;              // keys of the list rows around the pressed area
    std::string name_;               // and the name of its node
    Ref<const Node> read_, wasRead_; // the thing that tells what it is: now, and before this press
    Ref<Input> focus_;
    Vec2 finger_, start_;
    static constexpr double never = -1e9;
    double since_ = 0, tappedAt_ = never; // real time of the press, and of the last tap that was heard
    double answered_ = never;             // and of the last answer to a question
    bool moved_ = false, pressed_ = false, stayed_ = false, tapping_ = false, reads_ = false;
    bool heard_ = false, excused_ = false; // this press is heard, and the next one will be
    unsigned keys_ = 0;

    struct {
        Vec2 at;
        double when = never;
        std::string meets;   // the name of what would hear another one there
        std::string heard;   // the name of what has heard the last one that was heard there
        double came = never; // since when it would
    } last_;                 // the last tap, whether it was heard or not
};
