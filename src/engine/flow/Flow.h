// The flow: places whatever a panel asks for, by what it is and what it is called, so that no panel needs a layout
// file. What the author of a panel should know:
//
//   Widgets stand in the order of their declaration. Buttons of the panel itself go to its foot, close and tip buttons
//   and the title to its head; a list takes the height that is left. Without a list the panel is a dialog.
//   "info/nameTxt": what shares a node shares a card. Values that stand loose after each other share one, too.
//   A label right before a list, a part, tabs or a field says what follows.
//   A label that shares its name with a button, bar or switch stands on it: editTxt, editBtn.
//   coinSp and coinTxt are an icon with its number. icon1, nameTxt1 and buyBtn1 make one tile, icon2 … the next.
//   reduceBtn, countTxt and addBtn are a stepper; leftBtn and rightBtn stand beside the picture.
//   A row with one picture, a number and a name is a slot in a grid; other rows are cards. Numbered parts (Fields) with
//   nothing to show are empty slots; hide them to close the gap.
//   Other words that count (close, tip, name, desc, state, ok, cancel …): the table in FlowRoles.cpp.
//
// A layout function takes the upper left corner and the width of the room, seen from the upper left corner of the node
// around it, y downwards; it gives back the height it used.
#pragma once
#include "engine/flow/FlowGroups.h"
#include <algorithm>

class Process;

struct Type { // how a text is set
    int size;
    Color ink;
    int align = -1;
    Face face = Face::Regular;
};

namespace theme {
constexpr Color cream{242, 238, 228}, soft{190, 199, 230}, gold{255, 222, 150};
constexpr Type title{28, gold, 0, Face::Title}, heading{28, gold, -1, Face::Title}, rowName{21, cream, -1, Face::Bold},
    caption{18, gold, -1, Face::Bold}, value{18, cream}, detail{16, soft}, small{16, soft, 0};
constexpr float pad = 14, gap = 10; // inside a card; between things
} // namespace theme

class Flow {
public:
    Flow(Process& process, unsigned run) : process_(process), run_(run) {}
    void visit(Node& n);                    // lays out every page in it that was touched
    static bool keeps(const Label& l);      // a new text still has the room that the old one was given
    static void pair(Node& parent);         // editTxt is the caption of editBtn, expTxt stands on expSp
    static void cut(Label& l, float w);     // to one line, with … behind it
    static bool slotted(const Node& n);     // one thing with its number and name: no card around it
    static bool stripped(const Node& list); // its rows are switches with a name, perhaps a mark: tabs
    static bool endless(const Node& n);     // holds a list that wants all the height there is

private:
    // Flow.cpp: places, texts and what is remembered
    void put(Node& n, float x, float y, float w, float h);
    float done(Node& n, float w, float h);
    // h: to fill; 0: as tall as it likes; below 0: only asks how tall
    template <class F> float fill(Node& n, float w, float h, F lay);
    void placed(Node& n);
    void captions(Node& n);
    void look(Node& n, std::string_view name);
    Node& plate(Node& n, const std::string& name, const char* look, float x, float y, float w, float h, int depth = -2);
    Node& own(Node& n, const char* name, const std::string& text);
    void scrolls(Node& n, float length); // its content is that long
    Label& style(Node& n, Type t);
    static std::string spoken(const Node& n);
    Vec2 line(Node& n, Type t, float w); // shrinks, then is cut
    Vec2 wrap(Node& n, Type t, float w);

    // FlowControls.cpp: what a finger meets
    void button(Node& n, float w, float h, int size, const char* sign = nullptr); // sign: when it has no text
    void pictured(Node& n, float w, float h);
    float buttons(const Nodes& all, float x, float y, float w, float h, int size);
    float tabs(const Nodes& all, float x, float y, float w);
    float check(Node& n, float x, float y, float w);
    float checks(const Nodes& all, float x, float y, float w);
    float stepper(Node& less, Node* value, Node& more, float x, float y, float w);
    float slider(Node& n, float w);
    float input(Node& n, float w, float h);

    // FlowCards.cpp: pictures with their names, values and buttons
    void adorn(const Nodes& things, float x, float y, float w, float h);
    void picture(Node& n, float x, float y, float w, float h);
    void figure(Node& n);
    float inLines(const Nodes& all, float x, float y, float w);
    float inColumns(const Nodes& all, float x, float y, float w);
    static std::vector<Nodes> pursesOf(Nodes& pictures, Nodes& values);
    float purses(const std::vector<Nodes>& all, float x, float y, float w);
    struct Card;
    void gallery(Card& c);
    void aside(Card& c);
    void words(Card& c);
    float card(Nodes all, float x, float y, float w, bool row);
    float tile(Nodes all, float x, float y, float w);
    float slot(Node& n, float w);
    float part(Node& n, float w, float h);

    // FlowLists.cpp: many of a kind
    float inLine(Node& row);
    float rows(const Nodes& all, float x, float y, float w, int count = 0); // count: when there will be more
    float thing(Node& n, float w);
    float sentences(const Nodes& all, float x, float y, float w);
    float list(Node& n, float w, float h);
    float lying(Node& n, const Nodes& all, float w);
    float strip(Node& n, const Nodes& all, float w);
    float some(Node& n, Nodes all, float w, float h);
    float grid(Node& n, float w);
    float cells(Node& n, const Grid& g, bool across);

    // FlowSections.cpp: what stands under each other
    float tiles(Node& n, const Columns& columns, float x, float y, float w);
    float alike(const Nodes& all, float x, float y, float w);
    float form(Node& n, const Nodes& nodes, float x, float y, float w);
    float loose(Node& n, const Nodes& nodes, float x, float y, float w);
    void turn(const Nodes& both, float x, float y, float w, float h);
    float content(Node& n, Block& b, float x, float y, float w, float h);
    float block(Node& n, Block& b, float x, float y, float w, float h);
    float body(Node& n, const Nodes& all, float x, float y, float w, float h);

    // FlowPages.cpp: a panel's own sheet
    struct Sheet;
    Sheet sorted(Node& n);
    bool fit(Node& n, Sheet& s);
    void frame(Node& n, Sheet& s);
    void page(Node& n);

    Process& process_;
    unsigned run_;
};

// How many of n stand in a line, at most so many, that the last line is well filled.
inline int balanced(int n, int most) {
    int best = std::clamp(n, 1, most);
    auto cost = [&](int each) {
        int lines = (n + each - 1) / each;
        return float(lines * each - n) + .8f * float(lines);
    };
    for (int each = best; each > 2; --each)
        if (cost(each) < cost(best)) best = each;
    return best;
}

template <class F> float Flow::fill(Node& n, float w, float h, F lay) {
    Laid& l = n.laid;
    bool known = l.run == run_ || !l.stale;
    if (known && l.room == Vec2{w, std::max(h, 0.f)}) return l.height;
    if (known && h < 0 && l.width == w) return l.natural;
    float high = n.dress.hint == "free" ? done(n, w, std::max(h, n.size.y)) : done(n, w, lay());
    l.run = run_;
    l.room = {w, std::max(h, 0.f)};
    l.height = high;
    if (h <= 0) {
        l.width = w;
        l.natural = high;
    }
    return high;
}
