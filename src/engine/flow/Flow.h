// The flow: places whatever a panel asks for, by what it is and what it is called, so that no panel needs a layout
// file. What the author of a panel should know:
//
//   Widgets stand in the order of their declaration. Buttons of the panel itself go to its foot, close and tip buttons
//   and the title to its banner. A page is as tall as its content; with a list or tabs it is wider, and what follows
//   the tabs lies on a board with them. Colour, picture and keeper of a page: its Home (Node.h).
//   One button at the foot is golden: the first that can be pressed and claims or agrees (okBtn, buyBtn, getBtn).
//   Three or more of them whose pictures are known (menu_… in assets/art/shared.json) are a menu.
//   "info/nameTxt": what shares a node shares a card. Values that stand loose after each other share one, too; up to
//   three short ones stand in a line, and beside a picture they sum the window up.
//   A label right before a list, a part, tabs or a field says what follows.
//   A label that shares its name with a button, bar or switch stands on it: editTxt, editBtn.
//   coinSp and coinTxt are an icon with its number. icon1, nameTxt1 and buyBtn1 make one tile, icon2 … the next.
//   reduceBtn, countTxt and addBtn are a stepper; leftBtn and rightBtn stand beside the picture, or in
//   the heading of a page of text.
//   In an empty list somebody says the text "Class.field.none", or that nothing is there yet.
//   A row with one picture, a number and a name is a slot in a grid; other rows are cards. Numbered parts (Fields)
//   with nothing to show are empty slots; hide them to close the gap.
//   A row is golden while something in it can be claimed (claimBtn, getBtn) or a picture says that it is the player's
//   own (ownBg), and grey while one says that it is over (openedImg). "(4/10)" at the end of its text becomes a bar.
//   A row with a figure, a name and a sentence is somebody who speaks.
//   Other words that count (close, tip, name, desc, state, ok, cancel …): the table in FlowRoles.cpp.
//
// Functions with x and y give nodes their places: the upper left corner and the width of the room, seen from the upper
// left corner of the node around them, y downwards. Those without lay out what is in a node that has its place. Both
// give back the height that was used. Sizes, types and inks: FlowTheme.h.
#pragma once
#include "engine/flow/FlowGroups.h"
#include "engine/flow/FlowTheme.h"
#include <algorithm>
#include <utility>

class Process;
class Stage;

class Flow {
public:
    Flow(Process& process, unsigned run) : process_(process), run_(run) {}
    void layOut(Node& node);                    // every page in it that was touched
    static bool hasRoom(const Label& label);    // a new text still has the room that the old one was given
    static bool isHeadline(const Label& label); // a name, a title or a paragraph
    static void pairCaptions(Node& parent);     // editTxt is the caption of editBtn, expTxt stands on expSp
    static bool isSlot(const Node& node);       // one thing with its number and name: no card around it
    static bool isStrip(const Node& list);      // its rows are switches with a name, perhaps a mark: tabs
    static bool isEndless(const Node& node);    // holds a list that wants all the height there is
    static bool isPaper(std::string_view look); // read in brown ink

private:
    // What can be said in place of a height to fill.
    static constexpr float asTallAsItLikes = 0, onlyAsks = -1;

    // While it lives, what is laid out lies on paper and gets brown ink; or no longer does, where a plate lies on that.
    class Ground {
    public:
        explicit Ground(Flow& flow, bool paper) : flow_(flow), before_(std::exchange(flow.onPaper_, paper)) {}
        ~Ground() { flow_.onPaper_ = before_; }

    private:
        Flow& flow_;
        bool before_;
    };
    std::string inHue(std::string_view look) const; // of the page's feature
    std::string underRows() const;                  // a board, unless they lie on one

    // Flow.cpp: places, texts and what is remembered
    void put(Node& node, float x, float y, float width, float height);
    float finish(Node& node, float width, float height);
    // Calls lay, which gives back the height it used, unless that is known and nothing has changed since.
    template <class F> float layOutOnce(Node& node, float width, float height, F lay);
    void layOutPlaced(Node& node);
    void placeCaptions(Node& parent);
    void placeCaption(Node& label, Node& on);
    void setLook(Node& node, std::string_view name);
    Node& addPlate(Node& parent, const std::string& name, std::string_view look, float x, float y, float width,
        float height, int depth = -2);
    Node& addLabel(Node& parent, const char* name, const std::string& text);
    Label& setType(Node& label, Type type);
    // What a text has. One that is longer becomes smaller, then takes more lines, then ends in "…".
    struct Room {
        Vec2 size;              // height 0: its own lines, and no more
        bool paragraph = false; // it takes more lines before it becomes smaller
        Vec2 over = {};         // it may reach so far beyond
    };
    Vec2 fit(Label& label, const Room& room);
    void fitPlace(Label& label);
    Vec2 fitLine(Node& label, Type type, float width);
    Vec2 fitName(Node& label, Type type, float width);                 // it may take a second line
    Vec2 wrapLines(Node& label, Type type, float width, int most = 0); // most: lines; 0: as many as it needs

    // FlowControls.cpp: what a finger meets
    static std::string captionOrName(const Node& control);
    // sign: what it says when it has no text, or no room for one
    void placeButton(Node& button, float width, float height, int font, const char* sign = nullptr);
    void dimIfOff(Node& button); // the look that a layout file gave it
    void placeButtonTexts(const Nodes& labels, float left, float width, float height, int font, Color ink);
    void placePicturedButton(Node& button, float width, float height);
    float placeButtons(const Nodes& buttons, float x, float y, float width, float height, int font);
    float placeTabs(const Nodes& tabs, float x, float y, float width);
    float placeCheck(Node& check, float x, float y, float width);
    float placeChecks(const Nodes& checks, float x, float y, float width);
    float placeStepper(Node& less, Node* value, Node& more, float x, float y, float width);
    float placeSlider(Node& slider, float width);
    float placeInput(Node& input, float width, float height);

    // FlowCards.cpp: pictures with their names, values and buttons
    void adorn(const Nodes& things, float x, float y, float width, float height);
    void placePicture(Node& picture, float x, float y, float width, float height);
    void placeNumber(Label& label, float x, float y, float width, float height);
    void placeRim(Node& rim, float x, float y, float width, float height);
    void placeFigure(Node& figure);
    float placeInLines(const Nodes& values, float x, float y, float width);
    float placeInColumns(const Nodes& values, float x, float y, float width);
    static std::vector<Nodes> takePurses(Nodes& pictures, Nodes& values);
    float placePurses(const std::vector<Nodes>& purses, float x, float y, float width);
    enum Where { OnPage, InList };
    struct Card;
    static Card sortedCard(Nodes all, Where where);
    void placeViews(Card& card);
    void placeGallery(Card& card);
    void placeButtonsAtEnd(Card& card);
    void placeStateAtEnd(Card& card);
    void placeThingsAtEnd(Card& card);
    void putWord(Card& card, Node& word, float x, float width, float height);
    void placeName(Card& card);
    bool placeProgress(Card& card, Node& text); // false: it tells of none
    void placeWords(Card& card);
    void placePictures(Card& card);
    float placeCard(Nodes all, float x, float y, float width, Where where);
    float placeTile(Nodes all, float x, float y, float width);
    float placeSlot(Node& slot, float width);
    static bool wantsDark(const Node& node);
    float placePart(Node& part, float width, float height);

    // FlowLists.cpp: many of a kind
    void makeScroll(Node& node, float length); // its content is that long
    float widthInLine(Node& row);
    float placeRows(const Nodes& rows, float x, float y, float width, int count = 0); // count: when there will be more
    float placeThing(Node& thing, float width);
    float placeSpeech(Node& row, Nodes all, float width); // 0: nobody speaks there
    float placeSentences(const Nodes& labels, float x, float y, float width);
    float placeList(Node& list, float width, float height);
    float placeLyingList(Node& list, const Nodes& rows, float width);
    void measureLongList(Node& list, const Nodes& rows, float width);
    float placeLongList(Node& list, Nodes rows, float width, float height);
    float widthOfTab(Node& tab);
    void placeTab(Node& tab, float left, float width);
    float placeStrip(Node& list, const Nodes& tabs, float width);
    float placeGrid(Node& node, float width);
    float placeCells(Node& node, const Grid& grid, bool across);

    // FlowBoards.cpp: what a board shows besides its rows
    float placeNobody(Node& list, float width, float height);
    void placeVacancies(Node& list, const Nodes& rows, float width, float height);
    void furnishBoard(Node& list, const Nodes& rows, float width, float height, float length);

    // FlowSections.cpp: what stands under each other
    float placeTiles(Node& parent, const Columns& columns, float x, float y, float width);
    float placeNumberedParts(const Nodes& parts, float x, float y, float width);
    float placeControl(Node& parent, const Nodes& nodes, float x, float y, float width);
    float placeBeads(const Nodes& values, float x, float y, float width); // 0: there is no room
    float placeLetter(Node& parent, Node& text, float x, float y, float width, int lines);
    float placeLoose(Node& parent, const Nodes& nodes, float x, float y, float width);
    void placeArrows(const Block& shown, float x, float y, float width, float height);
    float placeContent(Node& parent, Block& block, float x, float y, float width, float height);
    float placeBlock(Node& parent, Block& block, float x, float y, float width, float height);
    size_t spaceOut(std::vector<Block>& stack) const;
    float placeStack(Node& parent, const Nodes& all, float x, float y, float width, float height);

    // FlowPages.cpp: a panel's own sheet
    struct Sheet;
    Sheet sortedSheet(Node& page);
    void fitSheet(Node& page, Sheet& sheet);
    void placeBackground(Node& page, Sheet& sheet);
    void placeBanner(Node& page, Sheet& sheet);
    void placeHeader(Node& page, Sheet& sheet);
    void unroll(Node& page, const Sheet& sheet, float more);
    void placeMenu(const Nodes& buttons);
    void placeFooter(Node& page, Sheet& sheet);
    void placeSheet(Node& page, Sheet& sheet);
    void layOutOnStage(Node& page, Stage& stage);
    void layOutPage(Node& page);

    Process& process_;
    unsigned run_;
    bool onPaper_ = false, onBoard_ = false;
    int hue_ = -1;                 // of the page that is laid out
    const Node* golden_ = nullptr; // of the buttons at its foot the one to press now
};

inline int linesFor(int count, int each) { return (count + each - 1) / each; }

// How many stand in a line, at most so many, that the last line is well filled.
inline int balanced(int count, int most) {
    int best = std::clamp(count, 1, most);
    auto cost = [&](int each) {
        int lines = linesFor(count, each);
        return float(lines * each - count) + .8f * float(lines);
    };
    for (int each = best; each > 2; --each)
        if (cost(each) < cost(best)) best = each;
    return best;
}

template <class F> float Flow::layOutOnce(Node& node, float width, float height, F lay) {
    Laid& laid = node.laid;
    const Vec2 room{width, std::max(height, 0.f)};
    bool known = laid.run == run_ || !laid.stale;
    if (known && laid.room == room) return laid.height;
    if (known && height < 0 && laid.width == width) return laid.natural;
    float used = node.dress.hint == "free" ? std::max(height, node.size.y) : lay();
    finish(node, width, used);
    laid.run = run_;
    laid.room = room;
    laid.height = used;
    if (height <= 0) {
        laid.width = width;
        laid.natural = used;
    }
    return used;
}
