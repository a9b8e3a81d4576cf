// Small parts that the flow adds to a widget and that follow its state from frame to frame.
#pragma once
#include "engine/widgets/Widgets.h"

// What is typed into the Input around it, its hint and its caret.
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

// Where the visible part of a scrolling area lies; gone when everything is visible.
class ScrollBar : public Component {
public:
    float above = 10, below = 10, right = 4; // free at its ends, and from the right edge to its middle
    void show();
    void onUpdate() override { show(); }
};

// Over the lower end of a scrolling area that goes on; gone when its end is reached.
class ListEnd : public Visual {
public:
    std::string look;
    void onUpdate() override;
    void draw(Canvas&) override;
    Visual* copy() const override;
};

// The sheet of the page around it. Once that was seen, its upper edge stays and it never shrinks, until it is hidden.
class Unrolled : public Component {
public:
    static constexpr double patience = .3; // so long a window waits for the contents of its list
    float top = 0, width = 0, height = 0;
    bool seen = false;
    bool waits = false; // a list in it was not filled yet
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override { seen = false; }

private:
    double since_ = 0;
};

// How many rows of the list around it stand in a line. When it is filled anew they keep their columns.
class Columned : public Component {
public:
    int each = 0;
    float room = 0; // the width that this is for
    void onDisable() override { each = 0; }
};
