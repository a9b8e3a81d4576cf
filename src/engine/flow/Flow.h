// The flow places all widgets of a panel by their types and names, so that no panel needs a layout file. What authors
// of panels should know:
//
//   Widgets are placed in the order of their declaration. The panel's own buttons go to its foot; the title and the
//   buttons for closing and for help go to its header. A page is as high as its contents. With a list or tabs it is
//   wider, and everything after the tabs lies on a board with them. For colour, picture and figure see Home (Node.h).
//   One button at the foot is golden: the first enabled one that agrees (okBtn, buyBtn, getBtn).
//   "info/nameTxt": widgets in the same node share a card. So do values that follow each other; up to three short ones
//   stand in a line, and next to a picture they are a summary of the window.
//   A label directly before a list, a part, tabs or a text field is its heading.
//   coinSp and coinTxt are an icon with its number.
//   "gift#/icon", "gift#/buyBtn": numbered parts are tiles beside each other.
//   An empty list shows a figure that says the text "Class.field.none", or a general one.
//   A row with one picture, a number and a name is a slot in a grid; other rows are cards.
//   A row is golden if a reward in it can be claimed (Touch::reward) or if ownBg marks it as the player's own, and grey
//   once its ClaimButton says that it was. "(4/10)" at the end of its text becomes a bar.
//   A row with a figure, a name and a sentence is shown as somebody who speaks.
//   More names with a meaning (close, tip, name, desc, state, ok, cancel …) are listed in FlowRoles.cpp.
//
// Who wonders why a widget looks as it does follows it from the outside in:
//
//   FlowRoles      what it is by its type and the words in its name: a title, a name, a picture, a button …
//   FlowPages      the page: its header, its footer, and the sheet between them
//   FlowSections   what stands on the sheet, from top to bottom; FlowGroups finds what belongs together
//   FlowCards      what stands on a card or another part of the page
//   FlowLists      how a list spreads its rows; FlowRows: what stands in one of them; FlowBoards: what else it shows
//   FlowPictures   a picture and what lies on it
//   FlowControls   buttons, switches and fields
//   Layouts        what a layout file has changed
//
// Functions with x and y place nodes: x, y is the upper left corner relative to that of the parent, y downwards. Those
// without lay out the contents of a node that has a place already. What they return is the height that was used. Sizes,
// fonts and colours are in FlowTheme.h.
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
    void layOut(Node& node);                    // lays out every page in it that was touched
    static bool hasRoom(const Label& label);    // the new text fits into the room of the old one
    static bool isHeadline(const Label& label); // a name, a title or a paragraph
    static void pairCaptions(Node& parent);     // getTxt is the caption of getBtn, if it has a place
    static bool isSlot(const Node& node);       // one thing with its number and name, which needs no card
    static bool isStrip(const Node& list);      // its rows are switches with a name, so they are tabs
    static bool isEndless(const Node& node);    // contains a list that uses all available height
    static bool isPaper(std::string_view look); // texts on it are brown
    // Gives a node the size for this window ("reach" in layout files), unless code has set one.
    static void reach(Node& node);

private:
    // Special values for a height.
    static constexpr float asTallAsItLikes = 0, onlyAsks = -1;

    // Changes the surface while it exists: texts on paper are brown. false: a dark plate lies on the paper.
    class Ground {
    public:
        explicit Ground(Flow& flow, bool paper) : flow_(flow), before_(std::exchange(flow.onPaper_, paper)) {}
        ~Ground() { flow_.onPaper_ = before_; }

    private:
        Flow& flow_;
        bool before_;
    };
    std::string inHue(std::string_view look) const; // the look in the colour of the page's feature
    std::string underRows() const;                  // the look behind the rows: a board, unless they lie on one already

    // Flow.cpp: places, texts and what is remembered.
    void put(Node& node, float x, float y, float width, float height);
    float finish(Node& node, float width, float height);
    // Calls lay() and returns its height, unless the height is known and nothing has changed.
    template <class F> float layOutOnce(Node& node, float width, float height, F lay);
    void followWindow(Node& node);
    void layOutPlaced(Node& node);
    void placeDots(Node& parent);
    void setLook(Node& node, std::string_view name);
    Node& addPlate(Node& parent, const std::string& name, std::string_view look, float x, float y, float width,
        float height, int depth = -2);
    Node& addLabel(Node& parent, const char* name, const std::string& text);
    Label& setType(Node& label, Type type);
    // The room for a text. A longer text becomes smaller, then gets more lines, then ends in "…".
    struct Room {
        Vec2 size;              // height 0: only the line breaks of the text itself
        bool paragraph = false; // gets more lines before it becomes smaller
        Vec2 over = {};         // how far it may reach beyond the size
    };
    Vec2 fit(Label& label, const Room& room);
    void fitPlace(Label& label);
    Vec2 fitLine(Node& label, Type type, float width);
    Vec2 fitName(Node& label, Type type, float width);                 // may have two lines
    Vec2 wrapLines(Node& label, Type type, float width, int most = 0); // most: number of lines; 0: no limit

    // FlowControls.cpp: buttons, switches and fields.
    static std::string captionOrName(const Node& control);
    void placeButton(Node& button, float width, float height, int font);
    void dim(Node& button); // a fixed look is fainter while the button is disabled
    void placeButtonTexts(const Nodes& labels, float left, float width, float height, int font, Color ink);
    void placePicturedButton(Node& button, float width, float height);
    float placeButtons(const Nodes& buttons, float x, float y, float width, float height, int font);
    float placeTabs(const Nodes& tabs, float x, float y, float width);
    float placeCheck(Node& check, float x, float y, float width);
    float placeChecks(const Nodes& checks, float x, float y, float width);
    float placeSlider(Node& slider, float width);
    float placeInput(Node& input, float width, float height);

    // FlowPictures.cpp: pictures, slots, and small icons with numbers.
    void adorn(const Nodes& things, float x, float y, float width, float height);
    void placePicture(Node& picture, float x, float y, float width, float height);
    void placeNumber(Label& label, float x, float y, float width, float height);
    void placeRim(Node& rim, float x, float y, float width, float height);
    void placeFigure(Node& figure);
    float placeSlot(Node& slot, float width);
    float placePurses(const std::vector<Nodes>& purses, float x, float y, float width);

    // FlowCards.cpp: cards on a page, tiles, and the parts that they fill.
    float placeViews(Contents& card, float x, float y, float width);
    float placeGallery(Contents& card, float x, float y, float width);
    float placeInColumns(const Nodes& values, float x, float y, float width);
    float placeBars(const Nodes& bars, float x, float y, float width);
    float placeSmallPictures(const Nodes& pictures, float x, float y);
    float placeFromRight(const Nodes& all, float right, float top, float least, float buttonHeight);
    float placeBelow(const Contents& card, float x, float y, float width);
    float placeCard(Nodes all, float x, float y, float width);
    float placeTile(Nodes all, float width);
    static bool wantsDark(const Node& node);
    float placePart(Node& part, float width, float height);

    // FlowRows.cpp: a single row of a list.
    struct Row;
    float placeThing(Node& thing, float width);
    float placeSpeech(Node& row, Nodes all, float width); // returns 0 if nobody speaks
    void placeButtonsAtEnd(Row& row);
    void placeStateAtEnd(Row& row);
    void placeThingsAtEnd(Row& row);
    void putWord(Row& row, Node& word, float x, float width, float height);
    void placeName(Row& row);
    bool placeProgress(Row& row, Node& text);
    float placeInLines(const Nodes& values, float x, float y, float width);
    void placeWords(Row& row);
    void placePortrait(Row& row, float top);
    float placeRow(Nodes all, float width);

    // FlowLists.cpp: lists and grids.
    void makeScroll(Node& node, float length); // length: of the contents
    float widthInLine(Node& row);
    float placeRows(const Nodes& rows, float x, float y, float width, int count = 0); // count: of all, if more come
    float placeList(Node& list, float width, float height);
    float placeLyingList(Node& list, const Nodes& rows, float width);
    void measureLongList(Node& list, const Nodes& rows, float width);
    float placeLongList(Node& list, Nodes rows, float width, float height);
    float widthOfTab(Node& tab);
    void placeTab(Node& tab, float left, float width);
    float placeStrip(Node& list, const Nodes& tabs, float width);
    float placeGrid(Node& grid, float width);

    // FlowBoards.cpp: what a board shows besides its rows.
    float placeNobody(Node& list, float width, float height);
    void placeVacancies(Node& list, const Nodes& rows, float width, float height);
    void furnishBoard(Node& list, const Nodes& rows, float width, float height, float length);

    // FlowSections.cpp: parts stacked below each other.
    float placeNumberedParts(const Nodes& parts, float x, float y, float width);
    float placeControl(const Nodes& nodes, float x, float y, float width);
    float placeBeads(const Nodes& values, float x, float y, float width); // returns 0 if there is too little room
    float placeLetter(Node& parent, Node& text, float x, float y, float width, int lines);
    float placeLoose(Node& parent, const Nodes& nodes, float x, float y, float width);
    float placeSender(Node& button, float right, float y); // returns the width that it takes
    float placeBlock(Node& parent, Block& block, float x, float y, float width, float height);
    size_t spaceOut(std::vector<Block>& stack) const;
    float placeStack(Node& parent, const Nodes& all, float x, float y, float width, float height);

    // FlowPages.cpp: the sheet of a page.
    struct Sheet;
    Sheet sortedSheet(Node& page);
    void fitSheet(Node& page, Sheet& sheet);
    void placeBackground(Node& page, Sheet& sheet);
    void placeBanner(Node& page, Sheet& sheet);
    void placeHeader(Node& page, Sheet& sheet);
    void unroll(Node& page, const Sheet& sheet, float more);
    void placeFooter(Node& page, Sheet& sheet);
    void placeSheet(Node& page, Sheet& sheet);
    void layOutOnStage(Node& page, Stage& stage);
    void layOutPage(Node& page);

    Process& process_;
    unsigned run_;
    bool onPaper_ = false, onBoard_ = false;
    int hue_ = -1;                 // colour of the current page
    const Node* golden_ = nullptr; // the golden one of the buttons at its foot
};

inline int linesFor(int count, int each) { return (count + each - 1) / each; }

// How many things to put in a line, at most this many, so that the last line is well filled.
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
