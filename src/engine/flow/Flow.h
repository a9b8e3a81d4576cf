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
#include "engine/flow/FlowTheme.h"
#include <algorithm>

class Process;

class Flow {
public:
    Flow(Process& process, unsigned run) : process_(process), run_(run) {}
    void layOut(Node& n);                     // lays out every page in it that was touched
    static bool hasRoom(const Label& l);      // a new text still has the room that the old one was given
    static void pairCaptions(Node& parent);   // editTxt is the caption of editBtn, expTxt stands on expSp
    static void cutToLine(Label& l, float w); // to one line, with … behind it
    static bool isSlot(const Node& n);        // one thing with its number and name: no card around it
    static bool isStrip(const Node& list);    // its rows are switches with a name, perhaps a mark: tabs
    static bool isEndless(const Node& n);     // holds a list that wants all the height there is

private:
    // Flow.cpp: places, texts and what is remembered
    void put(Node& n, float x, float y, float w, float h);
    float finish(Node& n, float w, float h);
    // h: to fill; 0: as tall as it likes; below 0: only asks how tall
    template <class F> float layOutOnce(Node& n, float w, float h, F lay);
    void layOutPlaced(Node& n);
    void placeCaptions(Node& n);
    void setLook(Node& n, std::string_view name);
    Node& addPlate(Node& n, const std::string& name, const char* look, float x, float y, float w, float h,
        int depth = -2);
    Node& addLabel(Node& n, const char* name, const std::string& text);
    void makeScroll(Node& n, float length); // its content is that long
    Label& setType(Node& n, Type t);
    static std::string captionOrName(const Node& n);
    Vec2 fitLine(Node& n, Type t, float w); // shrinks, then is cut
    Vec2 wrapLines(Node& n, Type t, float w);

    // FlowControls.cpp: what a finger meets
    void placeButton(Node& n, float w, float h, int size, const char* sign = nullptr); // sign: when it has no text
    void placePicturedButton(Node& n, float w, float h);
    float placeButtons(const Nodes& all, float x, float y, float w, float h, int size);
    float placeTabs(const Nodes& all, float x, float y, float w);
    float placeCheck(Node& n, float x, float y, float w);
    float placeChecks(const Nodes& all, float x, float y, float w);
    float placeStepper(Node& less, Node* value, Node& more, float x, float y, float w);
    float placeSlider(Node& n, float w);
    float placeInput(Node& n, float w, float h);

    // FlowCards.cpp: pictures with their names, values and buttons
    void adorn(const Nodes& things, float x, float y, float w, float h);
    void placePicture(Node& n, float x, float y, float w, float h);
    void placeFigure(Node& n);
    float placeInLines(const Nodes& all, float x, float y, float w);
    float placeInColumns(const Nodes& all, float x, float y, float w);
    static std::vector<Nodes> takePurses(Nodes& pictures, Nodes& values);
    float placePurses(const std::vector<Nodes>& all, float x, float y, float w);
    struct Card;
    void placeGallery(Card& c);
    void placeAtEnd(Card& c);
    void placeWords(Card& c);
    float placeCard(Nodes all, float x, float y, float w, bool row);
    float placeTile(Nodes all, float x, float y, float w);
    float placeSlot(Node& n, float w);
    float placePart(Node& n, float w, float h);

    // FlowLists.cpp: many of a kind
    float widthInLine(Node& row);
    float placeRows(const Nodes& all, float x, float y, float w, int count = 0); // count: when there will be more
    float placeThing(Node& n, float w);
    float placeSentences(const Nodes& all, float x, float y, float w);
    float placeList(Node& n, float w, float h);
    float placeLyingList(Node& n, const Nodes& all, float w);
    float placeStrip(Node& n, const Nodes& all, float w);
    float placeLongList(Node& n, Nodes all, float w, float h);
    float placeGrid(Node& n, float w);
    float placeCells(Node& n, const Grid& g, bool across);

    // FlowSections.cpp: what stands under each other
    float placeTiles(Node& n, const Columns& columns, float x, float y, float w);
    float placeNumberedParts(const Nodes& all, float x, float y, float w);
    float placeControl(Node& n, const Nodes& nodes, float x, float y, float w);
    float placeLoose(Node& n, const Nodes& nodes, float x, float y, float w);
    void placeArrows(const Nodes& both, float x, float y, float w, float h);
    float placeContent(Node& n, Block& b, float x, float y, float w, float h);
    float placeBlock(Node& n, Block& b, float x, float y, float w, float h);
    float placeStack(Node& n, const Nodes& all, float x, float y, float w, float h);

    // FlowPages.cpp: a panel's own sheet
    struct Sheet;
    Sheet sortedSheet(Node& n);
    bool fitSheet(Node& n, Sheet& s);
    void placeSheet(Node& n, Sheet& s);
    void layOutPage(Node& n);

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

template <class F> float Flow::layOutOnce(Node& n, float w, float h, F lay) {
    Laid& l = n.laid;
    bool known = l.run == run_ || !l.stale;
    if (known && l.room == Vec2{w, std::max(h, 0.f)}) return l.height;
    if (known && h < 0 && l.width == w) return l.natural;
    float high = n.dress.hint == "free" ? finish(n, w, std::max(h, n.size.y)) : finish(n, w, lay());
    l.run = run_;
    l.room = {w, std::max(h, 0.f)};
    l.height = high;
    if (h <= 0) {
        l.width = w;
        l.natural = high;
    }
    return high;
}
