// Panels: what belongs together, sections under each other, header and footer.
#include "engine/Flow.h"
#include "engine/FlowMarks.h"
#include "engine/Layouts.h"
#include "engine/Process.h"
#include <map>

using namespace theme;

// --- what belongs together ---

using Columns = std::vector<Nodes>;

// Numbered widgets of several families go by their numbers: icon1 with name1 and buyBtn1, icon2 with name2 …
static std::vector<Columns> columnsOf(const Nodes& all) {
    if (all.empty()) return {};
    std::map<std::string, std::vector<int>> families; // also of hidden ones: what comes and goes must not change the rest
    for (auto& c : all[0]->parent()->children())
        if (int i = numberOf(c->name); i && (c->visual() || c->get<Button>()) && c->name[0] != '~' && !c->placed() && !c->dress.on)
            families[family(c->name)].push_back(i);
    std::map<std::vector<int>, std::vector<std::string>> alike;
    for (auto& [name, numbers] : families)
        if (numbers.size() > 1) alike[numbers].push_back(name);
    std::vector<Columns> out;
    for (auto& [numbers, names] : alike) {
        if (names.size() < 2) continue;
        Columns columns(numbers.size());
        for (Node* n : all)
            if (std::ranges::find(names, family(n->name)) != names.end())
                columns[size_t(std::ranges::find(numbers, numberOf(n->name)) - numbers.begin())].push_back(n);
        std::erase_if(columns, [](auto& c) { return c.empty(); });
        if (!columns.empty()) out.push_back(std::move(columns));
    }
    return out;
}

struct Steps {
    Node *less = nullptr, *value = nullptr, *more = nullptr;
    explicit operator bool() const { return less && more; }
    bool has(const Node* n) const { return *this && (n == less || n == value || n == more); }
    bool turn() const { return *this && !value && is(*less, Turns); } // leaf through what they stand beside
};

static Node* sender(const Nodes& all) { // beside a list, a button right behind the field whose text it sends
    bool list = std::ranges::any_of(all, [](Node* n) { return roleOf(*n) == Role::List; });
    for (size_t i = 1; list && i < all.size(); ++i)
        if (roleOf(*all[i]) == Role::Button && roleOf(*all[i - 1]) == Role::Input && !numberOf(all[i]->name)) return all[i];
    return nullptr;
}

static Steps stepsOf(const Nodes& all) { // minus, how many, plus
    Steps s;
    for (Node* n : all)
        if (roleOf(*n) == Role::Button) {
            if (is(*n, Less)) s.less = n;
            if (is(*n, More)) s.more = n;
        }
    for (Node* n : all)
        if (s && !s.value && roleOf(*n) == Role::Text && is(*n, Counts)) s.value = n;
    return s;
}

static bool picture(const Node* n) { return !n->get<Label>() && roleOf(*n) != Role::Bar; }

// One thing of a body, or several that belong together.
struct Flow::Block {
    enum Kind { Loose, Caption, Buttons, Tabs, Checks, Form, Stepper, Tiles, Numbered, List, Grid, Part } kind;
    Nodes nodes;
    Columns columns = {}; // of Numbered
    Nodes beside = {};    // at its ends: less and more, or the button that sends
    float high = 0;
    bool grows = false;
};

static auto kindOf(Role r) {
    using B = Flow::Block;
    switch (r) {
    case Role::List: return B::List;
    case Role::Grid: return B::Grid;
    case Role::Part: return B::Part;
    case Role::Tab: return B::Tabs;
    case Role::Check: return B::Checks;
    case Role::Slider:
    case Role::Input: return B::Form;
    case Role::Button:
    case Role::Close:
    case Role::Help: return B::Buttons;
    default: return B::Loose;
    }
}

std::vector<Flow::Block> Flow::blocks(const Nodes& all) {
    std::vector<Block> out;
    Steps steps = stepsOf(all);
    auto numbered = columnsOf(all);
    Node* sends = sender(all);
    auto special = [&](Node* n) { // true: it stands in a block with others
        if (n == sends) return out.back().beside = {n}, true;
        if (steps.has(n)) {
            if (n == steps.less && !steps.turn()) out.push_back({Block::Stepper, {steps.less, steps.value, steps.more}});
            return true;
        }
        for (auto& columns : numbered)
            for (auto& c : columns)
                if (std::ranges::find(c, n) != c.end()) {
                    if (n == columns[0][0]) out.push_back({Block::Numbered, {n}, columns});
                    return true;
                }
        return false;
    };
    for (size_t i = 0; i < all.size(); ++i) {
        Node* n = all[i];
        if (special(n)) continue;
        auto kind = kindOf(roleOf(*n)), next = i + 1 < all.size() ? kindOf(roleOf(*all[i + 1])) : Block::Loose;
        Block* last = out.empty() ? nullptr : &out.back();
        if (kind == Block::Loose && n->get<Label>() && roleOf(*n) != Role::Para && roleOf(*n) != Role::Emblem && next != Block::Loose &&
            next != Block::Buttons) {
            bool own = !process_.texts(n->dress.key).empty(); // it always says the same
            if (next == Block::Form) {
                out.push_back({Block::Form, {n, all[++i]}});
                continue;
            }
            if (own || !last || last->kind != Block::Loose) kind = Block::Caption;
        }
        bool joins = last && last->kind == kind &&
                     (kind == Block::Loose || kind == Block::Buttons || kind == Block::Tabs || kind == Block::Checks ||
                         (kind == Block::Part && family(last->nodes[0]->name) == family(n->name) && numberOf(n->name)));
        joins ? last->nodes.push_back(n) : out.push_back({kind, {n}});
    }
    join(out);
    if (steps.turn()) { // beside the picture, or what comes first
        auto shown = std::ranges::find_if(out, [](Block& b) { return b.kind == Block::Loose && std::ranges::any_of(b.nodes, ::picture); });
        if (shown == out.end()) shown = out.begin();
        if (shown != out.end()) shown->beside = {steps.less, steps.more};
    }
    return out;
}

void Flow::join(std::vector<Block>& all) { // pictures without a word go to the next words
    for (size_t i = 0; i < all.size(); ++i) {
        Block& b = all[i];
        if (b.kind != Block::Loose || b.nodes.size() > 2 || !std::ranges::all_of(b.nodes, ::picture)) continue;
        auto words = std::ranges::find_if(
            all, [&](Block& o) { return &o != &b && o.kind == Block::Loose && o.nodes.size() > 1 && std::ranges::none_of(o.nodes, ::picture); });
        if (words == all.end()) continue;
        words->nodes.insert(words->nodes.begin(), b.nodes.begin(), b.nodes.end());
        all.erase(all.begin() + long(i--));
    }
}

// --- sections ---

float Flow::tiles(Node& n, const Columns& columns, float x, float y, float w) { // all as tall as the tallest
    int count = int(columns.size()), each = balanced(count, std::max(1, int((w + gap) / 112))), lines = (count + each - 1) / each;
    float wide = (w - gap * float(each - 1)) / float(each), high = 0;
    auto left = [&](int i) { return x + (wide + gap) * float(i % each); };
    for (int i = 0; i < count; ++i) high = std::max(high, tile(columns[size_t(i)], left(i), y, wide));
    for (int i = 0; i < count; ++i) {
        float top = y + (high + gap) * float(i / each);
        tile(columns[size_t(i)], left(i), top, wide);
        plate(n, "card " + columns[size_t(i)][0]->name, "card", left(i), top, wide, high);
    }
    return (high + gap) * float(lines) - gap;
}

float Flow::alike(const Nodes& all, float x, float y, float w) { // parts that differ by their number
    int count = int(all.size()), each = balanced(count, 5);
    bool slots = slotted(*all[0]);
    float wide = slots ? std::min(92.f, (w - gap * float(each - 1)) / float(each)) : (w - gap * float(each - 1)) / float(each), high = 0;
    float space = slots ? std::min(28.f, (w - wide * float(each)) / float(std::max(1, each - 1))) : gap;
    float left = x + (w - (wide + space) * float(each) + space) / 2;
    auto lay = [&](Node& t, float h) {
        return slots ? slot(t, wide) : fill(t, wide, h, [&] { return look(t, "card"), std::max(h, tile(visible(t), 0, 0, wide)); });
    };
    for (Node* t : all) high = std::max(high, lay(*t, -1));
    for (int i = 0; i < count; ++i) {
        lay(*all[size_t(i)], high);
        put(*all[size_t(i)], left + (wide + space) * float(i % each), y + (high + gap) * float(i / each), wide,
            slots ? all[size_t(i)]->size.y : high);
    }
    return (high + gap) * float((count - 1) / each + 1) - gap;
}

float Flow::form(Node& n, const Nodes& nodes, float x, float y, float w) { // what it is, and where it is set
    Node &control = *nodes.back(), *caption = nodes.size() > 1 ? nodes[0] : nullptr;
    auto* typed = control.get<Input>();
    float high = !typed ? 40 : typed->lines ? 132 : 46, left = 0;
    if (std::string text = process_.layouts().caption(control); !caption && !text.empty()) {
        std::string name = "~of " + control.name;
        caption = &own(n, name.c_str(), text);
    }
    if (caption) {
        left = std::min(132.f, w * .34f);
        line(*caption, {18, soft}, left - 12);
        put(*caption, x + 4, y + 10, left - 12, 26);
    }
    put(control, x + left, y, w - left, high);
    return typed ? input(control, w - left, high) : slider(control, w - left);
}

float Flow::loose(Node& n, const Nodes& nodes, float x, float y, float w) {
    Node& first = *nodes[0];
    if (nodes.size() == 1 && first.get<Label>()) { // one text alone needs no card
        float high = wrap(first, {18, cream, 0}, w).y;
        return put(first, x, y, w, high), high;
    }
    if (nodes.size() == 1 && roleOf(first) == Role::View) return picture(first, x, y, w, std::round(w * .42f)), first.size.y;
    if (nodes.size() % 2 == 0) { // nothing but pictures with their numbers
        Nodes pictures = nodes, values = take(pictures, {Role::Text});
        if (auto all = pursesOf(pictures, values); !all.empty() && pictures.empty() && values.empty()) return purses(all, x, y, w);
    }
    float high = card(nodes, x, y, w, false);
    plate(n, "card " + first.name, "card", x, y, w, high);
    return high;
}

void Flow::turn(const Nodes& both, float x, float y, float w, float h) { // arrows on the edges of what is shown
    const char* sign = "‹";
    for (Node* b : both) {
        put(*b, x - 16, y + std::min(h, 400.f) / 2 - 28, 34, 56), b->depth = 3;
        button(*b, 34, 56, 21, std::exchange(sign, "›"));
        x += w - 2;
    }
}

float Flow::block(Node& n, Block& b, float x, float y, float w, float h) {
    if (b.beside.size() == 1) {
        Node& send = *b.beside[0];
        put(send, x + w - 96, y, 96, 46), button(send, 96, 46, 18);
        w -= 96 + gap;
    }
    float high = content(n, b, x, y, w, h);
    if (b.beside.size() == 2) turn(b.beside, x, y, w, high);
    return high;
}

float Flow::content(Node& n, Block& b, float x, float y, float w, float h) {
    Node& first = *b.nodes[0];
    auto here = [&](float high) { return put(first, x, y, w, high), high; };
    switch (b.kind) {
    case Block::Buttons: return buttons(b.nodes, x, y, w, 44, 18);
    case Block::Tabs: return tabs(b.nodes, x, y, w);
    case Block::Checks: return checks(b.nodes, x, y, w);
    case Block::Form: return form(n, b.nodes, x, y, w);
    case Block::Stepper: return stepper(first, b.nodes[1], *b.nodes[2], x, y, w);
    case Block::Numbered: return tiles(n, b.columns, x, y, w);
    case Block::Loose: return loose(n, b.nodes, x, y, w);
    case Block::List: return here(list(first, w, h));
    case Block::Grid: return here(grid(first, w));
    case Block::Tiles:
    case Block::Part: return b.nodes.size() > 1 ? alike(b.nodes, x, y, w) : here(part(first, w, h));
    case Block::Caption:
        line(first, caption, w - 24);
        put(plate(n, "line " + first.name, "line", 0, 0, 12, 12), x + 2, y + 6, 12, 12);
        put(first, x + 24, y, w - 24, 24);
        return 24;
    }
    return 0;
}

// Whether it holds a list that wants all the height there is: more than a few things.
static bool endless(const Node& n) {
    if (roleOf(n) == Role::Part) return std::ranges::any_of(n.children(), [](auto& c) { return endless(*c); });
    if (roleOf(n) != Role::List || n.get<List>()->lying) return false;
    Nodes rows = visible(n);
    if (rows.empty()) return true;
    bool tabs = rows[0]->get<Toggle>() && visible(*rows[0]).size() <= 2, things = rows[0]->get<Sprite>() || Flow::slotted(*rows[0]);
    return !tabs && (!things || rows.size() > 12);
}

// Everything under each other; lists share the room that is left, without one long texts do. h 0: as tall as it likes.
// What it gives back can be more than h.
float Flow::body(Node& n, const Nodes& all, float x, float y, float w, float h) {
    auto stack = blocks(all);
    std::vector<Block*> growing;
    for (Role who : {Role::List, Role::Para})
        if (growing.empty())
            for (auto& b : stack) {
                Node& first = *b.nodes[0];
                b.grows = who == Role::List ? endless(first) : b.kind == Block::Part && b.nodes.size() == 1 && holds(first, who);
                if (b.grows) growing.push_back(&b);
            }
    float used = -gap, free = h + gap;
    for (auto& b : stack) {
        b.high = block(n, b, x, y, w, h > 0 ? -1 : h);
        if (h <= 0) y += b.high + gap;
        used += b.high + gap, free -= gap + (b.grows ? 0 : b.high);
    }
    if (h <= 0) return used;
    std::ranges::stable_sort(growing, {}, &Block::high);
    for (size_t i = 0; i < growing.size(); ++i) { // short ones keep their height, the others share
        float &high = growing[i]->high, least = std::min(high, 260.f), share = free / float(growing.size() - i);
        high = std::max(least, i + 1 < growing.size() ? std::min(high, share) : share);
        free -= high;
    }
    float top = y;
    for (auto& b : stack) y += block(n, b, x, y, w, b.grows ? b.high : 0) + gap;
    return y - gap - top;
}

// --- pages ---

// Title and round buttons above, the panel's own buttons below, everything else between.
struct Flow::Sheet {
    Nodes close, help, title, checks, lesser, main, body;
    float x, y, w, h, head, below; // heights of header and footer
    bool slides = false;           // the body is too long and moves between them
};

static Nodes footer(Nodes& all) { // buttons that belong to nothing else
    Steps steps = stepsOf(all);
    Node* sends = sender(all);
    auto numbered = columnsOf(all);
    Nodes out;
    std::erase_if(all, [&](Node* n) {
        bool bound = steps.has(n) || n == sends;
        for (auto& columns : numbered)
            for (auto& c : columns) bound = bound || std::ranges::find(c, n) != c.end();
        bool one = !bound && roleOf(*n) == Role::Button;
        if (one) out.push_back(n);
        return one;
    });
    return out;
}

Flow::Sheet Flow::sorted(Node& n) {
    Sheet s;
    Nodes all = visible(n);
    s.close = take(all, {Role::Close}), s.help = take(all, {Role::Help}), s.title = take(all, {Role::Title});
    if (s.title.size() > 1) all.insert(all.begin(), s.title.begin() + 1, s.title.end()), s.title.resize(1);
    if (s.title.empty() && !all.empty() && all[0]->get<Label>() && is(*all[0], Titles) && n.process().layouts().caption(n).empty())
        s.title = {all[0]}, all.erase(all.begin()); // giftTitleTxt above everything
    s.main = footer(all), s.checks = take(all, {Role::Check});
    if (s.main.size() > 4) { // the last family, or the last three, are the main ones
        size_t main = 1, count = s.main.size();
        while (main < 4 && family(s.main[count - main - 1]->name) == family(s.main.back()->name)) ++main;
        if (main == 1) main = 3;
        s.lesser.assign(s.main.begin(), s.main.end() - long(main)), s.main.erase(s.main.begin(), s.main.end() - long(main));
    } else
        std::ranges::stable_sort(s.main, {}, [](Node* b) { return is(*b, Refuses) ? 0 : is(*b, Agrees) ? 2 : 1; }); // yes is at the right
    if (s.lesser.size() > 12) all.insert(all.end(), s.lesser.begin(), s.lesser.end()), s.lesser.clear();
    s.body = std::move(all);
    return s;
}

void Flow::page(Node& n) {
    Vec2 canvas = process_.canvasSize();
    n.page = true;
    if (n.dress.hint == "free") return void(done(n, canvas.x, canvas.y)); // the layout file says it all
    Sheet s = sorted(n);
    if (s.title.empty())
        if (std::string text = process_.layouts().caption(n); !text.empty()) s.title = {&own(n, "~title", text)};
    if (s.body.empty() && s.main.empty() && s.checks.empty() && s.title.empty()) { // nothing to be seen
        n.page = false, n.dress.look.clear();
        return void(done(n, 0, 0));
    }
    auto rows = [](const Nodes& b, size_t each, float h) { return float((b.size() + each - 1) / each) * (h + gap); };
    s.below = rows(s.main, 4, 62) + rows(s.lesser, 4, 48) + rows(s.checks, 2, 36);
    bool full = std::ranges::any_of(s.body, [](Node* c) { return endless(*c); });
    s.head = s.title.empty() && s.help.empty() && (s.close.empty() || !full) ? 0 : 66;
    bool sentence = s.body.size() == 1 && s.body[0]->get<Label>();
    float edge = full ? 18 : 24,
          low = s.body.empty() ? 0
                : sentence     ? 22
                               : gap,
          others = s.head + edge + s.below + low + 8, room = canvas.y - 28 - others;
    s.h = full ? room : body(n, s.body, 0, 0, 504, -1);
    if (s.h > room) full = true, s.h = room;
    s.w = full ? 612 : 540, s.x = (canvas.x - s.w) / 2, s.y = (canvas.y - others - s.h) / 2;
    float over = s.body.empty() ? 0 : body(n, s.body, s.x + 18, s.y + s.head + edge, s.w - 36, s.h) - s.h;
    s.slides = over > 1;
    s.h += others;
    n.dress.look = full ? "" : "shade";
    frame(n, s);
    if (s.slides && !n.touchArea()) n.add<Scroll>();
    if (auto* scroll = dynamic_cast<Scroll*>(n.touchArea())) scroll->length = s.slides ? canvas.y + over : 0;
    done(n, canvas.x, canvas.y);
}

void Flow::frame(Node& n, Sheet& s) {
    float inner = s.w - 36, foot = s.y + s.h - 8 - s.below, far = 40; // far: beyond the canvas
    auto stay = [&](Node& b) -> Node& {                               // header and footer lie on what slides below them
        if (s.slides || b.dress.stays) b.depth = !s.slides ? 0 : b.name[0] == '~' && b.get<Label>() == nullptr ? 5 : 6;
        return b.dress.stays = s.slides, b;
    };
    plate(n, "sheet", "sheet", s.x, s.slides ? -far : s.y, s.w, s.slides ? s.h + 2 * far : s.h, -3).dress.stays = s.slides;
    if (s.head > 0) {
        float up = s.slides ? s.y + far : 0;
        stay(plate(n, "head", "head", s.x, s.y - up, s.w, s.head + up, -2));
        stay(plate(n, "gem", "gem", s.x + s.w / 2 - 20, s.y + s.head - 11, 40, 20, -2));
    }
    if (s.slides) {
        stay(plate(n, "foot", "foot", s.x, foot - gap / 2, s.w, s.below + s.y + far + 8 + gap / 2));
        Node& bar = plate(n, "bar", "thumb", s.x + s.w - 11, 0, 4, 36);
        bar.need<ScrollBar>().above = s.y + s.head + 16, bar.need<ScrollBar>().below = n.process().canvasSize().y - foot + 16;
        stay(bar);
    }
    if (!s.title.empty()) line(*s.title[0], title, s.w - 140), put(stay(*s.title[0]), s.x + 70, s.y + 9, s.w - 140, 42);
    auto round = [&](Node& b, float x, float y) { put(stay(b), x, y, 46, 46), button(b, 46, 46, 28); };
    float up = s.head > 0 ? 8 : -14;
    for (size_t i = 0; i < s.close.size(); ++i) round(*s.close[i], s.x + s.w - (s.head > 0 ? 58 : 36) - 54 * float(i), s.y + up);
    for (size_t i = 0; i < s.help.size(); ++i) round(*s.help[i], s.x + 12 + 54 * float(i), s.y + up);
    for (auto* all : {&s.checks, &s.lesser, &s.main})
        for (Node* b : *all) stay(*b);
    if (!s.checks.empty()) foot += checks(s.checks, s.x + 18, foot, inner) + gap;
    if (!s.lesser.empty()) foot += buttons(s.lesser, s.x + 18, foot, inner, 48, 18) + gap;
    buttons(s.main, s.x + 18, foot, inner, 62, 21);
}
