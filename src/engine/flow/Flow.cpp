#include "engine/flow/Flow.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"
#include "engine/paint/paint.h"
#include "engine/system/Numbers.h"

void Process::arrange() {
    if (!touched_ || arranging_) return;
    arranging_ = true;
    Flow(*this, ++arranged_).layOut(*root_);
    arranging_ = touched_ = false;
}

static bool outermost(const Node& node) { // a scene, or a service with widgets
    if (node.kind.empty()) return false;
    for (const Node* p = node.parent(); p; p = p->parent())
        if (!p->kind.empty()) return false;
    return true;
}

// A window without a home takes that of the node around it, or of the topmost window that was open before.
static void takeHome(Node& page) {
    if (page.dress.home) return;
    auto give = [&](const Node& from) {
        page.dress.home = from.dress.home;
        return page.dress.guest = bool(page.dress.home);
    };
    for (const Node* n = page.parent(); n; n = n->parent())
        if (give(*n)) return;
    auto& shown = page.process().pages();
    for (auto p = shown.rbegin(); p != shown.rend(); ++p)
        if (!(*p)->dress.guest && give(**p)) return;
}

void Flow::layOut(Node& node) {
    if (!node.active() || !node.laid.stale) return;
    if (natureOf(node) == Role::Page || outermost(node)) {
        takeHome(node);
        const bool before = node.page;
        layOutPage(node);
        if (node.page && !before) node.renew(); // it has opened for the first time
    }
    for (size_t i = 0; i < node.children().size(); ++i)
        layOut(*node.children()[i]);
    node.laid.stale = false;
}

std::string Flow::inHue(std::string_view look) const {
    std::string all(look);
    return hue_ < 0 ? all : all + ":" + std::to_string(hue_);
}

std::string Flow::underRows() const { return onBoard_ && !onPaper_ ? "" : inHue("board"); }

// --- places ---

void Flow::put(Node& node, float x, float y, float width, float height) {
    node.size = {width, height};
    node.laid.corner = {x, y};
    node.laid.put = run_;
}

// Converts the corners of the children to places relative to the centre.
float Flow::finish(Node& node, float width, float height) {
    node.size = {width, height};
    if (Node* back = node.find("~back")) {
        put(*back, 0, 0, width, height);
        back->depth = -9;
    }
    constexpr float iconSide = 36;
    if (Node* icon = node.find("~icon")) put(*icon, -theme::purseOut, (height - iconSide) / 2, iconSide, iconSide);
    Vec2 board = node.dress.board;
    float grown = board.x > 0 ? std::min(width / board.x, height / board.y) : 1;
    Vec2 scrolled;
    if (auto* s = dynamic_cast<Scroll*>(node.touchArea()))
        scrolled = s->lying ? Vec2{-s->offset, 0} : Vec2{0, s->offset};
    for (auto& child : node.children()) {
        const Laid& laid = child->laid;
        if (!child->active()) continue;
        if (child->placed()) {
            if (board.x > 0) {
                child->settle(child->dress.at * grown);
                child->scale = {grown, grown};
            }
            if (laid.stale) layOutPlaced(*child);
        } else if (laid.put == run_) {
            Vec2 centre{laid.corner.x + (child->size.x - width) / 2, (height - child->size.y) / 2 - laid.corner.y};
            child->settle((child->dress.stays ? Vec2{} : scrolled) + centre);
        } else { // It has nothing to show any more, or its contents were placed by somebody else.
            bool added = child->name[0] == '~';
            if (laid.put) child->size = {};
            if (auto* label = child->get<Label>(); label && added) label->set("");
            if (auto* figure = child->get<Animation>(); figure && added)
                figure->show(""); // otherwise it would fill the node
            if (laid.stale && !added && natureOf(*child) != Role::Page) finish(*child, child->size.x, child->size.y);
        }
    }
    if (Node* bar = node.find("~bar")) bar->get<ScrollBar>()->show();
    placeDots(node);
    return height;
}

static int fontFor(float buttonHeight) { return buttonHeight > 50 ? theme::font::large : theme::font::usual; }

static Vec2 restOnCanvas(const Node& node) { // without the way that an entrance still has to go
    Vec2 at = node.onCanvas();
    for (const Node* n = &node; n; n = n->page ? nullptr : n->parent())
        at = at - n->shift;
    return at;
}

static bool inWidePage(const Node& node) { // a page such as a map, which uses the whole window
    const Node* page = node.parent();
    while (!page->page && page->parent())
        page = page->parent();
    return page->dress.reach.left;
}

void Flow::reach(Node& node) {
    Dress& d = node.dress;
    const Vec2 more = (node.process().canvasSize() - Process::canvas) * .5f; // at each side
    const float enlarged = std::max(1.f, std::abs(node.scale.x)); // soft pictures often are; below 1 it only appears
    const Vec2 size{d.usual.x + float(d.reach.left + d.reach.right) * more.x / enlarged,
        d.usual.y + float(d.reach.top + d.reach.bottom) * more.y / enlarged};
    if (node.size.x == d.reached.x) node.size.x = d.reached.x = size.x;
    if (node.size.y == d.reached.y) node.size.y = d.reached.y = size.y;
}

// With the window, an edge moves, and the middle of what reaches for only one of two sides.
void Flow::followWindow(Node& node) {
    const Dress& d = node.dress;
    const Vec2 half = process_.canvasSize() * .5f, more = half - Process::canvas * .5f;
    const Vec2 middle{float(d.reach.right - d.reach.left) * more.x / 2,
        float(d.reach.top - d.reach.bottom) * more.y / 2};
    if (d.edge != Vec2{}) {
        const Vec2 edge{d.edge.x * (inWidePage(node) ? half.x : Process::canvas.x / 2), d.edge.y * half.y};
        node.settle(d.at + edge + middle - restOnCanvas(*node.parent()));
    } else if (middle != Vec2{}) {
        node.settle(d.at + middle);
    }
}

void Flow::layOutPlaced(Node& node) { // placed and sized by a layout file or by code
    reach(node);
    followWindow(node);
    float width = node.size.x, height = node.size.y;
    Role role = natureOf(node);
    if (role == Role::Page) return;
    if (auto* label = node.get<Label>(); label && width > 0 && !node.touchArea()) fitPlace(*label);
    if (figured(node)) return placeFigure(node);
    if (node.dress.hint == "free" && node.get<Button>()) dim(node);
    if (node.dress.hint == "free" || width <= 0) return void(finish(node, width, height));
    switch (role) {
    case Role::Button:
    case Role::Tab:
    case Role::Help:
    case Role::Close:
        if (node.get<Button>() || node.get<Toggle>()) placeButton(node, width, height, fontFor(height));
        if (node.get<Toggle>()) setLook(node, inHue(node.dress.look));
        break;
    case Role::List: placeList(node, width, height); break;
    case Role::Grid: placeGrid(node, width); break;
    case Role::Check: placeCheck(node, 0, 0, width); break;
    case Role::Slider: placeSlider(node, width); break;
    case Role::Input: placeInput(node, width, height); break;
    case Role::Part: visible(node).empty() ? finish(node, width, height) : placePart(node, width, height); break;
    case Role::Icon: placePicture(node, 0, 0, width, height); break;
    default: finish(node, width, height);
    }
}

void Flow::setLook(Node& node, std::string_view name) {
    if (!node.dress.fixed) node.dress.look = name;
}

Node& Flow::addPlate(Node& parent, const std::string& name, std::string_view look, float x, float y, float width,
    float height, int depth) {
    Node& plate = parent.at("~" + name);
    setLook(plate, look);
    put(plate, x, y, width, height);
    plate.depth = depth;
    return plate;
}

Node& Flow::addLabel(Node& parent, const char* name, const std::string& text) {
    Node& label = parent.at(name);
    label.need<Label>().set(text);
    return label;
}

// --- texts ---

Label& Flow::setType(Node& node, Type type) {
    Label& label = *node.get<Label>();
    if (!(label.fixed & Label::Size)) label.size = type.size;
    if (!(label.fixed & Label::Font)) label.face = type.face;
    if (!(label.fixed & Label::Ink)) label.color = onPaper_ ? theme::onPaper(type.ink) : type.ink;
    if (!(label.fixed & Label::Align)) label.align = type.align;
    label.wraps = false;
    label.cut.clear();
    label.shrunk = 0;
    return label;
}

// The number at the end of a name, such as "+2", "(4/10)" or "[-] 5620". It is kept when the rest is shortened.
static std::string_view numberAtEnd(std::string_view text) {
    constexpr size_t longest = 24;
    size_t from = text.size();
    while (from > 0 && static_cast<unsigned char>(text[from - 1]) < 0x80 && text[from - 1] != '\n')
        --from;
    std::string_view end = text.substr(from);
    bool number = std::ranges::any_of(withoutMarkup(end), [](char c) { return c >= '0' && c <= '9'; });
    return number && from > 0 && end.size() <= longest ? end : "";
}

// The first bytes of a text, or a few less: characters, markup and numbers are never cut, and no comma or opening
// bracket is left before the "…".
static std::string_view beginningOf(std::string_view text, size_t bytes) {
    auto inNumber = [&](size_t at) { return std::string_view("0123456789.,").find(text[at]) != text.npos; };
    auto tears = [&](size_t at) { return (text[at] & 0xc0) == 0x80 || (inNumber(at - 1) && inNumber(at)); };
    while (bytes > 0 && bytes < text.size() && tears(bytes))
        --bytes;
    const size_t open = text.rfind('[', bytes), close = text.find(']', open);
    const bool inMarkup = open < bytes && close != text.npos && close >= bytes;
    text = text.substr(0, inMarkup ? open : bytes);
    for (std::string_view loose : {"(", "（", "「", "，", "、"})
        if (text.ends_with(loose)) text.remove_suffix(loose.size());
    return text;
}

// Shows as much of the text as fits, followed by "…" and the tail.
template <class Fits> static void abridge(Label& label, std::string_view tail, Fits fits) {
    const std::string_view all = label.text();
    auto show = [&](size_t bytes) {
        label.cut.assign(beginningOf(all, bytes)).append("…").append(tail);
        return fits();
    };
    if (!show(0)) tail = "";
    size_t fitting = 0, over = all.size() - tail.size();
    while (over - fitting > 1) {
        const size_t middle = (fitting + over) / 2;
        (show(middle) ? fitting : over) = middle;
    }
    show(fitting);
}

// The smallest size to which a text may shrink: next to others of its type, it must not look much smaller.
static int leastSize(int size) { return std::max(theme::font::usual, size * 3 / 5 + 1); }

Vec2 Flow::fit(Label& label, const Room& room) {
    constexpr int sizes[] = {72, 64, 56, 50, 44, 40, 36, 32, 28, 22, 18}; // only a few, as each size needs a font
    label.cut.clear();
    label.shrunk = 0;
    const int own = label.shownSize(), least = label.node().placed() ? theme::font::usual : leastSize(own);
    const bool ownLines = label.text().find('\n') != std::string::npos;
    Vec2& need = label.node().laid.text;
    auto fits = [&](bool moreLines) {
        label.wraps = room.paragraph || (moreLines && label.measure().x > room.size.x);
        need = label.measure(label.wraps ? room.size.x : 0);
        const bool low = room.size.y == 0 || !(label.wraps || ownLines) || need.y <= room.size.y + room.over.y;
        return low && need.x <= room.size.x + room.over.x;
    };
    bool whole = fits(false);
    for (int size : sizes) {
        if (whole || size >= own || size < least) continue;
        label.shrunk = size;
        whole = fits(false);
    }
    const bool moreLines = room.size.y > 0;
    if (!whole && !fits(moreLines))
        abridge(label, room.paragraph ? "" : numberAtEnd(label.text()), [&] { return fits(moreLines); });
    return need;
}

// For labels placed by a layout file or by code: the text must not cover its neighbours.
void Flow::fitPlace(Label& label) {
    const Vec2 size = label.node().size;
    const bool paragraph = size.y > 1.7f * theme::lineHigh * float(label.size ? label.size : theme::font::usual);
    // Outlined letters need less room than their line, and vertical columns may be wider than the node. On a plate of
    // its own, a text must stay inside.
    const float beside = label.down ? 1000 : label.letters.empty() ? 0 : 10;
    const float below = label.node().dress.look.empty() ? 12 : 3;
    fit(label, {size, paragraph, {beside, below}});
}

static float highOf(int lines, int size) { return float(lines * size) * theme::lineHigh + 1; }

Vec2 Flow::fitLine(Node& label, Type type, float width) { return fit(setType(label, type), {.size = {width, 0}}); }
Vec2 Flow::fitName(Node& label, Type type, float width) {
    return fit(setType(label, type), {.size = {width, highOf(2, leastSize(type.size))}});
}

Vec2 Flow::wrapLines(Node& node, Type type, float width, int most) {
    Label& label = setType(node, type);
    label.wraps = label.measure().x > width;
    node.laid.text = label.measure(label.wraps ? width : 0);
    if (const float room = highOf(most, type.size); most && node.laid.text.y > room)
        return fit(label, {.size = {width, room}, .paragraph = true});
    return node.laid.text;
}

bool Flow::hasRoom(const Label& label) {
    const Node& node = label.node();
    Vec2 old = node.laid.text;
    if (!node.live() || node.laid.stale || old.x <= 0 || node.dress.look.starts_with("emblem")) return false;
    if (label.wraps) return label.measure(node.size.x) == old;
    const Vec2 need = label.measure();
    bool tight = node.size.x < old.x + 1; // its neighbours are close
    return need.y == old.y && need.x <= node.size.x + .5f && (!tight || need.x > old.x - 12);
}

bool Flow::isHeadline(const Label& label) { return label.wraps || is(label.node(), Titles | Names | Sentences); }

// --- on top of other widgets ---

// Remembers which labels are captions of a button, a switch or a bar. They have the same name: getTxt, getBtn.
void Flow::pairCaptions(Node& parent) {
    auto takesCaption = [](const Node& n) { // it has no text of its own
        Role r = natureOf(n);
        bool pressed = r == Role::Button || r == Role::Tab || r == Role::Check;
        return r == Role::Bar || (pressed && n.process().layouts().caption(n).empty());
    };
    for (auto& label : parent.children()) {
        if (std::string name = bare(label->name); label->get<Label>())
            for (auto& n : parent.children())
                if (label != n && name == bare(n->name) && takesCaption(*n)) label->dress.on = n.get();
        pairCaptions(*label);
    }
}

void Flow::placeDots(Node& parent) {
    for (auto& child : parent.children()) {
        if (child->dress.look != "dot" || !child->active() || child->placed() || child->laid.put == run_) continue;
        child->size = {theme::dot, theme::dot};
        child->depth = 3;
        child->settle(parent.size * .5f - Vec2{6, 5});
    }
}
