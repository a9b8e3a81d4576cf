// The flow: places whatever a panel asks for, by what it is and what it is called, so that no panel needs
// a layout file. Inside this file y runs downwards from the upper left corner of the parent.
#include "engine/Art.h"
#include "engine/Layouts.h"
#include "engine/Process.h"
#include "engine/Text.h"
#include "engine/Widgets.h"
#include "engine/paint/paint.h"
#include <algorithm>
#include <cmath>

namespace {

enum class Role { None, Title, Close, Help, Button, Toggle, Icon, Emblem, Badge, Dot, Bar, Head, Text, Para, List, Part, Page };
using Nodes = std::vector<Node*>;

bool has(const std::string& name, std::string_view words) { // one of the words stands in aCamelName
    std::string word;
    auto among = [&] {
        auto at = words.find(word);
        return !word.empty() && at != words.npos && (at == 0 || words[at - 1] == ' ') &&
               (at + word.size() == words.size() || words[at + word.size()] == ' ');
    };
    for (size_t i = 0; i < name.size(); ++i) {
        unsigned char c = name[i];
        if (i && std::isupper(c) && !std::isupper((unsigned char)name[i - 1])) {
            if (among()) return true;
            word.clear();
        }
        if (!std::isdigit(c)) word += char(std::tolower(c));
    }
    return among();
}
constexpr std::string_view closers = "close back return", helpers = "tip help rule", badges = "sign mark state";

std::string bare(std::string name) { // editBtn and editTxt, expSp and expTxt belong together
    for (std::string_view word : {"Btn", "btn", "Txt", "txt", "Sp"})
        if (auto at = name.find(word); at != name.npos) name.erase(at, word.size());
    return name;
}

std::string family(std::string name) { // city1, city2 ... are one
    while (!name.empty() && std::isdigit((unsigned char)name.back())) name.pop_back();
    return name;
}

bool figured(Node& n) { // a hero or monster with shadow and feelings
    Node* model = n.find("model");
    return model && model->get<Animation>() && n.dress.hint != "free";
}

Role roleOf(Node& n, bool placed = false) {
    const std::string &s = n.name, &asked = n.dress.hint;
    if (!n.active() || n.placed() != placed || s[0] == '~' || n.dress.on) return Role::None;
    if (figured(n)) return Role::Icon;
    static const std::pair<const char*, Role> hints[] = {{"icon", Role::Icon}, {"emblem", Role::Emblem}, {"head", Role::Head}, {"text", Role::Text},
        {"para", Role::Para}, {"badge", Role::Badge}, {"bar", Role::Bar}};
    for (auto& [word, r] : hints)
        if (asked == word) return r;
    if (!n.kind.empty()) return s.ends_with("Panel") ? Role::Page : n.get<Toggle>() ? Role::Toggle : n.get<List>() ? Role::List : Role::Part;
    if (n.get<Button>()) return has(s, closers) ? Role::Close : has(s, helpers) ? Role::Help : Role::Button;
    if (n.get<Toggle>()) return Role::Toggle;
    if (n.get<List>()) return Role::List;
    if (auto* l = n.get<Label>()) {
        if (l->text().empty()) return Role::None;
        if (has(s, "title modulartitle")) return l->text().size() < 48 ? Role::Title : Role::Para;
        if (has(s, "short rank index") && l->text().size() < 7) return Role::Emblem; // two characters, or S123
        if (has(s, "name")) return Role::Head;
        return has(s, "desc notice content context") ? Role::Para : Role::Text;
    }
    if (auto* p = n.get<Sprite>()) {
        if (p->bar()) return Role::Bar;
        if (p->name().empty()) return Role::None;
        return has(s, badges) ? Role::Badge : Role::Icon;
    }
    if (n.dress.look == "dot") return Role::Dot;
    bool any = std::any_of(n.children().begin(), n.children().end(), [](auto& c) { return roleOf(*c) != Role::None; });
    return any ? Role::Part : Role::None;
}

bool holds(Node& n, Role what) { // somewhere inside
    return std::any_of(
        n.children().begin(), n.children().end(), [&](auto& c) { return roleOf(*c) == what || (roleOf(*c) == Role::Part && holds(*c, what)); });
}

Nodes visible(Node& n) {
    Nodes all;
    for (auto& c : n.children())
        if (Role r = roleOf(*c); r != Role::None && r != Role::Page) all.push_back(c.get());
    return all;
}

Nodes take(Nodes& from, std::initializer_list<Role> roles) {
    Nodes out;
    std::erase_if(from, [&](Node* n) { return std::find(roles.begin(), roles.end(), roleOf(*n)) != roles.end() && (out.push_back(n), true); });
    return out;
}

bool stands(Node& list) { return list.children().empty() || !list.children()[0]->get<Toggle>(); } // not a strip of tabs

constexpr Color soft{190, 199, 230}, plain{242, 238, 228}, gold{255, 222, 150};
constexpr float pad = 14, gap = 10;

class Flow {
public:
    explicit Flow(Process& p) : process_(p) {}
    void page(Node& n);

private:
    Process& process_;
    std::unordered_map<Node*, Vec2> corners_, lists_; // lists_: width and height of those whose rows stand

    void put(Node& n, float x, float y, float w, float h) { n.size = {w, h}, corners_[&n] = {x, y}; }
    float done(Node& n, float w, float h);
    void inside(Node& n);
    static void look(Node& n, std::string name) {
        if (!n.dress.fixed) n.dress.look = std::move(name);
    }
    static Label& style(Node& n, int size, Color color, int align = -1, Face face = Face::Regular) {
        Label& l = *n.get<Label>();
        if (!(l.fixed & Label::Size)) l.size = size;
        if (!(l.fixed & Label::Font)) l.face = face;
        if (!(l.fixed & Label::Ink)) l.color = color;
        if (!(l.fixed & Label::Align)) l.align = align;
        return l;
    }
    static Vec2 fit(Node& n, float w) { // the size of a text that may take w
        Label& l = *n.get<Label>();
        l.wraps = l.measure(0).x > w;
        return l.measure(l.wraps ? w : 0);
    }
    static Node& own(Node& n, const char* name, const std::string& text) { // a label that the flow adds
        Node& c = n.at(name);
        (c.get<Label>() ? c.get<Label>() : &c.add<Label>())->set(text);
        return c;
    }
    Node& plate(Node& n, const std::string& name, const char* dress, float x, float y, float w, float h) { // something to look at
        Node& p = n.at("~" + name);
        look(p, dress), put(p, x, y, w, h), p.depth = -1;
        return p;
    }

    void button(Node& n, float w, float h, int size);
    void pictured(Node& n, float w, float h);
    void cells(Node& n, const Grid& g);
    void figure(Node& n);
    float buttons(const Nodes& all, float x, float y, float w, float h, int size);
    float texts(const Nodes& all, float x, float y, float w, int columns);
    float check(Node& n, float x, float y, float w);
    float tabs(Node& n, float w);
    float list(Node& n, float w, float h);
    float tile(Node& n, float w, float h);
    float card(Nodes all, float x, float y, float w, bool row);
    float part(Node& n, float w, float h);

    struct Block { // what a body stacks: one thing, or several that belong together
        Nodes nodes;
        Role role;
        float high = 0;
        bool grows = false;
    };
    std::vector<Block> blocks(const Nodes& all);
    float block(Node& n, Block& b, float x, float y, float w, float h);
    float body(Node& n, const Nodes& all, float x, float y, float w, float h);
};

float Flow::done(Node& n, float w, float h) { // all that was put into n is now seen from its centre
    n.size = {w, h};
    if (Node* back = n.find("~back")) back->depth = -4, put(*back, 0, 0, w, h);
    for (auto& c : n.children())
        if (c->active() && figured(*c))
            figure(*c);
        else if (c->placed() && c->active())
            inside(*c);
    auto* s = n.get<Scroll>();
    Vec2 moved = !s ? Vec2{} : s->lying ? Vec2{-s->offset, 0} : Vec2{0, s->offset};
    for (auto& c : n.children())
        if (auto at = corners_.find(c.get()); at != corners_.end())
            c->settle(moved + Vec2{at->second.x + c->size.x / 2 - w / 2, h / 2 - at->second.y - c->size.y / 2});
    for (auto& c : n.children())
        if (Node* on = c->dress.on.get()) { // a caption goes where its button or bar went
            bool button = on->get<Button>();
            int size = !button ? 16 : on->size.y > 50 ? 21 : 18;
            style(*c, size, button ? inkOf(on->dress.look) : plain, 0, Face::Bold);
            if (c->get<Label>()->measure(0).x > on->size.x - 8) style(*c, 16, inkOf(on->dress.look), 0);
            c->size = on->size, c->depth = on->depth + 1, c->settle(on->rest() + Vec2{0, button ? 2.f : 0});
        }
    return h;
}

void Flow::inside(Node& n) { // what a layout file has placed and sized
    if (auto* g = n.get<Grid>()) return cells(n, *g);
    if (n.dress.hint == "free" || (!n.get<Button>() && !n.get<List>() && visible(n).empty()))
        return void(done(n, n.size.x, n.size.y)); // all in it is placed
    Role r = roleOf(n, true);
    if (r == Role::Button || r == Role::Help || r == Role::Close)
        button(n, n.size.x, n.size.y, n.size.y > 50 ? 21 : 18);
    else if (r == Role::List)
        list(n, n.size.x, n.size.y);
    else if (r == Role::Part)
        part(n, n.size.x, n.size.y);
    else if (r == Role::Toggle)
        check(n, 0, 0, n.size.x);
}

// --- buttons and values ---

// A button: its caption in the middle, what else it says small below, dots and marks on its corners.
void Flow::button(Node& n, float w, float h, int size) {
    if (n.find("~face")) return pictured(n, w, h);
    const std::string& s = n.name;
    Role role = roleOf(n, n.placed());
    bool close = role == Role::Close, help = role == Role::Help, main = size > 18;
    look(n, !n.get<Button>()->enabled                   ? "off"
            : close                                     ? "close"
            : help                                      ? "help"
            : has(s, "ok yes enter get buy claim save") ? "primary"
            : !main || has(s, "cancel no")              ? "quiet"
            : has(s, "exit quit delete kick")           ? "danger"
                                                        : "button");
    auto& beside = n.parent()->children();
    bool captioned = std::any_of(beside.begin(), beside.end(), [&](auto& c) { return c->active() && c->dress.on == &n; });
    Nodes labels;
    std::string caption = help ? "?" : process_.layouts().caption(n, false);
    if (!caption.empty() && !close && !captioned) labels = {&own(n, "~txt", caption)};
    for (auto& c : n.children())
        if (auto* l = c->get<Label>(); l && !close && c->active() && c->name[0] != '~' && !l->text().empty()) labels.push_back(c.get());
    if (labels.empty() && !close && !captioned) labels = {&own(n, "~txt", process_.layouts().caption(n))};
    bool line = labels.size() > 1 && w > 300; // wide enough to say it all in one line
    float foot = main ? 5 : 3, high = size * 1.45f, y = std::round((h - foot - high - (labels.size() > 1 && !line ? 15 : 0)) / 2), sum = -12, x = 0;
    for (Node* c : labels) {
        bool first = c == labels[0] || line;
        if (style(*c, first ? size : 16, inkOf(n.dress.look), 0, first ? Face::Bold : Face::Regular).measure(0).x > w - 8)
            style(*c, 16, inkOf(n.dress.look), 0);
        sum += c->get<Label>()->measure(0).x + 12;
    }
    for (Node* c : labels) {
        float lw = line ? c->get<Label>()->measure(0).x : w, lh = c == labels[0] || line ? high : 23;
        put(*c, line ? (w - sum) / 2 + x : 0, y, lw, lh);
        line ? x += lw + 12 : y += high - 5;
    }
    for (auto& c : n.children())
        if (Role r = roleOf(*c); r == Role::Dot)
            put(*c, w - 16, -5, 20, 20);
        else if (r == Role::Badge || r == Role::Icon)
            put(*c, 8, (h - foot - 28) / 2, 28, 28);
    done(n, w, h);
}

// A button with a picture says on a sign below what it is: icons, houses. On a plate of its own (a look from
// the layout file) it needs no sign. Labels of its own follow below, a lock lies on the picture.
void Flow::pictured(Node& n, float w, float h) {
    bool plate = n.dress.fixed && !n.dress.look.empty(), on = n.get<Button>()->enabled;
    Node &face = *n.find("~face"), &text = own(n, "~txt", process_.layouts().caption(n, false));
    bool says = !text.get<Label>()->text().empty();
    Label& l = style(text, h > 90 ? 18 : 16, plate ? inkOf(n.dress.look) : on ? gold : soft, 0, Face::Bold);
    float tw = plate ? w : l.measure(0).x + 22, th = says ? float(l.size + 8) : 0, foot = plate ? 8 : 0, y = h - th - foot;
    if (!plate) look(text, says ? "sign" : "");
    face.get<Sprite>()->tint = on ? Color{} : Color{105, 110, 170};
    float side = plate ? std::min(w, h - th - 8) - 8 : 0;
    if (plate)
        put(face, (w - side) / 2, 5, side, side);
    else
        put(face, 0, 0, w, h - th * .55f);
    put(text, (w - tw) / 2, y, tw, th), text.depth = 1;
    for (auto& c : n.children()) {
        Role r = roleOf(*c);
        if (r == Role::Dot)
            put(*c, plate ? w - 22 : (w + tw) / 2 - 12, plate ? -4 : y - 9, 20, 20), c->depth = 2;
        else if (c->get<Sprite>() && c->name[0] != '~')
            put(*c, w / 2 - 38, y - 36, 32, 32), c->depth = 2;
        else if (c->get<Label>() && c->name[0] != '~')
            style(*c, 16, gold, 0, Face::Bold).letters = on ? "white" : "silver", put(*c, on ? 0 : w / 2 - 8, y - (on ? 16 : 32), on ? w : 46, 23),
                                   c->depth = 2;
    }
    done(n, w, h);
}

void Flow::figure(Node& n) {
    float w = n.size.x, h = n.size.y, s = std::min(w, h);
    if (Node* c = n.find("shadow")) put(*c, w / 2 - s * .32f, h * .92f - s * .16f, s * .64f, s * .32f), c->depth = -1;
    if (Node* c = n.find("face"))
        put(*c, w / 2 + s * .04f, h * .92f - n.find("model")->get<Animation>()->top() - s * .32f, s * .36f, s * .36f), c->depth = 1;
    done(n, w, h);
}

void Flow::cells(Node& n, const Grid& g) {
    int i = 0;
    for (auto& c : n.children())
        if (c->active() && c->get<Button>()) {
            button(*c, g.cell.x, g.cell.y, 16);
            put(*c, n.size.x - g.cell.x * float(i / g.rows + 1), g.cell.y * float(i % g.rows), g.cell.x, g.cell.y), ++i;
        }
    done(n, n.size.x, n.size.y);
}

// Up to four in a line, all equally wide.
float Flow::buttons(const Nodes& all, float x, float y, float w, float h, int size) {
    int n = int(all.size()), lines = (n + 3) / 4, each = (n + lines - 1) / lines;
    for (int i = 0; i < n; ++i) {
        int here = std::min(each, n - i / each * each);
        float bw = std::min((w - gap * (here - 1)) / here, 280.f), left = x + (w - bw * here - gap * (here - 1)) / 2;
        put(*all[i], left + (bw + gap) * (i % each), y + (h + gap) * (i / each), bw, h);
        button(*all[i], bw, h, size);
    }
    return lines * (h + gap) - gap;
}

// Values beside each other: in a line (columns 0), or in columns where a longer one takes the whole width.
float Flow::texts(const Nodes& all, float x, float y, float w, int columns) {
    float cell = columns ? (w - gap * (columns - 1)) / columns : 0, at = 0, top = y, high = 0;
    for (Node* n : all) {
        float need = style(*n, columns ? 18 : 16, columns ? plain : soft).measure(0).x, take = columns ? (need > cell ? w : cell) : std::min(need, w);
        if (at > 0 && at + take > w + 1) at = 0, y += high, high = 0;
        float lh = fit(*n, take).y;
        put(*n, x + at, y, take, lh);
        at += take + (columns ? gap : 16), high = std::max(high, lh + (columns ? 4 : 0));
    }
    return y + high - top;
}

float Flow::check(Node& n, float x, float y, float w) {
    Node &mark = n.at("~box"), *text = nullptr;
    for (auto& c : n.children())
        if (c->get<Label>() && c->name[0] != '~') text = c.get();
    if (!text) text = &own(n, "~txt", process_.layouts().caption(n));
    look(mark, n.get<Toggle>()->on() ? "checkOn" : "check");
    put(n, x, y, w, 36), put(mark, 0, 2, 32, 32), put(*text, 42, 5, w - 42, 26);
    style(*text, 18, soft);
    return done(n, w, 36);
}

// --- cards: list rows, parts of a panel, and values that stand loose on it ---

// Picture to the left, name and values beside it, buttons to the right or below.
float Flow::card(Nodes all, float x0, float y0, float w, bool row) {
    Nodes icons = take(all, {Role::Emblem, Role::Icon}), marks = take(all, {Role::Badge, Role::Dot}),
          press = take(all, {Role::Button, Role::Help, Role::Close}), fills = take(all, {Role::Bar}), paras = take(all, {Role::Para}),
          heads = take(all, {Role::Title, Role::Head}), checks = take(all, {Role::Toggle}), parts = take(all, {Role::Part}), texted;
    if (heads.size() > 1) all.insert(all.begin(), heads.begin() + 1, heads.end()), heads.resize(1);
    if (!row && icons.empty()) icons.swap(marks); // no picture to sit on: pictures themselves
    float edge = row ? 10 : pad, y = y0 + edge, left = x0 + pad, right = x0 + w - pad;
    float side = !row ? 92 : all.empty() && press.empty() ? 44 : 62;
    if (!row && (icons.size() > 2 || (icons.size() > 0 && heads.size() + all.size() + paras.size() < 2))) { // a row of pictures
        float each = std::min(92.f, (w - 2 * pad + gap) / icons.size() - gap), at = x0 + (w - (each + gap) * icons.size() + gap) / 2;
        for (Node* i : icons) put(*i, at, y, each, each), at += each + gap;
        y += each + gap, icons.clear();
    }
    if (!icons.empty()) left += side + 14;
    Nodes beside; // stands to the right, in a row around the middle
    if (press.size() <= 2) beside.swap(press);
    if (row && beside.empty() && marks.size() == 1 && (icons.empty() || icons[0]->get<Label>())) beside.swap(marks);
    for (size_t i = beside.size(); i-- > 0;) {
        Node& b = *beside[i];
        bool pressed = b.get<Button>();
        float bw = 28, bh = pressed ? 42 : 28;
        if (pressed) {
            button(b, 100, bh, 18), bw = 84;
            for (auto& c : b.children())
                if (auto* l = c->get<Label>(); l && c->active()) bw = std::max(bw, l->measure(0).x + 32);
            button(b, bw, bh, 18);
        }
        right -= bw, put(b, right, y, bw, bh), right -= gap;
    }
    float mid = right - left, top = y;
    auto line = [&](Node& t, float x, float tw, float th) { put(t, x, y, tw, th), texted.push_back(&t); };
    if (!heads.empty()) { // the first line: the name, and the next value if it fits beside it
        Vec2 need = style(*heads[0], row ? 21 : 28, row ? plain : gold, -1, row ? Face::Bold : Face::Title).measure(0);
        line(*heads[0], left, std::min(need.x, mid), need.y);
        if (row && all.size() > 1)
            if (float tw = style(*all[0], 16, soft).measure(0).x; need.x + 12 + tw <= mid)
                line(*all[0], left + need.x + 12, tw, need.y + 2), all.erase(all.begin());
        y += need.y + (row ? 0 : 4);
    }
    for (Node* b : fills) look(*b, "bar"), line(*b, left, mid, 22), y += 28;
    if (!all.empty()) {
        float high = texts(all, left, y, mid, row ? 0 : 2);
        texted.insert(texted.end(), all.begin(), all.end()), y += high;
    }
    for (Node* t : paras) {
        style(*t, 18, row ? soft : plain);
        if (!row && !icons.empty() && y > top + side - 14) left = x0 + pad, mid = w - 2 * pad, y = std::max(y, top + side) + 4;
        Vec2 need = fit(*t, mid);
        line(*t, left, mid, need.y), y += need.y;
    }
    for (size_t i = 1; i < icons.size(); ++i) put(*icons[i], left + (i - 1) * 52, y + 2, 46, 46);
    if (icons.size() > 1) y += 52;
    float high = std::max({y, icons.empty() ? 0 : top + side, beside.empty() ? 0 : top + beside[0]->size.y});
    if (row) {
        for (Node* t : texted) corners_[t].y += (high - y) / 2;
        for (Node* b : beside) corners_[b].y = top + (high - top - b->size.y) / 2;
    }
    y = high;
    if (!icons.empty()) {
        Node& i = *icons[0];
        put(i, x0 + pad, row ? top + (high - top - side) / 2 : top, side, side);
        if (auto* l = i.get<Label>()) look(i, "emblem:" + l->text()), style(i, side > 80 ? 44 : side > 50 ? 21 : 18, {255, 255, 255}, 0, Face::Title);
        for (size_t k = 0; k < marks.size(); ++k)
            put(*marks[k], x0 + pad + side - 20, corners_[&i].y + side - 20 - 26 * k, 26, 26), marks[k]->depth = 1;
    }
    if (!parts.empty()) y += gap + body(*parts[0]->parent(), parts, x0 + pad, y + gap, w - 2 * pad, 0);
    for (Node* c : checks) y += 6 + check(*c, x0 + pad, y + 6, w - 2 * pad);
    if (!press.empty()) y += gap + buttons(press, x0 + pad, y + gap, w - 2 * pad, 44, 18);
    return y + edge - y0;
}

// Narrow things: picture, texts and button under each other.
float Flow::tile(Node& n, float w, float h) {
    look(n, "card");
    Nodes all = visible(n), marks = take(all, {Role::Badge, Role::Dot}), press = take(all, {Role::Button});
    float y = 12, side = std::min(68.f, w - 24);
    for (Node* c : all)
        if (Role r = roleOf(*c); r == Role::Icon && process_.art().wide(c->get<Sprite>()->name()))
            put(*c, 8, 8, w - 16, side), y += side;
        else if (r == Role::Icon)
            put(*c, (w - side) / 2, y, side, side), y += side + 4;
        else if (c->get<Label>()) {
            style(*c, 16, r == Role::Head ? plain : soft, 0);
            float lh = fit(*c, w - 12).y;
            put(*c, 6, y, w - 12, lh), y += lh;
        }
    for (Node* b : press) put(*b, 10, y + 2, w - 20, 38), button(*b, w - 20, 38, 16), y += 42;
    for (Node* m : marks) put(*m, w - 24, -4, 26, 26);
    return done(n, w, std::max(h, y + 8));
}

// --- lists ---

// A list whose rows are switches is a strip of tabs.
float Flow::tabs(Node& n, float w) {
    Nodes all = visible(n);
    std::vector<std::pair<Node*, float>> texts; // of each tab: its label, its width
    float sum = -6;
    for (Node* t : all) {
        Node* text = nullptr;
        auto seek = [&](auto& self, Node& p) -> void {
            for (auto& c : p.children()) c->get<Label>() ? void(text = c.get()) : self(self, *c);
        };
        seek(seek, *t);
        float tw = 28 + (text ? style(*text, 18, plain, -1, Face::Bold).measure(0).x : 0);
        for (Node* c : visible(*t)) tw += c->get<Sprite>() ? 34 : 0;
        texts.push_back({text, tw}), sum += tw + 6;
    }
    float more = sum < w ? (w - sum) / float(all.size()) : 0, x = 0;
    for (size_t i = 0; i < all.size(); ++i) {
        Node& t = *all[i];
        float tw = texts[i].second + more, left = 14 + more / 2;
        look(t, t.get<Toggle>()->on() ? "tabOn" : "tab");
        put(t, x, 0, tw, 50), x += tw + 6;
        for (Node* c : visible(t))
            if (c->get<Sprite>()) put(*c, left, 11, 28, 28), left += 34;
        if (Node* c = texts[i].first) {
            style(*c, 18, inkOf(t.dress.look), -1, Face::Bold);
            put(*c, left, 0, tw - left, 50);
            for (Node* p = c->parent(); p != &t; p = p->parent()) done(*p, tw, 50), put(*p, 0, 0, tw, 50);
        }
        done(t, tw, 50);
    }
    auto& s = *n.get<List>();
    s.lying = true, s.length = x - 6, n.clip = s.length > w;
    return done(n, w, 50);
}

// Rows as cards, in as many columns as they leave room for. h: the room, 0 to learn the height.
float Flow::list(Node& n, float w, float h) {
    if (auto before = lists_.find(&n); before != lists_.end() && before->second.x == w) return done(n, w, h > 0 ? h : before->second.y);
    Nodes rows = visible(n);
    if (!rows.empty() && rows[0]->get<Toggle>()) return tabs(n, w);
    float inner = w - 16, widest = 0;
    for (Node* r : rows) { // what a row needs in one line
        float need = 2 * pad;
        for (Node* c : visible(*r)) {
            Role k = roleOf(*c);
            if (k == Role::Emblem || k == Role::Icon)
                need += 58;
            else if (c->get<Label>())
                need += style(*c, k == Role::Head ? 21 : 16, plain).measure(0).x + 12;
            else if (k == Role::Badge)
                need += 30;
            else
                need += 1000;
        }
        widest = std::max(widest, need);
    }
    int columns = rows.empty() ? 1 : std::clamp(int((inner + 8) / (widest + 8)), 1, 5);
    float each = (inner - 8 * (columns - 1)) / columns, y = 8, high = 0;
    for (size_t i = 0; i < rows.size(); ++i) {
        if (i && i % columns == 0) y += high + 8, high = 0;
        Node& r = *rows[i];
        look(r, "card");
        float rh = each < 150 ? tile(r, each, 0) : done(r, each, card(visible(r), 0, 0, each, true));
        put(r, 8 + (each + 8) * (i % columns), y, each, rh), high = std::max(high, rh);
    }
    float all = rows.empty() ? 120 : y + high + 8;
    lists_[&n] = {w, all};
    n.get<List>()->length = all, n.clip = true;
    look(n, "well");
    return done(n, w, h > 0 ? h : all);
}

// --- panels ---

float Flow::part(Node& n, float w, float h) {
    if (holds(n, Role::List)) // a section: its own widgets above its list, no card around them
        return done(n, w, std::max(h, body(n, visible(n), 0, 0, w, h)));
    look(n, "card");
    float all = card(visible(n), 0, 0, w, false);
    if (h > all + 200) plate(n, "crest", "crest", w / 2 - 70, (all + h) / 2 - 70, 140, 140);
    if (h > 0 && all > h) { // too much text: it scrolls
        auto* s = n.get<Scroll>() ? n.get<Scroll>() : &n.add<Scroll>();
        s->length = all, n.clip = true;
    }
    return done(n, w, h > 0 ? h : all);
}

std::vector<Flow::Block> Flow::blocks(const Nodes& all) {
    std::vector<Block> out;
    auto loose = [](Role r) {
        return r == Role::Text || r == Role::Head || r == Role::Para || r == Role::Bar || r == Role::Icon || r == Role::Emblem || r == Role::Badge;
    };
    for (size_t i = 0; i < all.size(); ++i) {
        Role r = roleOf(*all[i]), next = i + 1 < all.size() ? roleOf(*all[i + 1]) : Role::None;
        if (r == Role::Help || r == Role::Close || r == Role::Dot) r = Role::Button;
        if ((r == Role::Text || r == Role::Head || r == Role::Title) && (next == Role::List || next == Role::Part))
            r = Role::Title; // a caption
        else if (loose(r))
            r = Role::Text;
        bool joins = !out.empty() && out.back().role == r &&
                     (r == Role::Button || r == Role::Text || (r == Role::Part && family(out.back().nodes[0]->name) == family(all[i]->name)));
        if (joins)
            out.back().nodes.push_back(all[i]);
        else
            out.push_back({{all[i]}, r});
    }
    return out;
}

float Flow::block(Node& n, Block& b, float x, float y, float w, float h) {
    Node& first = *b.nodes[0];
    if (b.role == Role::Button) return buttons(b.nodes, x, y, w, 44, 18);
    if (b.role == Role::Toggle) return check(first, x, y, w);
    if (b.role == Role::Title) {
        style(first, 18, gold, -1, Face::Bold);
        Node& mark = first.at("~line");
        look(mark, "line");
        put(first, x + 24, y, w - 24, 24), put(mark, -22, 6, 12, 12);
        return done(first, w - 24, 24);
    }
    if (b.role == Role::Text) {
        if (b.nodes.size() == 1 && first.get<Label>()) { // one text alone needs no card
            style(first, 18, plain, 0);
            float lh = fit(first, w).y;
            return put(first, x, y, w, lh), lh;
        }
        float high = card(b.nodes, x, y, w, false);
        plate(n, "card " + first.name, "card", x, y, w, high);
        return high;
    }
    if (b.nodes.size() > 1) { // a family: tiles side by side, all as tall as the tallest
        int columns = std::min(int(b.nodes.size()), 5);
        float each = (w - gap * (columns - 1)) / columns, high = 0;
        for (int twice = 0; twice < 2; ++twice)
            for (Node* t : b.nodes) high = std::max(high, tile(*t, each, high));
        for (size_t i = 0; i < b.nodes.size(); ++i) put(*b.nodes[i], x + (each + gap) * (i % columns), y + (high + gap) * (i / columns), each, high);
        return (high + gap) * ((b.nodes.size() - 1) / columns + 1) - gap;
    }
    float all = b.role == Role::List ? list(first, w, h) : part(first, w, h);
    return put(first, x, y, w, all), all;
}

// Everything under each other; lists share the room that is left. h 0: as tall as it likes.
float Flow::body(Node& n, const Nodes& all, float x, float y, float w, float h) {
    auto stack = blocks(all);
    float used = -gap, free = h + gap;
    std::vector<Block*> growing;
    for (Role who : {Role::List, Role::Para}) // long texts only where there is no list
        for (auto& b : stack) {
            Node& first = *b.nodes[0];
            bool tall = who == Role::List && b.role == Role::List ? stands(first) : b.role == Role::Part && b.nodes.size() == 1 && holds(first, who);
            if (growing.empty() || who == Role::List)
                if (b.grows = tall; tall) growing.push_back(&b);
        }
    for (auto& b : stack) {
        b.high = block(n, b, x, y, w, 0);
        if (h <= 0) y += b.high + gap;
        used += b.high + gap, free -= gap + (b.grows ? 0 : b.high);
    }
    if (h <= 0) return used;
    std::stable_sort(growing.begin(), growing.end(), [](Block* a, Block* b) { return a->high < b->high; });
    for (size_t i = 0; i < growing.size(); ++i) { // short ones keep their height, the others share
        growing[i]->high = i + 1 < growing.size() ? std::min(growing[i]->high, free / float(growing.size() - i)) : free;
        free -= growing[i]->high;
    }
    for (auto& b : stack) block(n, b, x, y, w, b.grows ? b.high : 0), y += b.high + gap;
    return h;
}

// A page: title and close button above, the panel's own buttons below, everything else between. Without a
// list it is only as tall as it needs to be and stands in the middle, above a shade.
void Flow::page(Node& n) {
    n.page = true;
    for (auto& c : n.children())
        if (c->name[0] == '~') c->size = {};
    if (n.dress.hint == "free") return void(done(n, 640, 1136)); // the layout file says it all
    Nodes all = visible(n), close = take(all, {Role::Close}), help = take(all, {Role::Help}), title = take(all, {Role::Title}),
          foot = take(all, {Role::Button, Role::Dot}), checks = take(all, {Role::Toggle}), lesser;
    if (foot.size() > 4) { // the last family, or the last three, are the main ones
        size_t main = 1;
        while (main < 4 && family(foot[foot.size() - main - 1]->name) == family(foot.back()->name)) ++main;
        main = main > 1 ? main : 3;
        lesser.assign(foot.begin(), foot.end() - main), foot.erase(foot.begin(), foot.end() - main);
    }
    bool tall = std::any_of(all.begin(), all.end(), [](Node* c) { return roleOf(*c) == Role::List || holds(*c, Role::List); });
    float w = tall ? 612 : 540, head = 66, inner = w - 36, edge = tall ? 18 : 24;
    auto high = [](const Nodes& b, float h) { return b.empty() ? 0 : (h + gap) * ((b.size() + 3) / 4); };
    float below = high(foot, 62) + high(lesser, 48) + (36 + gap) * ((checks.size() + 1) / 2);
    float room = 1108 - head - edge - 8 - below, used = tall ? room : std::min(room, body(n, all, 0, 0, inner, 0) + edge);
    float h = head + edge + used + below + 8, x = (640 - w) / 2, y = (1136 - h) / 2;
    plate(n, "sheet", "sheet", x, y, w, h).depth = -3;
    plate(n, "head", "head", x, y, w, head).depth = -2;
    plate(n, "gem", "gem", 300, y + head - 11, 40, 20);
    if (!tall) n.dress.look = "shade";
    body(n, all, x + 18, y + head + edge, inner, used - gap);
    if (title.empty()) title = {&own(n, "~title", process_.layouts().caption(n))};
    style(*title[0], 28, gold, 0, Face::Title), put(*title[0], x + 70, y + 9, w - 140, 42);
    for (size_t i = 0; i < close.size(); ++i) put(*close[i], x + w - 58 - 54 * i, y + 8, 46, 46), button(*close[i], 46, 46, 21);
    for (size_t i = 0; i < help.size(); ++i) put(*help[i], x + 12 + 54 * i, y + 8, 46, 46), button(*help[i], 46, 46, 28);
    float at = y + h - 8 - below;
    for (size_t i = 0; i < checks.size(); ++i) { // two in a line
        bool pair = i % 2 || i + 1 < checks.size();
        check(*checks[i], x + 24 + (i % 2) * inner / 2, at, pair ? inner / 2 - 12 : inner - 12);
        if (i % 2 || !pair) at += 36 + gap;
    }
    if (!lesser.empty()) at += buttons(lesser, x + 18, at, inner, 48, 18) + gap;
    if (!foot.empty()) buttons(foot, x + 18, at, inner, 62, 21);
    done(n, 640, 1136);
}
} // namespace

void Layouts::pair(Node& parent) {
    for (auto& a : parent.children()) {
        if (a->get<Label>())
            for (auto& b : parent.children())
                if (Role r = roleOf(*b); (r == Role::Button || r == Role::Bar) && bare(a->name) == bare(b->name)) a->dress.on = b.get();
        pair(*a);
    }
}

void Process::arrange() {
    if (!touched_ || arranging_) return;
    arranging_ = true;
    Flow flow(*this);
    auto seek = [&](auto& self, Node& n) -> void {
        if (!n.active()) return;
        bool outermost = n.parent() == root_.get() || n.parent() == services_; // scenes and services with a face
        if (outermost ? !n.kind.empty() : roleOf(n) == Role::Page) flow.page(n);
        for (auto& c : n.children()) self(self, *c);
    };
    for (auto& c : root_->children()) seek(seek, *c);
    arranging_ = touched_ = false;
}
