// Buttons, switches, sliders and fields of text.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"
#include "engine/paint/paint.h"

using namespace theme;

std::string Flow::captionOrName(const Node& n) { // where a text is missing its name shows which
    std::string text = n.process().layouts().caption(n);
    return text.empty() ? n.name.substr(0, n.name.find("Btn")) : text;
}

// --- buttons ---

static std::string_view lookFor(const Node& n, Role role, bool main) {
    if (!n.touchArea()->enabled) return "off";
    if (auto* t = n.get<Toggle>()) return t->on() ? "tabOn" : "tab";
    if (role == Role::Tab) return "tab";
    if (role == Role::Close) return "close";
    if (role == Role::Help) return "help";
    if (is(n, Agrees)) return "primary";
    if (!main || is(n, Refuses)) return "quiet";
    return is(n, Destroys) ? "danger" : "button";
}

static void dim(Dress& d, bool off) {
    if (!d.fixed || d.look.empty()) return;
    if (off && d.look != "off") d.later = std::exchange(d.look, "off");
    if (!off && !d.later.empty()) d.look = std::exchange(d.later, {});
}

// Its caption in the middle, what else it says small below, pictures at its left end.
void Flow::placeButton(Node& n, float w, float h, int size, const char* sign) {
    dim(n.dress, !n.touchArea()->enabled);
    if (n.find("~face")) return placePicturedButton(n, w, h);
    Role role = natureOf(n);
    bool round = role == Role::Close || (role == Role::Help && w < 60), main = size > 18;
    setLook(n, lookFor(n, role == Role::Help && !round ? Role::Button : role, main));
    Color ink = inkOf(n.dress.look);
    if (auto* itself = n.get<Label>()) {
        fitLine(n, {size, ink, 0, Face::Bold}, w - 12);
        itself->align = 0;
    }
    bool captioned = n.get<Label>() || std::ranges::any_of(n.parent()->children(),
                                           [&](auto& c) { return c->active() && c->dress.on == &n; });
    Nodes labels, pictures;
    for (Node* c : visible(n))
        (c->get<Label>() ? labels : pictures).push_back(c);
    // its code does
    bool speaks =
        std::ranges::any_of(n.children(), [](auto& c) { return c->template get<Label>() && c->name[0] != '~'; });
    std::string caption = role == Role::Help && round ? "?" : process_.layouts().caption(n);
    if (sign && (w < 40 || caption.empty() || caption.size() > 6)) caption = sign;
    if (!captioned && role != Role::Close && (!caption.empty() || !speaks))
        labels.insert(labels.begin(), &addLabel(n, "~txt", caption.empty() ? captionOrName(n) : caption));
    float left = captioned ? 6 : 6 + 32 * float(pictures.size()), room = w - left - 6, foot = main ? 5 : 3,
          high = float(size) * 1.45f;
    bool beside = labels.size() > 1 && w > 300; // wide enough to say it all in one line
    float y = std::round((h - foot - high - (labels.size() > 1 && !beside ? 15 : 0)) / 2),
          sum = 12 * float(labels.size()) - 12;
    for (Node* c : labels) {
        bool first = c == labels[0] || beside;
        sum += fitLine(*c, {first ? size : 16, ink, 0, first ? Face::Bold : Face::Regular},
            beside ? room / float(labels.size()) : room)
                   .x;
    }
    // two small lines say more than a cut one
    if (labels.size() == 1 && !labels[0]->get<Label>()->cut.empty() && h > 46) {
        if (Vec2 need = wrapLines(*labels[0], {14, ink, 0, Face::Bold}, room); need.y <= h - foot) {
            high = need.y;
            y = std::round((h - foot - high) / 2);
        } else {
            fitLine(*labels[0], {size, ink, 0, Face::Bold}, room);
        }
    }
    float x = left + (room - sum) / 2;
    for (Node* c : labels) {
        float wide = beside ? c->laid.text.x : room, tall = c == labels[0] || beside ? high : 23;
        put(*c, beside ? x : left, y, wide, tall);
        beside ? x += wide + 12 : y += high - 5;
    }
    for (size_t i = 0; i < pictures.size(); ++i)
        put(*pictures[i], 10 + 30 * float(i), (h - foot - 28) / 2, 28, 28);
    finish(n, w, h);
}

// A button with a picture says on a sign below what it is: icons, houses. On a plate of its own (a look from the
// layout file) it needs no sign. Labels of its own follow below, a lock lies on the picture.
void Flow::placePicturedButton(Node& n, float w, float h) {
    bool plate = n.dress.fixed && !n.dress.look.empty(), on = n.touchArea()->enabled;
    Node &face = *n.find("~face"), &text = addLabel(n, "~txt", process_.layouts().caption(n));
    bool named = !text.get<Label>()->text().empty();
    int size = h > 90 ? 18 : 16;
    fitLine(text, {size, plate ? inkOf(n.dress.look) : on ? gold : soft, 0, Face::Bold}, std::max(w, 80.f));
    float wide = plate ? w : text.laid.text.x + 22, high = named ? float(size + 8) : 0, y = h - high - (plate ? 8 : 0);
    if (!plate) setLook(text, named ? "sign" : "");
    face.get<Sprite>()->tint = on ? Color{} : Color{105, 110, 170};
    float side = std::min(w, h - high - 8) - 8;
    plate ? put(face, (w - side) / 2, 5, side, side) : put(face, 0, 0, w, h - high * .55f);
    put(text, (w - wide) / 2, y, wide, high);
    text.depth = 1;
    for (auto& c : n.children()) {
        if (!c->active() || c->name[0] == '~') continue;
        if (c->dress.look == "dot") {
            put(*c, plate ? w - 22 : (w + wide) / 2 - 12, plate ? -4 : y - 9, 20, 20);
        } else if (c->get<Sprite>()) {
            put(*c, w / 2 - 38, y - 36, 32, 32);
        } else if (auto* l = c->get<Label>()) {
            fitLine(*c, {16, gold, 0, Face::Bold}, w);
            l->letters = on ? "white" : "silver";
            put(*c, on ? 0 : w / 2 - 8, y - (on ? 16 : 32), on ? w : 46, 23);
        }
        c->depth = 2;
    }
    finish(n, w, h);
}

// Up to four in a line, all equally wide.
float Flow::placeButtons(const Nodes& all, float x, float y, float w, float h, int size) {
    if (all.empty()) return 0;
    int n = int(all.size()), lines = (n + 3) / 4, each = (n + lines - 1) / lines;
    for (int i = 0; i < n; ++i) {
        int here = std::min(each, n - i / each * each);
        float wide = std::min((w - gap * float(here - 1)) / float(here), 280.f),
              left = x + (w - wide * float(here) - gap * float(here - 1)) / 2;
        put(*all[size_t(i)], left + (wide + gap) * float(i % each), y + (h + gap) * float(i / each), wide, h);
        placeButton(*all[size_t(i)], wide, h, size);
    }
    return float(lines) * (h + gap) - gap;
}

// Less, the value, more.
float Flow::placeStepper(Node& less, Node* value, Node& more, float x, float y, float w) {
    float middle = x + w / 2, half = value ? 76 : 10;
    auto step = [&](Node& b, const char* sign, float at) {
        put(b, at, y, 52, 48);
        placeButton(b, 52, 48, 21, sign);
    };
    step(less, "-", middle - half - 52 - gap);
    step(more, "+", middle + half + gap);
    if (value) {
        setLook(*value, "field");
        fitLine(*value, {21, cream, 0, Face::Bold}, 2 * half - 16);
        put(*value, middle - half, y + 2, 2 * half, 44);
    }
    return 48;
}

// --- switches ---

// One of several views: a strip of equal parts, up to five in a line.
float Flow::placeTabs(const Nodes& all, float x, float y, float w) {
    int n = int(all.size()), lines = (n + 4) / 5, each = (n + lines - 1) / lines;
    float wide = (w - 6 * float(each - 1)) / float(each);
    for (int i = 0; i < n; ++i) {
        Node& t = *all[size_t(i)];
        put(t, x + (wide + 6) * float(i % each), y + 56 * float(i / each), wide, 50);
        placeButton(t, wide, 50, 18);
    }
    return 56 * float(lines) - 6;
}

float Flow::placeCheck(Node& n, float x, float y, float w) {
    Node &mark = n.at("~box"), *text = nullptr;
    setLook(mark, n.get<Toggle>()->on() ? "checkOn" : "check");
    put(n, x, y, w, 36);
    put(mark, 0, 2, 32, 32);
    bool captioned = std::ranges::any_of(n.parent()->children(), [&](auto& c) { return c->dress.on == &n; });
    for (auto& c : n.children())
        if (c->get<Label>() && c->name[0] != '~') text = c.get();
    if (!text && !captioned) text = &addLabel(n, "~txt", captionOrName(n));
    if (text) {
        fitLine(*text, {18, soft}, w - 42);
        put(*text, 42, 5, w - 42, 26);
    }
    return finish(n, w, 36);
}

float Flow::placeChecks(const Nodes& all, float x, float y, float w) { // two in a line
    float each = (w - gap) / 2;
    for (size_t i = 0; i < all.size(); ++i) {
        bool alone = i % 2 == 0 && i + 1 == all.size();
        placeCheck(*all[i], x + 6 + float(i % 2) * (each + gap), y + float(i / 2) * (36 + gap), (alone ? w : each) - 6);
    }
    return float((all.size() + 1) / 2) * (36 + gap) - gap;
}

// --- values that the player sets ---

float Flow::placeSlider(Node& n, float w) {
    Node &groove = n.at("~groove"), &knob = n.at("~knob");
    groove.need<Sprite>().set("barFill");
    setLook(groove, "bar");
    put(groove, 0, 13, w, 14);
    setLook(knob, "knob");
    knob.depth = 1;
    finish(n, w, 40);
    knob.size = {30, 30};
    knob.need<Knob>().show();
    return 40;
}

float Flow::placeInput(Node& n, float w, float h) {
    setLook(n, "field");
    Node& inside = n.at("~in");
    inside.clip = true;
    put(inside, 9, 6, w - 18, h - 12);
    finish(n, w, h);
    inside.need<Typed>().show();
    return h;
}
