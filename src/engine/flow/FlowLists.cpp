// Lists, strips of tabs and grids.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/paint/paint.h"

using namespace theme;

void Flow::makeScroll(Node& node, float length) {
    auto* scroll = node.touchArea() ? dynamic_cast<Scroll*>(node.touchArea()) : &node.add<Scroll>();
    if (!scroll) return;
    scroll->length = length;
    node.clip = true;
    Node& bar = addPlate(node, "bar", "thumb", 0, 0, 0, 0, 4);
    bar.dress.stays = true;
    bar.need<ScrollBar>();
}

// --- rows ---

float Flow::widthInLine(Node& row) { // its width with everything in one line
    if (!row.laid.stale || row.laid.run == run_) return row.laid.text.x;
    constexpr float never = 1000; // it needs a line of its own
    float need = 2 * pad;
    for (Node* c : visible(row)) {
        Role role = roleOf(*c);
        if (role == Role::Emblem || role == Role::Icon)
            need += inSlimRow + 14;
        else if (role == Role::Badge)
            need += 30;
        else if (role == Role::Head || role == Role::Text)
            need += setType(*c, role == Role::Head ? rowName : detail).measure().x + 12;
        else if (role != Role::Back && role != Role::Rim)
            need += never;
    }
    return row.laid.text.x = need;
}

// If the list is filled again while visible, it keeps its columns, unless the new rows are much too wide.
static bool keepColumns(Node& list, float width, float fit, int& columns) {
    if (!list.get<List>()) return false;
    auto& before = list.need<Columned>();
    const auto* page = list.around<Unrolled>();
    const bool keeps = page && page->seen && before.each > 1 && before.room == width && fit * 1.3f > float(before.each);
    if (keeps) columns = before.each;
    before.each = columns;
    before.room = width;
    return keeps;
}

// The number of rows for which a list is laid out. Once one was tapped, the others don't move aside when it goes:
// another button would come under the finger.
static int roomFor(Node& list, int rows) {
    if (!list.get<List>()) return rows;
    auto& before = list.need<Columned>();
    return before.rows = list.get<List>()->used ? std::max(before.rows, rows) : rows;
}

// Places rows in as many columns as the widest row allows.
float Flow::placeRows(const Nodes& rows, float x, float y, float width, int count) {
    // Find the widest row, and how many of its width fit in a line.
    const bool things = std::ranges::all_of(rows, [](Node* r) { return r->visual() || isSlot(*r); });
    const float space = things ? thingGap : rowGap;
    float widest = things ? std::max(thing, rows[0]->dress.board.x) : 0; // a drawing has room for its names
    for (Node* r : rows)
        if (!things) widest = std::max(widest, widthInLine(*r));
    const float fit = (width + space) / (widest + space);
    int columns = things ? std::clamp(int(fit + .4f), 1, 12) : std::clamp(int(fit), 1, 5); // they may shrink a little
    const bool kept = keepColumns(*rows[0]->parent(), width, fit, columns);
    float each = (width - space * float(columns - 1)) / float(columns);
    const int most = roomFor(*rows[0]->parent(), int(rows.size()));
    const bool underTabs = onBoard_ && !onPaper_ && rows[0]->parent()->get<List>();   // another tab may show more rows
    if (things && !kept && !underTabs && std::max(count, int(rows.size())) <= aFew) { // a few things are centred
        each = std::min(each, widest);
        columns = balanced(most, columns);
        x += (width - (each + space) * float(columns) + space) / 2;
    }

    // Each line is as high as its highest row.
    const float top = y, below = std::min(space, thingGap);
    float high = 0;
    int column = 0;
    auto nextLine = [&] {
        y += high > 0 ? high + below : 0;
        high = 0;
        column = 0;
    };
    for (Node* r : rows) {
        if (column == columns) nextLine();
        high = std::max(high, placeThing(*r, each));
        put(*r, x + (each + space) * float(column), y, each, r->size.y);
        ++column;
    }
    nextLine();
    return y - below - top;
}

// --- lists ---

float Flow::placeList(Node& node, float width, float height) {
    return layOutOnce(node, width, height, [&] {
        Nodes rows = visible(node);
        auto& list = *node.get<List>();
        if (list.cells.all && !rows.empty()) return placeLongList(node, rows, width, height);
        if (isStrip(node)) return placeStrip(node, rows, width);
        setLook(node, underRows());
        if (list.lying && !rows.empty()) return placeLyingList(node, rows, width);
        const float length = rows.empty() ? placeNobody(node, width, height)
                                          : placeRows(rows, listPad, listPad, width - 2 * listPad) + 2 * listPad;
        makeScroll(node, length);
        furnishBoard(node, rows, width, height, length);
        return height > 0 ? height : length;
    });
}

// Slots side by side, which scroll sideways.
float Flow::placeLyingList(Node& node, const Nodes& rows, float width) {
    const float each = std::max(lyingThing, rows[0]->dress.board.x); // a drawing has room for its names
    float x = 0, high = 0;
    setLook(node, "");
    for (Node* r : rows) {
        float tall = placeThing(*r, each);
        put(*r, x, 0, each, tall);
        x += each + gap;
        high = std::max(high, tall);
    }
    node.get<List>()->length = x - gap;
    node.clip = x - gap > width;
    return high;
}

// Lays out the first rows as usual; all others get the same size and columns.
void Flow::measureLongList(Node& node, const Nodes& rows, float width) {
    List& list = *node.get<List>();
    List::Cells& cells = list.cells;
    if (list.lying)
        placeLyingList(node, rows, width);
    else
        placeRows(rows, listPad, listPad, width - 2 * listPad, cells.all);
    const Node& first = *rows[0];
    auto inFirstLine = [&](Node* r) { return r->laid.corner.y == first.laid.corner.y; };
    cells.each = list.lying ? 1 : int(std::ranges::count_if(rows, inFirstLine));
    cells.left = first.laid.corner.x;
    cells.next = cells.each > 1 ? rows[1]->laid.corner.x - cells.left : 0;
    cells.row = {first.size.x, 0};
    cells.room = width;
}

// A long list has only some of its rows; each is placed by its number.
float Flow::placeLongList(Node& node, Nodes rows, float width, float height) {
    List& list = *node.get<List>();
    List::Cells& cells = list.cells;
    std::ranges::sort(rows, {}, &Node::number);
    setLook(node, underRows());
    if (cells.room != width) measureLongList(node, rows, width);

    // All rows grow with the highest one; the topmost visible line stays where it is.
    float tallest = cells.row.y;
    for (Node* r : rows)
        tallest = std::max(tallest, placeThing(*r, cells.row.x));
    const float space = isSlot(*rows[0]) ? thingGap : rowGap;
    if (cells.row.y != tallest) {
        float step = !list.lying ? space + tallest : cells.step > 0 ? cells.step : space + cells.row.x;
        if (cells.row.y > 0) list.offset *= step / cells.step;
        cells.row.y = tallest;
        cells.step = step;
    }

    for (Node* r : rows) {
        int before = r->number - 1;
        float along = cells.step * float(before / cells.each), across = cells.next * float(before % cells.each);
        float x = cells.left + (list.lying ? along : across), y = listPad + (list.lying ? across : along);
        put(*r, x, y, cells.row.x, tallest);
    }
    const float length = 2 * listPad - space + cells.step * float(linesFor(cells.all, cells.each));
    if (list.lying) {
        list.length = length;
        node.clip = length > width;
        return tallest + cells.next * float(cells.each - 1) + 2 * listPad;
    }
    makeScroll(node, length);
    furnishBoard(node, rows, width, height, length);
    return height > 0 ? height : length;
}

// --- strips of tabs ---

constexpr float tabPad = 14, tabIcon = 28, tabIconStep = 34, widestTabText = 240;

bool Flow::isStrip(const Node& list) {
    Nodes rows = visible(list);
    return !rows.empty() &&
           std::ranges::all_of(rows, [](Node* r) { return r->get<Toggle>() && visible(*r).size() <= 2; });
}

static Node* labelIn(const Node& node) {
    for (auto& c : node.children())
        if (c->get<Label>()) return c.get();
    for (auto& c : node.children())
        if (Node* found = labelIn(*c)) return found;
    return nullptr;
}

float Flow::widthOfTab(Node& tab) {
    Node* text = labelIn(tab);
    if (!text) text = &addLabel(tab, "~txt", captionOrName(tab));
    float need = 2 * tabPad + fitLine(*text, {font::usual, cream, -1, Face::Bold}, widestTabText).x;
    for (Node* c : visible(tab))
        if (c->get<Sprite>()) need += tabIconStep;
    return need;
}

void Flow::placeTab(Node& tab, float left, float width) { // left: where its pictures and text begin
    setLook(tab, inHue(tab.get<Toggle>()->on() ? "tabOn" : "tab"));
    for (Node* c : visible(tab)) {
        if (!c->get<Sprite>()) continue;
        put(*c, left, (tabHigh - tabIcon) / 2, tabIcon, tabIcon);
        left += tabIconStep;
    }
    Node& text = *labelIn(tab);
    fitLine(text, {font::usual, inkOf(tab.dress.look), -1, Face::Bold}, widestTabText);
    put(text, left, 0, width - left, tabHigh);
    for (Node* p = text.parent(); p != &tab; p = p->parent()) { // the text may be in an inner node
        text.laid.corner.x = 0;
        finish(*p, width - left, tabHigh);
        put(*p, p->parent() == &tab ? left : 0, 0, width - left, tabHigh);
    }
    finish(tab, width, tabHigh);
}

// Each tab is as wide as its name needs; they share the remaining width.
float Flow::placeStrip(Node& node, const Nodes& tabs, float width) {
    std::vector<float> widths;
    float sum = -tabGap;
    for (Node* tab : tabs) {
        widths.push_back(widthOfTab(*tab));
        sum += widths.back() + tabGap;
    }
    const bool slides = sum > width;
    const float more = slides ? 0 : (width - sum) / float(tabs.size());
    const float top = slides ? 8 : 0; // room for a red dot, which would be cut off otherwise
    float x = 0;
    for (size_t i = 0; i < tabs.size(); ++i) {
        float wide = widths[i] + more;
        put(*tabs[i], x, top, wide, tabHigh);
        placeTab(*tabs[i], tabPad + more / 2, wide);
        x += wide + tabGap;
    }
    auto& list = *node.get<List>();
    list.lying = true;
    list.length = x - tabGap;
    node.clip = slides;
    setLook(node, "");
    return top + tabHigh;
}

// --- grids ---

float Flow::placeGrid(Node& grid, float width) { // like the rows of a list, without a board
    return layOutOnce(grid, width, asTallAsItLikes, [&] {
        Nodes all = visible(grid);
        return all.empty() ? 0 : placeRows(all, 0, 0, width);
    });
}
