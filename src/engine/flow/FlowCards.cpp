// Pictures with their names, values and buttons: parts of a panel, rows of a list, values that stand loose on a page.
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/flow/Flow.h"

using namespace theme;

// --- pictures ---

// What lies on a picture: its frame behind it, effects over it, marks and numbers on its corners.
void Flow::adorn(const Nodes& things, float x, float y, float w, float h) {
    float mark = std::min(26.f, w * .4f), low = y + h - mark + 6;
    for (Node* t : things) {
        Role r = roleOf(*t);
        if (r == Role::Back || r == Role::Effect) {
            put(*t, x, y, w, h);
            t->depth = r == Role::Back ? -1 : 2;
        } else if (auto* l = t->get<Label>()) {
            fitLine(*t, {16, cream, is(*t, Counts) ? 1 : is(*t, Levels) ? -1 : 0, Face::Bold}, w - 8);
            l->letters = "white";
            put(*t, x + 4, is(*t, Levels) ? y : y + h - 24, w - 8, 22);
            t->depth = 3;
        } else {
            put(*t, x + w - mark + 6, low, mark, mark);
            t->depth = 3;
            low -= mark;
        }
    }
}

void Flow::placePicture(Node& n, float x, float y, float w, float h) {
    if (!n.visual() && !figured(n) && isSlot(n)) return put(n, x, y, w, placeSlot(n, w));
    if (!n.placed()) put(n, x, y, w, h);
    if (auto* l = n.get<Label>()) {
        float side = std::min(w, h);
        setLook(n, "emblem:" + l->text());
        fitLine(n, {side > 80 ? 44 : side > 50 ? 21 : 18, {255, 255, 255}, 0, Face::Title}, w - 8);
    }
    if (figured(n)) {
        n.size = {w, h};
        return placeFigure(n);
    }
    // stands on its middle
    if (n.get<Animation>() && !n.placed()) return put(n, x + w * .1f, y + h * .55f, w * .8f, h * .78f);
    adorn(visible(n), 0, 0, w, h);
    finish(n, w, h);
}

void Flow::placeFigure(Node& n) {
    float w = n.size.x, h = n.size.y, s = std::min(w, h);
    if (Node* c = n.find("shadow")) {
        put(*c, w / 2 - s * .32f, h * .92f - s * .12f, s * .64f, s * .24f);
        c->depth = -1;
    }
    if (Node* c = n.find("face")) {
        put(*c, w / 2 + s * .04f, h * .92f - n.find("model")->get<Animation>()->top() - s * .32f, s * .36f, s * .36f);
        c->depth = 1;
    }
    finish(n, w, h);
}

// --- values ---

float Flow::placeInLines(const Nodes& all, float x, float y, float w) { // small, one behind the other
    float at = 0, top = y, high = 0;
    for (Node* n : all) {
        float wide = std::min(setType(*n, detail).measure().x, w);
        if (at > 0 && at + wide > w + 1) {
            at = 0;
            y += high;
            high = 0;
        }
        float tall = wrapLines(*n, detail, wide).y;
        put(*n, x + at, y, wide, tall);
        at += wide + 16;
        high = std::max(high, tall);
    }
    return y + high - top;
}

// Two beside each other; a longer one takes the whole width. Many short ones get a field each.
float Flow::placeInColumns(const Nodes& all, float x, float y, float w) {
    float cell = (w - gap) / 2, top = y, high = 0;
    bool fields = all.size() > 5;
    int column = 0;
    auto next = [&] {
        y += std::exchange(high, 0.f);
        column = 0;
    };
    for (Node* n : all) {
        float need = setType(*n, value).measure().x + (fields ? 12 : 0);
        float room = need > cell || (fields && column == 0 && n == all.back()) ? w : cell;
        if (column > 0 && room > cell) next();
        bool field = fields && need <= room;
        float tall = field ? 30 : wrapLines(*n, value, room).y;
        if (field) fitLine(*n, {18, cream, 0}, room);
        setLook(*n, field ? "chip" : "");
        put(*n, x + (cell + gap) * float(column), y, room, tall);
        high = std::max(high, tall + (field ? 6 : 4));
        if (room > cell || ++column == 2) next();
    }
    return y + high - top;
}

std::vector<Nodes> Flow::takePurses(Nodes& pictures, Nodes& values) { // coinSp and coinTxt, once it is a number
    std::vector<Nodes> out;
    if (pictures.empty()) return out;
    std::erase_if(values, [&](Node* v) {
        const std::string& text = v->get<Label>()->text();
        if (text.size() > 10 || !std::isdigit((unsigned char)text[0])) return false;
        auto p = std::ranges::find_if(pictures,
            [name = bare(v->name)](Node* p) { return p->get<Sprite>() && bare(p->name) == name; });
        if (p == pictures.end()) return false;
        out.push_back({*p, v});
        pictures.erase(p);
        return true;
    });
    return out;
}

float Flow::placePurses(const std::vector<Nodes>& all, float x, float y, float w) { // up to four in a line
    int n = int(all.size()), each = balanced(n, std::clamp(int((w + gap) / 110), 1, 4));
    float wide = std::min(170.f, (w - gap * float(each - 1)) / float(each));
    for (int i = 0; i < n; ++i) {
        Node &icon = *all[size_t(i)][0], &value = *all[size_t(i)][1];
        float left = x + (wide + gap) * float(i % each), top = y + 38 * float(i / each);
        setLook(value, "purse");
        fitLine(value, {18, cream, 0}, wide - 40);
        put(value, left + 27, top + 2, wide - 27, 30);
        placePicture(icon, left, top, 34, 34);
        icon.depth = 1;
    }
    return 38 * float((n + each - 1) / each) - 4;
}

// --- cards ---

// Picture to the left, name and values beside it, buttons to the right or below.
struct Flow::Card {
    float x = 0, w = 0;
    bool row = false;
    Nodes ground, views, pictures, stars, marks, buttons, bars, heads, values, paras, rest;
    std::vector<Nodes> purses; // pictures with their numbers
    float left = 0, right = 0, top = 0, y = 0;
    float side = 0;      // of the picture
    Nodes words, beside; // what stands next to it, and at the right end
};

void Flow::placeGallery(Card& c) { // pictures that are more than a portrait
    bool hero = c.pictures.size() == 1 && (c.pictures[0]->get<Animation>() || figured(*c.pictures[0]));
    for (Node* v : c.views) { // a single hero stands in the first landscape
        float high = std::round((c.w - 16) * .42f);
        placePicture(*v, c.x + 8, c.top - pad + 8, c.w - 16, high);
        if (std::exchange(hero, false)) {
            placePicture(*c.pictures[0], c.x + c.w / 2 - high * .43f, c.top - pad + 8, high * .86f, high * .96f);
            c.pictures[0]->depth = 1;
            c.pictures.clear();
        }
        c.top += high + 4;
    }
    size_t words = c.heads.size() + c.values.size() + c.paras.size() + c.bars.size();
    if (hero || c.pictures.size() > 2 || (!c.pictures.empty() && words < 2)) {
        int n = int(c.pictures.size()), each = balanced(n, 5);
        float side = hero ? 200 : n == 1 ? 128 : std::min(92.f, (c.w - 2 * pad + gap) / float(each) - gap);
        for (int i = 0; i < n; ++i) {
            float wide = float(std::min(each, n - i / each * each)) * (side + gap) - gap;
            placePicture(*c.pictures[size_t(i)], c.x + (c.w - wide) / 2 + float(i % each) * (side + gap),
                c.top + float(i / each) * (side + gap), side, side);
        }
        if (n == 1) adorn(std::exchange(c.marks, {}), c.x + (c.w - side) / 2, c.top, side, side);
        c.top += float((n + each - 1) / each) * (side + gap);
        c.pictures.clear();
    }
    c.y = c.top;
}

void Flow::placeAtEnd(Card& c) { // one or two buttons, or a mark, at the right end
    Nodes beside;
    if (c.buttons.size() <= 2 && (c.row || c.w > 400)) beside.swap(c.buttons);
    bool marked = c.pictures.empty() || (beside.empty() && c.marks.size() == 1 && c.pictures[0]->get<Label>());
    if (c.row && marked) {
        beside.insert(beside.begin(), c.marks.begin(), c.marks.end());
        c.marks.clear();
    }
    for (size_t i = beside.size(); i-- > 0;) {
        Node& b = *beside[i];
        float wide = 28, high = 28;
        if (b.touchArea() && !b.get<Sprite>()) {
            wide = 84;
            high = 42;
            placeButton(b, 160, high, 18);
            for (auto& t : b.children())
                if (t->get<Label>() && t->active()) wide = std::max(wide, t->laid.text.x + 32);
            placeButton(b, wide, high, 18);
        }
        c.right -= wide;
        put(b, c.right, c.top, wide, high);
        c.right -= gap;
    }
    auto state = std::ranges::find_if(c.values, [](Node* v) { return is(*v, States); });
    if (c.row && beside.empty() && c.w > 300 && c.values.size() > 1 && state != c.values.end()) {
        Vec2 need = fitLine(**state, detail, c.w / 3);
        put(**state, c.right - need.x, c.top, need.x, need.y);
        c.right -= need.x + gap;
        beside = {*state};
        c.values.erase(state);
    }
    // a few things, as long as there is room for a name
    if (c.row && c.rest.size() == 1 && roleOf(*c.rest[0]) == Role::Grid) {
        Node& few = *c.rest[0];
        Nodes all = visible(few);
        float side = 62, need = (side + 8) * float(all.size()) - 8, x = 0;
        if (std::ranges::all_of(all, [](Node* t) { return isSlot(*t); }) && c.right - need > c.left + 140) {
            for (Node* t : all) {
                put(*t, x, 0, side, placeSlot(*t, side));
                x += side + 8;
            }
            c.right -= need;
            put(few, c.right, c.top, need, finish(few, need, side));
            c.right -= gap;
            beside.push_back(&few);
            c.rest.clear();
        }
    }
    c.beside = std::move(beside);
}

void Flow::placeWords(Card& c) { // name, bars, values, sentences
    float middle = c.right - c.left;
    auto at = [&](Node& t, float x, float w, float h) {
        put(t, x, c.y, w, h);
        c.words.push_back(&t);
    };
    if (!c.heads.empty()) { // in a row with the next value, if it fits beside it
        Node& head = *c.heads[0];
        Vec2 need = fitLine(head, c.row ? rowName : heading, middle);
        float wide = c.row && c.values.size() + c.paras.size() > 1 && !c.values.empty()
                         ? fitLine(*c.values[0], detail, middle).x
                         : middle;
        bool both = need.x + 12 + wide <= middle;
        at(head, c.left, both ? need.x : middle, need.y);
        if (both) {
            at(*c.values[0], c.left + need.x + 12, wide, need.y + 2);
            c.values.erase(c.values.begin());
        }
        c.y += need.y + (c.row ? 0 : 4);
    }
    for (size_t i = 0; i < c.stars.size(); ++i)
        at(*c.stars[i], c.left + 28 * float(i), 26, 26);
    if (!c.stars.empty()) c.y += 32;
    if (!c.purses.empty()) {
        c.y += placePurses(c.purses, c.left, c.y, middle) + 6;
        for (auto& p : c.purses)
            c.words.insert(c.words.end(), p.begin(), p.end());
    }
    for (Node* b : c.bars) {
        setLook(*b, "bar");
        at(*b, c.left, middle, 22);
        c.y += 28;
    }
    if (!c.values.empty()) {
        float high =
            c.row ? placeInLines(c.values, c.left, c.y, middle) : placeInColumns(c.values, c.left, c.y, middle);
        c.words.insert(c.words.end(), c.values.begin(), c.values.end());
        c.y += high + (c.row ? 0 : 4);
    }
    for (Node* t : c.paras) {
        if (!c.row && c.side > 0 && c.y > c.top + c.side - 14) { // below the picture: the full width
            c.left = c.x + pad;
            middle = c.w - 2 * pad;
            c.y = std::max(c.y, c.top + c.side) + 4;
        }
        Vec2 need = wrapLines(*t, {18, c.row ? soft : cream}, middle);
        at(*t, c.left, middle, need.y);
        c.y += need.y + 4;
    }
}

float Flow::placeCard(Nodes all, float x, float y, float w, bool row) {
    Card c;
    c.x = x;
    c.w = w;
    c.row = row;
    c.ground = take(all, [](Node* g) { return roleOf(*g) == Role::Back && is(*g, Grounds); });
    c.views = take(all, {Role::View});
    c.pictures = take(all, {Role::Emblem, Role::Icon});
    c.marks = take(all, {Role::Back, Role::Effect, Role::Badge});
    c.buttons = take(all, {Role::Button, Role::Help, Role::Close, Role::Tab});
    c.bars = take(all, {Role::Bar});
    c.paras = take(all, {Role::Para});
    c.heads = take(all, {Role::Title, Role::Head});
    c.values = take(all, {Role::Text});
    c.rest = std::move(all);
    c.purses = takePurses(c.pictures, c.values);
    c.stars = take(c.pictures, [](Node* p) { return is(*p, Stars) && p->get<Sprite>(); });
    if (c.heads.size() > 1) {
        c.values.insert(c.values.begin(), c.heads.begin() + 1, c.heads.end());
        c.heads.resize(1);
    }
    if (!row && c.pictures.empty()) c.pictures.swap(c.marks); // no picture to sit on: pictures themselves
    if (row) c.pictures.insert(c.pictures.begin(), c.views.begin(), c.views.end());
    float edge = row ? 10 : pad;
    c.left = x + pad;
    c.right = x + w - pad;
    c.top = c.y = y + edge;
    if (!row) placeGallery(c);
    bool slim = row && c.values.empty() && c.buttons.empty() && c.paras.empty() && c.bars.empty();
    if (!c.pictures.empty()) {
        c.side = !row ? 92 : slim ? 44 : 62;
        c.left += c.side + 14;
    }
    // before the picture
    Node* rank = row && w > 400 && c.pictures.size() == 2 && c.pictures[0]->get<Label>() ? c.pictures[0] : nullptr;
    if (rank) {
        c.pictures.erase(c.pictures.begin());
        c.left += 52;
    }
    placeAtEnd(c);
    placeWords(c);
    for (size_t i = 1; i < c.pictures.size(); ++i)
        placePicture(*c.pictures[i], c.left + float(i - 1) * 52, c.y + 2, 46, 46);
    if (c.pictures.size() > 1) c.y += 52;
    float low = std::max(c.y, c.top + c.side);
    for (Node* b : c.beside)
        low = std::max(low, c.top + b->size.y);
    if (row) { // everything around the middle
        for (Node* t : c.words)
            t->laid.corner.y += (low - c.y) / 2;
        for (Node* b : c.beside)
            b->laid.corner.y = c.top + (low - c.top - b->size.y) / 2;
    }
    if (!c.pictures.empty()) {
        float top = row ? c.top + (low - c.top - c.side) / 2 : c.top, left = x + pad + (rank ? 52 : 0);
        placePicture(*c.pictures[0], left, top, c.side, c.side);
        adorn(c.marks, left, top, c.side, c.side);
        if (rank) placePicture(*rank, x + pad, top + (c.side - 44) / 2, 44, 44);
    }
    if (!c.rest.empty()) low += gap + placeStack(*c.rest[0]->parent(), c.rest, x + pad, low + gap, w - 2 * pad, 0);
    if (!c.buttons.empty()) low += gap + placeButtons(c.buttons, x + pad, low + gap, w - 2 * pad, 44, 18);
    for (Node* g : c.ground) {
        put(*g, x + 2, y + 2, w - 4, low + edge - y - 4);
        g->depth = -1;
    }
    return low + edge - y;
}

// Narrow things: picture, texts and buttons under each other.
float Flow::placeTile(Nodes all, float x, float y, float w) {
    Nodes marks = take(all, {Role::Back, Role::Effect, Role::Badge}),
          press = take(all, {Role::Button, Role::Tab, Role::Close, Role::Help}),
          rest = take(all, {Role::List, Role::Grid, Role::Part, Role::Check, Role::Slider, Role::Input});
    float top = y, side = std::min(w < 150 ? 68.f : 84.f, w - 24);
    y += 12;
    bool first = true;
    for (Node* c : all) {
        Role r = roleOf(*c);
        if (r == Role::View) {
            placePicture(*c, x + 8, y - 4, w - 16, side);
            y += side;
        } else if (r == Role::Icon || r == Role::Emblem) {
            placePicture(*c, x + (w - side) / 2, y, side, side);
            if (std::exchange(first, false)) adorn(std::exchange(marks, {}), x + (w - side) / 2, y, side, side);
            y += side + 4;
        } else if (r == Role::Bar) {
            setLook(*c, "bar");
            put(*c, x + 10, y + 2, w - 20, 18);
            y += 24;
        } else if (c->get<Label>()) {
            Type t{r == Role::Head && w > 180 ? 21 : 16, r == Role::Head ? cream : soft, 0,
                r == Role::Head ? Face::Bold : Face::Regular};
            float high = r == Role::Para ? wrapLines(*c, t, w - 16).y : fitLine(*c, t, w - 12).y;
            put(*c, x + 6, y, w - 12, high);
            y += high;
        }
    }
    if (!rest.empty()) y += 4 + placeStack(*rest[0]->parent(), rest, x + 8, y + 4, w - 16, 0);
    for (Node* m : marks)
        put(*m, x + w - 22, top - 4, 26, 26);
    for (Node* b : press) {
        put(*b, x + 10, y + 4, w - 20, 38);
        placeButton(*b, w - 20, 38, 16);
        y += 44;
    }
    return y + 8 - top;
}

// --- parts ---

bool Flow::isSlot(const Node& n) {
    if (vacant(n) || n.dress.board.x > 0) return true;
    int pictures = 0, names = 0;
    for (Node* c : visible(n)) {
        Role r = roleOf(*c);
        if (r == Role::Icon)
            ++pictures;
        else if (r == Role::Head)
            ++names;
        else if (r == Role::Text ? !is(*c, Counts) && !is(*c, Levels)
                                 : r != Role::Back && r != Role::Effect && r != Role::Badge)
            return false;
    }
    return pictures == 1 && names <= 1;
}

float Flow::placeSlot(Node& n, float w) {
    return layOutOnce(n, w, 0, [&] {
        if (Vec2 board = n.dress.board; board.x > 0) return board.y * w / board.x;
        Nodes all = visible(n), names = take(all, {Role::Head}), icon = take(all, {Role::Icon});
        setLook(n, "");
        if (std::ranges::none_of(all, [](Node* c) { return roleOf(*c) == Role::Back; }))
            addPlate(n, "slot", "slot", 0, 0, w, w);
        if (!icon.empty()) placePicture(*icon[0], 5, 5, w - 10, w - 10);
        adorn(all, 0, 0, w, w);
        if (names.empty()) return w;
        put(*names[0], -3, w + 3, w + 6, fitLine(*names[0], small, w + 6).y);
        return w + 26;
    });
}

float Flow::placePart(Node& n, float w, float h) {
    return layOutOnce(n, w, h, [&] {
        if (n.dress.board.x > 0) return n.dress.board.y * 1.25f; // alone it is larger
        Nodes all = visible(n);
        if (holds(n, Role::List)) // a section: its own widgets above its list, no card around them
            return std::max(h, placeStack(n, all, 0, 0, w, h));
        if (n.placed() && h < 90 && all.size() == 1 && all[0]->get<Label>()) { // a toast, a sign
            setLook(n, "sign");
            Vec2 need = wrapLines(*all[0], {18, cream, 0}, w - 16);
            put(*all[0], 8, (h - need.y) / 2, w - 16, need.y);
            return h;
        }
        setLook(n, "card");
        bool form =
            std::ranges::any_of(all, [](Node* c) { return roleOf(*c) == Role::Input || roleOf(*c) == Role::Slider; });
        float high = form ? placeStack(n, all, pad, pad, w - 2 * pad, 0) + 2 * pad : placeCard(all, 0, 0, w, false);
        if (h > high + 200) addPlate(n, "crest", "crest", w / 2 - 70, (high + h) / 2 - 70, 140, 140);
        if (h > 0 && high > h) makeScroll(n, high);
        return h > 0 ? h : high;
    });
}
