// A panel's own sheet, with its header and its footer.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"

using namespace theme;

// Title and round buttons above, the panel's own buttons below, everything else between.
struct Flow::Sheet {
    Nodes ground, close, help, title, checks, lesser, main, body;
    float x = 0, y = 0, w = 0, h = 0;
    float head = 0, edge = 0, below = 0; // heights of the header, of the gap under it, of the footer
    float over = 0;                      // so much of the body finds no room: it slides between header and footer
};

// --- what goes where ---

// of many buttons the last family, or the last three, are the large ones
static void mainOnes(Nodes& all, Nodes& lesser) {
    size_t main = 1, count = all.size();
    while (main < 4 && family(all[count - main - 1]->name) == family(all.back()->name))
        ++main;
    if (main == 1) main = 3;
    lesser.assign(all.begin(), all.end() - long(main));
    all.erase(all.begin(), all.end() - long(main));
}

static int fromLeft(const Node* button) { return is(*button, Refuses) ? 0 : is(*button, Agrees) ? 2 : 1; }

Flow::Sheet Flow::sortedSheet(Node& n) {
    Sheet s;
    Nodes all = visible(n);
    s.ground = take(all, [](Node* g) { return roleOf(*g) == Role::Back && is(*g, Grounds); });
    s.close = take(all, {Role::Close});
    s.help = take(all, {Role::Help});
    s.title = take(all, {Role::Title});
    if (s.title.size() > 1) {
        all.insert(all.begin(), s.title.begin() + 1, s.title.end());
        s.title.resize(1);
    }
    std::string text = process_.layouts().caption(n);
    if (s.title.empty() && !text.empty()) {
        s.title = {&addLabel(n, "~title", text)};
    }
    // giftTitleTxt above everything
    else if (s.title.empty() && !all.empty() && all[0]->get<Label>() && is(*all[0], Titles)) {
        s.title = {all[0]};
        all.erase(all.begin());
    }
    Bonds bonds(all);
    std::erase_if(all, [&](Node* b) {
        bool loose = roleOf(*b) == Role::Button && !bonds.binds(b);
        if (loose) s.main.push_back(b);
        return loose;
    });
    s.checks = take(all, {Role::Check});
    s.body = std::move(all);
    if (s.main.size() > 4)
        mainOnes(s.main, s.lesser);
    else
        std::ranges::stable_sort(s.main, {}, fromLeft);
    if (s.lesser.size() > 12) {
        s.body.insert(s.body.end(), s.lesser.begin(), s.lesser.end());
        s.lesser.clear();
    }
    return s;
}

// --- how large ---

static float lines(const Nodes& all, size_t each, float high) {
    return float((all.size() + each - 1) / each) * (high + gap);
}

// With an endless list, or with tabs that show more or less, the sheet fills the canvas; else it is as tall as needed
// and stands in the middle.
bool Flow::fitSheet(Node& n, Sheet& s) {
    Vec2 canvas = process_.canvasSize();
    bool full = std::ranges::any_of(s.body, [](Node* c) {
        auto* tab = c->get<Toggle>();
        return isEndless(*c) || (roleOf(*c) == Role::List && isStrip(*c)) || (tab && tab->page);
    });
    s.below = lines(s.main, 4, 62) + lines(s.lesser, 4, 48) + lines(s.checks, 2, 36) + 8;
    s.head = !s.title.empty() || !s.help.empty() || (full && !s.close.empty()) ? 66 : 0;
    s.edge = full ? 18 : 24;
    float low = 0; // between body and footer
    if (!s.body.empty()) low = s.body.size() == 1 && s.body[0]->get<Label>() ? 22 : gap;
    float above = n.dress.bars.x, free = canvas.y - above - n.dress.bars.y;
    float others = s.head + s.edge + low + s.below, room = free - 28 - others;
    float high = full ? room : placeStack(n, s.body, 0, 0, 504, -1);
    if (high > room) {
        full = true;
        high = room;
    }
    s.w = full ? 612 : 540;
    s.h = others + high;
    s.x = (canvas.x - s.w) / 2;
    s.y = above + (free - s.h) / 2;
    if (!s.body.empty())
        s.over = std::max(0.f, placeStack(n, s.body, s.x + 18, s.y + s.head + s.edge, s.w - 36, high) - high - 1);
    return full;
}

// --- the sheet itself ---

void Flow::placeSheet(Node& n, Sheet& s) {
    constexpr float far = 40; // beyond the canvas
    bool slides = s.over > 0;
    float inner = s.w - 36, foot = s.y + s.h - s.below, beyond = slides ? s.y + far : 0;
    auto stay = [&](Node& b, int depth = 6) -> Node& { // header and footer lie on what slides below them
        if (slides || b.dress.stays) b.depth = slides ? depth : 0;
        b.dress.stays = slides;
        return b;
    };
    addPlate(n, "sheet", "sheet", s.x, s.y - beyond, s.w, s.h + 2 * beyond, -5).dress.stays = slides;
    for (Node* g : s.ground) {
        put(*g, s.x + 3, s.y + 3, s.w - 6, s.h - 6);
        g->depth = -4;
        g->dress.stays = slides;
    }
    if (s.head > 0) {
        stay(addPlate(n, "head", "head", s.x, s.y - beyond, s.w, s.head + beyond, -2), 5);
        stay(addPlate(n, "gem", "gem", s.x + s.w / 2 - 20, s.y + s.head - 11, 40, 20, -2));
    }
    if (slides) {
        stay(addPlate(n, "foot", "foot", s.x, foot - gap / 2, s.w, s.below + gap / 2 + beyond), 5);
        auto& bar = stay(addPlate(n, "bar", "thumb", 0, 0, 0, 0)).need<ScrollBar>();
        bar.above = s.y + s.head + 16;
        bar.below = process_.canvasSize().y - foot + 16;
        bar.right = process_.canvasSize().x - s.x - s.w + 9;
    }
    for (Node* t : s.title) {
        fitLine(*t, title, s.w - 140);
        put(stay(*t), s.x + 70, s.y + 9, s.w - 140, 42);
    }
    auto round = [&](Node& b, float x) {
        put(stay(b), x, s.y + (s.head > 0 ? 8 : -14), 46, 46);
        placeButton(b, 46, 46, 28);
    };
    float right = s.x + s.w - (s.head > 0 ? 58 : 36), left = s.x + 12;
    for (Node* b : s.close) {
        round(*b, right);
        right -= 54;
    }
    for (Node* b : s.help) {
        round(*b, left);
        left += 54;
    }
    for (auto* all : {&s.checks, &s.lesser, &s.main})
        for (Node* b : *all)
            stay(*b);
    if (!s.checks.empty()) foot += placeChecks(s.checks, s.x + 18, foot, inner) + gap;
    if (!s.lesser.empty()) foot += placeButtons(s.lesser, s.x + 18, foot, inner, 48, 18) + gap;
    placeButtons(s.main, s.x + 18, foot, inner, 62, 21);
}

void Flow::layOutPage(Node& n) {
    Vec2 canvas = process_.canvasSize();
    n.page = true;
    if (n.dress.hint == "free") return void(finish(n, canvas.x, canvas.y)); // the layout file says it all
    Sheet s = sortedSheet(n);
    if (s.body.empty() && s.main.empty() && s.checks.empty() && s.title.empty()) { // nothing to be seen
        n.page = false;
        n.dress.look.clear();
        return void(finish(n, 0, 0));
    }
    n.dress.look = fitSheet(n, s) ? "" : "shade";
    placeSheet(n, s);
    if (s.over > 0 && !n.touchArea()) n.add<Scroll>();
    if (auto* scroll = dynamic_cast<Scroll*>(n.touchArea())) scroll->length = s.over > 0 ? canvas.y + s.over : 0;
    finish(n, canvas.x, canvas.y);
}
