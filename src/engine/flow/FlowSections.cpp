// Parts of a page that stand below each other.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/Layouts.h"

using namespace theme;

// --- numbered parts ---

float Flow::placeNumberedParts(const Nodes& parts, float x, float y, float width) {
    const int count = int(parts.size()), each = balanced(count, 5);
    const bool slots = std::ranges::all_of(parts, [](Node* p) { return isSlot(*p); });
    const float share = (width - gap * float(each - 1)) / float(each);
    float wide = share, space = gap;
    if (slots) { // larger or farther apart they would look lost
        wide = std::min(oneOfMany, share);
        space = std::min(28.f, (width - wide * float(each)) / float(std::max(1, each - 1)));
    }
    const float left = x + (width - (wide + space) * float(each) + space) / 2;
    auto place = [&](Node& part, float height) {
        if (slots) return placeSlot(part, wide);
        return layOutOnce(part, wide, height, [&] {
            setLook(part, wantsDark(part) ? "card" : onPaper_ ? "inlay" : "paper");
            Ground ground(*this, part.dress.look != "card");
            return std::max(height, placeTile(visible(part), wide));
        });
    };
    float high = 0; // all are as high as the highest
    for (Node* part : parts)
        high = std::max(high, place(*part, onlyAsks));
    for (int i = 0; i < count; ++i) {
        Node& part = *parts[size_t(i)];
        place(part, high);
        put(part, left + (wide + space) * float(i % each), y + (high + gap) * float(i / each), wide,
            slots ? part.size.y : high);
    }
    return (high + gap) * float(linesFor(count, each)) - gap;
}

// --- single parts ---

// A slider or text field, which is the last of the nodes, with its heading on the left.
float Flow::placeControl(const Nodes& nodes, float x, float y, float width) {
    Node &control = *nodes.back(), *caption = nodes.size() > 1 ? nodes[0] : nullptr;
    auto* input = control.get<Input>();
    const float high = !input ? sliderHigh : input->lines ? textAreaHigh : inputHigh;
    float left = 0;
    if (caption) {
        left = std::min(132.f, width * .34f);
        fitLine(*caption, prompt, left - 12);
        put(*caption, x + 4, y + (std::min(high, inputHigh) - labelHigh) / 2, left - 12, labelHigh);
    }
    const float room = width - left;
    put(control, x + left, y, room, high);
    return input ? placeInput(control, room, high) : placeSlider(control, room);
}

// A longer text on a sheet of paper.
float Flow::placeLetter(Node& parent, Node& text, float x, float y, float width, int lines) {
    const bool sealed = text.dress.hint == "letter"; // a letter; otherwise just a long text
    const float edge = sealed ? 30 : 20, above = sealed ? 30 : 16, least = sealed ? 190 : 0, wax = sealed ? 50 : 4;
    Ground paper(*this, true);
    const float high = wrapLines(text, letter, width - 2 * edge, lines).y,
                all = std::max(high + 2 * above + wax, least);
    addPlate(parent, "paper " + text.name, sealed ? "letter" : "paper", x, y, width, all);
    put(text, x + edge, y + above, width - 2 * edge, high);
    return all;
}

// A few short values in one line, spread over the full width.
float Flow::placeBeads(const Nodes& values, float x, float y, float width) {
    constexpr size_t most = 3;
    if (values.size() > most || !std::ranges::all_of(values, [](Node* v) { return roleOf(*v) == Role::Text; }))
        return 0;
    const Type type{font::usual, cream, 0};
    float free = width;
    for (Node* v : values)
        free -= setType(*v, type).measure().x + 2 * beadPad;
    if (free < gap * float(values.size() - 1)) return 0;
    const float space = values.size() > 1 ? free / float(values.size() - 1) : 0;
    for (Node* v : values) {
        float wide = fitLine(*v, type, width).x + 2 * beadPad;
        setLook(*v, inHue("bead"));
        put(*v, x, y, wide, beadHigh);
        x += wide + space;
    }
    return beadHigh;
}

static bool canScroll(const Node& node) { // rows, or a part with a long text
    if (roleOf(node) == Role::List) return !node.get<List>()->lying && !Flow::isStrip(node);
    return roleOf(node) == Role::Part &&
           (holds(node, Role::Para) || std::ranges::any_of(node.children(), [](auto& c) { return canScroll(*c); }));
}

float Flow::placeLoose(Node& parent, const Nodes& nodes, float x, float y, float width) {
    Node& first = *nodes[0];
    if (nodes.size() == 1 && first.get<Label>()) { // a single text needs no card
        float high = wrapLines(first, centred, width).y;
        const bool besideRows = std::ranges::any_of(parent.children(), [](auto& c) { return canScroll(*c); });
        const int lines = besideRows ? linesBesideRows : 0; // the rows need room too
        if (high > 90 || first.dress.hint == "letter") return placeLetter(parent, first, x, y, width, lines);
        put(first, x, y, width, high);
        return high;
    }
    if (nodes.size() == 1 && roleOf(first) == Role::View) {
        placePicture(first, x, y, width, std::round(width * viewShape));
        return first.size.y;
    }
    if (nodes.size() % 2 == 0) { // only pictures with their numbers
        Nodes pictures = nodes, values = take(pictures, {Role::Text});
        auto purses = takePurses(pictures, values);
        if (!purses.empty() && pictures.empty() && values.empty()) return placePurses(purses, x, y, width);
    }
    if (!onPaper_)
        if (float high = placeBeads(nodes, x, y, width); high > 0) return high;
    float high = placeCard(nodes, x, y, width);
    addPlate(parent, "card " + first.name, inHue("card"), x, y, width, high);
    return high;
}

float Flow::placeSender(Node& button, float right, float y) { // returns the width that it takes from the text field
    constexpr float wide = 112;
    put(button, right - wide, y, wide, inputHigh);
    golden_ = &button;
    placeButton(button, wide, inputHigh, font::large);
    golden_ = nullptr;
    return wide + gap;
}

float Flow::placeBlock(Node& parent, Block& block, float x, float y, float width, float height) {
    const Nodes& nodes = block.nodes;
    Node& first = *nodes[0];
    auto here = [&](float high) {
        put(first, x, y, width, high);
        return high;
    };
    switch (block.kind) {
    case Block::Buttons: return placeButtons(nodes, x, y, width, buttonHigh, font::usual);
    case Block::Tabs: return placeTabs(nodes, x, y, width);
    case Block::Checks: return placeChecks(nodes, x, y, width);
    case Block::Control:
        if (block.sender) width -= placeSender(*block.sender, x + width, y);
        return placeControl(nodes, x, y, width);
    case Block::Loose: return placeLoose(parent, nodes, x, y, width);
    case Block::List: return here(placeList(first, width, height));
    case Block::Grid: return here(placeGrid(first, width));
    case Block::Part:
        return nodes.size() > 1 ? placeNumberedParts(nodes, x, y, width) : here(placePart(first, width, height));
    case Block::Caption: {
        constexpr float high = 24, mark = 12;
        fitLine(first, caption, width - 24);
        addPlate(parent, "line " + first.name, "line", x + 2, y + (high - mark) / 2, mark, mark);
        put(first, x + 24, y, width - 24, high);
        return high;
    }
    }
    return 0;
}

// --- the stack ---

bool Flow::isEndless(const Node& node) { // has more than a few things
    if (roleOf(node) == Role::Part) return std::ranges::any_of(node.children(), [](auto& c) { return isEndless(*c); });
    if (roleOf(node) != Role::List || node.get<List>()->lying) return false;
    Nodes rows = visible(node);
    int count = std::max(int(rows.size()), node.get<List>()->cells.all);
    bool fewThings = !rows.empty() && count <= aFew && (rows[0]->get<Sprite>() || isSlot(*rows[0]));
    return !fewThings && !isStrip(node);
}

static bool areTabs(const Block& block) {
    return block.kind == Block::Tabs || (block.kind == Block::List && Flow::isStrip(*block.nodes[0]));
}

static bool hasOwnEdge(const Block& block) { // it may touch the edge of a board
    return !areTabs(block) &&
           (block.kind == Block::List || (block.kind == Block::Part && holds(*block.nodes[0], Role::List)));
}

static bool beginsWithRows(const Node& node) {
    if (roleOf(node) != Role::Part) return roleOf(node) == Role::List;
    Nodes all = visible(node);
    return !all.empty() && beginsWithRows(*all[0]);
}

// Sets the distances. What follows tabs lies on their board: returns the index of the first such block, or the number
// of blocks.
size_t Flow::spaceOut(std::vector<Block>& stack) const {
    const size_t count = stack.size();
    size_t board = onBoard_ && !onPaper_ ? 0 : count;
    for (size_t i = 0; i < count; ++i) {
        Block& block = stack[i];
        const bool last = i + 1 == count,
                   listFollows = !last && hasOwnEdge(stack[i + 1]) && beginsWithRows(*stack[i + 1].nodes[0]);
        block.after = last ? 0 : gap;
        if (i >= board) {
            if (!hasOwnEdge(block)) block.indent = boardPad;
            if (last && !onBoard_ && !hasOwnEdge(block)) block.after = boardPad;
            if (listFollows) block.after = gap - listPad;
        } else if (areTabs(block) && !last && !onPaper_) {
            board = i + 1;
            block.after = listFollows ? 0 : boardPad;
        }
    }
    return board;
}

// Places everything in a column. The returned height may be more than the given one.
float Flow::placeStack(Node& parent, const Nodes& all, float x, float y, float width, float height) {
    auto stack = blocksOf(all);
    const size_t board = spaceOut(stack);
    const bool around = onBoard_;
    auto place = [&](Block& block, float high) {
        onBoard_ = around || &block >= stack.data() + board;
        float used = placeBlock(parent, block, x + block.indent, y, width - 2 * block.indent, high);
        onBoard_ = around;
        return used;
    };
    const float top = y;
    if (height <= 0) {
        for (auto& block : stack)
            y += place(block, height) + block.after;
        return y - top;
    }

    // Pass 1: ask each block for its natural height. Those that can't scroll get it.
    std::vector<Block*> growing;
    float free = height;
    for (auto& block : stack) {
        block.grows = block.nodes.size() == 1 && canScroll(*block.nodes[0]);
        block.height = place(block, onlyAsks);
        free -= block.after + (block.grows ? 0 : block.height);
        if (block.grows) growing.push_back(&block);
    }

    // Pass 2: the others share the remaining height; short ones keep theirs, and a list gets what is left.
    constexpr float readable = 260; // longer blocks get at least this height
    std::ranges::stable_sort(growing, {}, [](auto* b) { return std::pair(isEndless(*b->nodes[0]), b->height); });
    for (size_t i = 0; i < growing.size(); ++i) {
        bool last = i + 1 == growing.size();
        float &high = growing[i]->height, share = free / float(growing.size() - i);
        high = std::max(std::min(high, readable), last ? share : std::min(high, share));
        free -= high;
    }

    // Pass 3: place all blocks.
    float boardTop = 0;
    for (size_t i = 0; i < stack.size(); ++i) {
        Block& block = stack[i];
        if (i == board && i > 0) boardTop = y - stack[i - 1].after; // it touches the tabs
        y += place(block, block.grows ? block.height : asTallAsItLikes) + block.after;
    }
    if (!around && board < stack.size())
        addPlate(parent, "board", inHue("board"), x, boardTop, width, std::max(y, top + height) - boardTop, -3);
    return y - top;
}
