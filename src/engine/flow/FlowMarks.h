// Small parts that the flow adds to widgets. They follow the widget's state in each frame.
#pragma once
#include "engine/widgets/Widgets.h"

// Shows the text, hint and caret of the Input around it.
class Typed : public Component {
public:
    void show();
    void onUpdate() override { show(); }

private:
    void place(const Input& input, Label& text, Node& caret);
    std::string text_, unfinished_, hint_;
    size_t caret_ = 0, inUnfinished_ = 0;
    int font_ = 0;
    bool focus_ = false, chosen_ = false, shown_ = false;
};

// The filled part and the knob of the Slider around it.
class Knob : public Component {
public:
    void show();
    void onUpdate() override { show(); }
};

// Shows which part of a scrolling area is visible; hidden if all of it is.
class ScrollBar : public Component {
public:
    float above = 10, below = 10, right = 4; // free space at its ends, and from the right edge to its middle
    void show();
    void onUpdate() override { show(); }
};

// Fades the lower end of a scrolling area that continues; gone at its end.
class ListEnd : public Visual {
public:
    std::string look;
    void onUpdate() override;
    void draw(Canvas&) override;
    Visual* copy() const override;
};

// Remembers the sheet of the page around it. Once it was visible, its upper edge stays and it never shrinks until it is
// hidden. In a window of another size it moves to the middle.
class Unrolled : public Component {
public:
    static constexpr double patience = .3; // seconds for which a window waits for its contents
    float top = 0, width = 0, height = 0;
    Vec2 canvas; // for which it was placed
    bool seen = false;
    bool waits = false; // a list or a text in it is not filled yet
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override { seen = false; }

private:
    double since_ = 0;
};

// Remembers the columns of the list around it, which are kept when it is filled again.
class Columned : public Component {
public:
    int each = 0;
    float room = 0; // the width for which this was found
    int rows = 0;   // how many there were
    void onDisable() override { each = 0; }
};
