#include "engine/flow/Flow.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"
#include "engine/paint/paint.h"

void Process::arrange() {
    if (!touched_ || arranging_) return;
    arranging_ = true;
    Flow(*this, ++arranged_).layOut(*root_);
    arranging_ = touched_ = false;
}

static bool outermost(const Node& node) { // a scene, or a service with a face
    if (node.kind.empty()) return false;
    for (const Node* p = node.parent(); p; p = p->parent())
        if (!p->kind.empty()) return false;
    return true;
}

// A window without a home takes that of what is around it, or of the topmost one that was there before.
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
        layOutPage(node);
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

// What was put into the node is now seen from its centre.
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
        } else { // it has nothing to show any more; or somebody else placed what is in it
            bool added = child->name[0] == '~';
            if (laid.put) child->size = {};
            if (auto* label = child->get<Label>(); label && added) label->set("");
            if (auto* figure = child->get<Animation>(); figure && added)
                figure->show(""); // else it would fill the node
            if (laid.stale && !added && natureOf(*child) != Role::Page) finish(*child, child->size.x, child->size.y);
        }
    }
    if (Node* bar = node.find("~bar")) bar->get<ScrollBar>()->show();
    placeCaptions(node);
    return height;
}

static int fontFor(float buttonHeight) { return buttonHeight > 50 ? theme::font::large : theme::font::usual; }

void Flow::layOutPlaced(Node& node) { // by a layout file or by code, which also gave it its size
    if (node.dress.edge != Vec2{}) {
        Vec2 half = process_.canvasSize() * .5f;
        node.settle(
            node.dress.at + Vec2{node.dress.edge.x * half.x, node.dress.edge.y * half.y} - node.parent()->onCanvas());
    }
    float width = node.size.x, height = node.size.y;
    Role role = natureOf(node);
    if (role == Role::Page) return;
    if (auto* label = node.get<Label>(); label && width > 0 && !node.touchArea()) fitPlace(*label);
    if (figured(node)) return placeFigure(node);
    if (node.dress.hint == "free" && node.get<Button>()) dimIfOff(node);
    if (node.dress.hint == "free" || width <= 0) return void(finish(node, width, height));
    if (auto* grid = node.get<Grid>()) {
        placeCells(node, *grid, grid->across);
        finish(node, width, height);
        return;
    }
    switch (role) {
    case Role::Button:
    case Role::Tab:
    case Role::Help:
    case Role::Close:
        if (node.get<Button>() || node.get<Toggle>()) placeButton(node, width, height, fontFor(height));
        if (node.get<Toggle>()) setLook(node, inHue(node.dress.look));
        break;
    case Role::List: placeList(node, width, height); break;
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
    return label;
}

// How a name ends: "+2", "(4/10)", "[-] 5620". Such a number is what one looks for, so it stays when the rest is cut.
static std::string_view numberAtEnd(std::string_view text) {
    constexpr size_t longest = 24;
    size_t from = text.size();
    while (from > 0 && static_cast<unsigned char>(text[from - 1]) < 0x80 && text[from - 1] != '\n')
        --from;
    std::string_view end = text.substr(from);
    bool number = std::ranges::any_of(withoutMarkup(end), [](char c) { return c >= '0' && c <= '9'; });
    return number && from > 0 && end.size() <= longest ? end : "";
}

// Shrinks while it stays readable beside others of its type, then takes several lines, then is cut. Height 0: one line.
// over: so far it may stand out.
Vec2 Flow::fit(Label& label, Vec2 room, Vec2 over) {
    using namespace theme;
    const int full = label.size ? label.size : font::usual;
    const float lines = (room.y + over.y) / (lineHigh * font::usual); // small ones that it can have
    const bool shrinks = label.node().placed() || !(label.fixed & Label::Size), para = room.y > 2.5f * float(full),
               broken = room.y > 0 && label.text().find('\n') != std::string::npos;
    Vec2& need = label.node().laid.text;
    auto fits = [&](bool wraps) {
        label.wraps = wraps;
        need = label.measure(wraps ? room.x : 0);
        return need.x <= room.x + over.x && ((!wraps && !broken) || need.y <= room.y + over.y);
    };
    bool whole = fits(para);
    for (int smaller : {font::title, font::large, font::usual}) {
        if (whole || !shrinks || smaller >= full || smaller * 5 <= full * 3) continue;
        label.size = smaller;
        whole = fits(para);
    }
    const bool wraps = para || lines >= 2;
    if (!whole && !fits(wraps)) cutTo(label, lines < 3 ? numberAtEnd(label.text()) : "", [&] { return fits(wraps); });
    return need;
}

Vec2 Flow::fitLine(Node& label, Type type, float width) { return fit(setType(label, type), {width, 0}); }
Vec2 Flow::fitName(Node& label, Type type, float width) {
    constexpr float high = 2 * theme::lineHigh * theme::font::usual + 1;
    return fit(setType(label, type), {width, high});
}

// Where a layout file or code has put it: it must not lie on its neighbours.
void Flow::fitPlace(Label& label) {
    // Letters fill less than their lines, and columns are as many as they are.
    const float beside = label.down ? 1000 : label.letters.empty() ? 0 : 10, below = 12;
    if (auto* mark = Shrunk::of(label)) label.size = mark->from;
    label.cut.clear();
    const int given = label.size;
    fit(label, label.node().size, {beside, below});
    if (label.size == given) return;
    auto& mark = label.node().need<Shrunk>();
    mark.from = given;
    mark.to = label.size;
}

Vec2 Flow::wrapLines(Node& node, Type type, float width) {
    Label& label = setType(node, type);
    label.wraps = label.measure().x > width;
    return node.laid.text = label.measure(label.wraps ? width : 0);
}

template <class Fits> void Flow::cutTo(Label& label, std::string_view tail, Fits fits) {
    const std::string& all = label.text();
    auto inNumber = [&](size_t at) { return std::string_view("0123456789.,").find(all[at]) != std::string::npos; };
    auto upTo = [&](size_t end) { // never within a character or its markup, nor so that another number is read
        while (end > 0 && end < all.size() && ((all[end] & 0xc0) == 0x80 || (inNumber(end - 1) && inNumber(end))))
            --end;
        size_t open = all.rfind('[', end), close = all.find(']', open);
        if (open < end && close != all.npos && close >= end) end = open;
        return all.substr(0, end).append("…").append(tail);
    };
    label.cut = upTo(0);
    if (!fits()) tail = "";
    size_t fitting = 0, over = all.size() - tail.size();
    while (over - fitting > 1) {
        size_t middle = (fitting + over) / 2;
        label.cut = upTo(middle);
        (fits() ? fitting : over) = middle;
    }
    label.cut = upTo(fitting);
    fits();
}

bool Flow::hasRoom(const Label& label) {
    const Node& node = label.node();
    Vec2 old = node.laid.text;
    if (!node.live() || node.laid.stale || old.x <= 0 || node.dress.look.starts_with("emblem")) return false;
    if (label.wraps) return label.measure(node.size.x) == old;
    float need = label.measure().x;
    bool tight = Shrunk::of(label) || node.size.x < old.x + 1; // others stand close behind it
    return need <= node.size.x + .5f && (!tight || need > old.x - 12);
}

bool Flow::isHeadline(const Label& label) { return label.wraps || is(label.node(), Titles | Names | Sentences); }

// --- what stands on something else ---

void Flow::pairCaptions(Node& parent) {
    auto takesCaption = [](const Node& n) { // it does not speak for itself
        Role r = natureOf(n);
        bool pressed = r == Role::Button || r == Role::Tab || r == Role::Check;
        return r == Role::Bar || (pressed && n.process().layouts().caption(n).empty());
    };
    auto count = [&](const Node& n) {
        return std::ranges::count_if(parent.children(), [&](auto& c) { return family(c->name) == family(n.name); });
    };
    auto sameNumber = [&](const Node& label, const Node& n) { // as many captions as boxes to tick
        int number = numberOf(label.name);
        return n.get<Toggle>() && number && number == numberOf(n.name) && count(label) == count(n);
    };
    for (auto& label : parent.children()) {
        if (std::string name = bare(label->name); label->get<Label>())
            for (auto& n : parent.children())
                if (label != n && (name == bare(n->name) || sameNumber(*label, *n)) && takesCaption(*n))
                    label->dress.on = n.get();
        pairCaptions(*label);
    }
}

void Flow::placeCaptions(Node& parent) {
    Node* before = nullptr; // the last thing that can be pressed
    for (auto& child : parent.children()) {
        if (child->touchArea() && child->active()) before = child.get();
        if (!child->active() || child->placed() || child->laid.put == run_) continue;
        if (child->dress.look == "dot") {
            Vec2 corner = before ? before->rest() + before->size * .5f : parent.size * .5f;
            child->size = {theme::dot, theme::dot};
            child->depth = 3;
            child->settle(corner - Vec2{6, 5});
        } else if (Node* on = child->dress.on.get()) {
            placeCaption(*child, *on);
        }
    }
}

void Flow::placeCaption(Node& label, Node& on) {
    using namespace theme;
    constexpr Vec2 away{0, 1e5f}; // hidden with what it stands on
    const Vec2 centre = on.active() ? on.rest() : away;
    const Role role = natureOf(on);
    label.depth = on.depth + 1;
    if (role == Role::Check) {
        float width = on.size.x - checkText;
        fitLine(label, prompt, width);
        label.size = {width, labelHigh};
        label.settle(centre + Vec2{checkText / 2, 0});
        return;
    }
    bool bar = role == Role::Bar;
    Ground own(*this, false); // it stands on that alone
    Type type = bar ? bold(font::usual, cream) : bold(fontFor(on.size.y), inkOf(on.dress.look));
    fitLine(label, type, on.size.x - 12);
    label.size = on.size;
    label.settle(centre + Vec2{0, bar ? 0.f : 2.f});
}
