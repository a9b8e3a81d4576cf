// Whether the player can have meant what a tap meets. Touches asks this for each one.
//
// Nothing hears a finger before it could be seen, and a second tap at once is for nobody. Only whoever takes one free
// thing after another from a list gets each as soon as it can be pressed.
#pragma once
#include "engine/widgets/Widgets.h"
#include <string>
#include <unordered_map>
#include <vector>

class Eyes {
public:
    explicit Eyes(Process& process) : process_(process) {}
    // Seconds: between two taps at the same place; until one has seen what has come up there; until one has read a row
    // that came or moved.
    static constexpr double pause = .3, toSee = .5, toRead = 1.2;

    // What a tap on it does is new, so it hears nothing for some time, wherever the last tap was.
    void renewed(const Node& what, double seconds = toSee);
    // Something will soon come up over this page by itself. Called in each frame until then, as it doesn't hear a
    // finger that only taps on.
    void expects(const Node& page);
    void opened(const Node& page) { opened_.push_back(&page); }
    void rest(); // the next tap is always heard

    static bool allowsHaste(const Touch& touch); // made for quick taps, as are the arrows that turn pages
    enum Verdict {
        Meant,
        TooSoon, // after another tap; a finger that stays down is heard all the same
        Unseen,
    };
    Verdict judge(const Touch* touch, Vec2 at); // when the finger goes down; touch: what would hear a tap, or null
    bool isNew(const Touch& touch) const;       // it was renewed since then, or shortly before
    void takes(const Touch& touch, Vec2 at);    // before the tap does anything
    void tapped(bool ignored);                  // at the end of each tap
    void turnAway();                            // the finger has moved what lies there
    void frame();                               // at the end of each frame
    Ref<Touch> by;                              // has heard the last tap

private:
    static constexpr double ever = -1e9;
    struct Thing { // what a tap would meet
        const Node* page = nullptr;
        size_t names = 0; // of its node and of those around it: equal for this button in all rows of a list
        Vec2 at;          // its middle
    };
    struct Tap {
        Vec2 at;
        double when = ever, heard = ever; // heard: the last one at this place that was
        bool ignored = false;
        Thing meets;                      // by now
        double came = ever, since = ever; // since: at this place
        bool opened = false;              // that came up; otherwise it was uncovered
    };
    struct Seat {
        Vec2 at;
        double since = ever;
    };
    Thing look() const;
    void watchRows();

    Process& process_;
    Tap last_;
    struct { // the list from which something was taken last
        Ref<Node> around;
        size_t record = 0; // of the row
        std::string deed;  // the button that was tapped for it
        Vec2 finger;
        std::unordered_map<size_t, Seat> rows;
    } list_;
    std::vector<std::pair<Ref<const Node>, double>> news_; // what was renewed, and until when it hears nothing
    std::vector<const Node*> opened_;                      // pages that were shown in this frame
};
