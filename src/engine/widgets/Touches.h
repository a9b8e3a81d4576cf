// One finger, the keys and typed text, from the window or from a test. Places are relative to the middle of the canvas,
// y upwards.
#pragma once
#include "engine/widgets/Widgets.h"
#include <functional>
#include <vector>

// Back: Escape, or a phone's back key
enum class Key { Back, Home, Enter, Erase, Delete, Left, Right, First, Last, All };

class Touches {
public:
    explicit Touches(Process& process) : process_(process) {}
    static constexpr float slack = 12; // a press that moves farther is not a tap
    static constexpr float reach = 14; // a tap this near to a button still counts for it, if there is nothing else
    // Quick taps are often not meant for what lies there by now. So near the place of the last tap (close), for
    // seconds:
    // - A tap is ignored if it follows another one quickly. After an ignored one the finger must rest longer, until
    //   nothing has happened there for a second. Touch::often allows quick taps.
    // - What has come up or was uncovered since then hears nothing while it is fresh, and as long as it moves in.
    // - Nor does a button whose next tap would buy something else by now, such as the next level: see renewed().
    // When rows come or go in the list that was tapped last, others take their places, wherever the finger is on its
    // way to. They hear nothing until they could be seen (toSee), and as long as the finger taps on at the same place.
    // Only whoever takes one thing after another, or goes on with the same button there, is heard.
    static constexpr float close = 44;
    static constexpr double quick = .3, fresh = .5, toSee = 1.2;

    void press(Vec2 at);
    void ignore(Vec2 at); // a press that is too early for what is there now
    void drag(Vec2 to);
    void release(Vec2 at);
    void rest();                       // the next tap is never too quick
    void renewed(const Touch& button); // its last tap has changed what the next one does, which can be seen only now
    void opened(const Node& page) { opened_.push_back(&page); }
    // This page has a new question. Until it can be read it hears nothing, wherever the last tap was.
    void asks(const Node& page) { question_ = {&page, process_.real()}; }
    // Something will soon come up over this page by itself. Called in each frame until then, as it doesn't hear a
    // finger that only taps on.
    void expects(const Node& page);
    void wheel(Vec2 at, float steps);
    void key(Key which);
    void type(std::string_view text);
    // Letters of an input method that are not final yet. caret: number of characters before the caret.
    void compose(std::string_view letters, size_t caret);
    void frame(); // at the end of each frame: notices long presses and forgets the pressed keys

    bool wentDown(Key which) const;           // pressed in this frame
    bool pressed() const { return pressed_; } // the finger went down in this frame
    bool stayed() const { return stayed_; }   // it has been down for half a second without moving
    bool tapping() const { return tapping_; } // the code that runs now was caused by a tap
    // Sets tapping() for code that runs later, such as the answer to a request. Returns the old value, to be restored.
    bool tapping(bool on);
    // Shows the whole of a shortened text; null: closes it. Called after a tap that nothing else uses, and when a
    // finger is held on the text, which then presses nothing.
    std::function<void(const Label*)> unfold = [](const Label*) {};
    // The touch area whose tap caused the running code. A question passes it on to the code that handles its answer.
    Ref<Touch> cause;
    // Sets it, also for quick taps that follow. The lists around this area keep their rows in place from now on.
    void count(const Ref<Touch>& tapped);
    double tappedAt() const { return tappedAt_; } // real time of the last tap that caused something
    Vec2 finger() const { return finger_; }
    Vec2 start() const { return start_; } // where the finger went down
    Input* focus() const { return focus_ && focus_->isActive() ? focus_.get() : nullptr; }
    void focus(Input* input);

    Touch* under(Vec2 at, const Node* but = nullptr) const; // the area at this place; "but": ignores that page
    Touch* meant(Vec2 at) const;                            // also finds small buttons near the finger
    Node* pageUnder(Vec2 at) const;                         // the page that a finger would touch there
    static Touch* tapped(Touch* met);                       // the area that gets the tap; null: none
    Node* dropUnder(Vec2 at) const;
    static bool covers(const Node& n); // true if nothing below it can be touched

private:
    bool hasty(const Touch& tapped) const;
    bool tooEarly(const Touch* met) const;
    bool isRenewed(const Touch& tapped) const;
    bool hasMovedHere(const Touch& tapped) const;
    void followRows(const Touch& tapped);
    void lookAtRows();
    void watch(Vec2 at);
    void look();
    Touch* exitBeside(Vec2 at) const;
    Label* abridgedAt(Vec2 at) const;
    void read(Label* text);
    void sound(const Touch& tapped) const;
    void hold(Touch* t, bool pressed);
    void letGo();
    Touch* taker(Vec2 way) const;
    Process& process_;
    Ref<Touch> met_, held_;     // the area that was pressed, and the one that gets the drag and release
    size_t record_ = 0;         // keys of the list rows around the pressed area
    std::string name_;          // and the name of its node
    Ref<Label> read_, wasRead_; // the shortened text shown in full: now, and before this press
    Ref<Input> focus_;
    Vec2 finger_, start_;
    double since_ = 0, tappedAt_ = -1; // real time of the press, and of the last tap that caused something
    struct {                           // the last tap that had an effect
        double when = -1;
        Ref<Touch> by;
    } heard_;
    struct {
        double when = -1;
        Ref<const Touch> button;
    } renewed_;
    struct { // the last tap that met something
        double when = -1;
        Vec2 where;
        bool ignored = false;
    } last_;
    struct Thing { // what a tap at some place would meet
        const Node* page = nullptr;
        size_t names = 0; // of its node and of those around it: equal for this button in all rows of a list
        Vec2 at;          // its middle
    };
    Thing thingAt(Vec2 at) const;
    struct Watched { // the place of the last tap, or where the finger is
        Vec2 at;
        double since = -1, came = -1,
               ready = -1; // real times: of the tap, of the last change, and when taps count again
        Thing thing;
        bool uncovered = false; // the page lay there before
    } watched_;
    struct Rows {                                           // of the list in which a button was tapped last
        Ref<Node> around;                                   // their parent
        std::string deed;                                   // the button that was tapped
        Vec2 finger;                                        // where it was then
        double when = -1, changed = -1;                     // real times: of the last tap, and when rows came or went
        std::vector<std::pair<size_t, Vec2>> seats, before; // their keys and places: now, and before they changed
    } rows_;
    std::vector<const Node*> opened_; // pages that were shown in this frame
    struct {
        const Node* page = nullptr;
        double since = 0;
    } question_;
    bool moved_ = false, pressed_ = false, stayed_ = false, tapping_ = false, reads_ = false;
    bool early_ = false; // the finger went down on something fresh
    unsigned keys_ = 0;
};
