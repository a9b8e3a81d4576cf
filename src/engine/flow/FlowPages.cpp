// A panel's own sheet, with its header and its footer.
#include "engine/Process.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"

using namespace theme;

// Title and round buttons above, the panel's own buttons below, everything else between.
struct Flow::Sheet {
    Nodes ground, close, help, title, body;
    Nodes checks, lesser, main; // the footer, from above; the main buttons are large
    float x = 0, y = 0, width = 0, height = 0;
    float header = 0, underHeader = 0, footer = 0; // heights; underHeader: of the gap between header and body
    float hidden = 0; // so much of the body finds no room: it slides between header and footer

    bool slides() const { return hidden > 0; }
    float beyond() const { return slides() ? y + 40 : 0; } // then header and footer reach beyond the canvas
    float footerTop() const { return y + height - footer; }
    float inner() const { return width - 2 * sheetPad; }

    Node& keep(Node& node, int depth = 6) const { // it stays, on top of what slides below it
        if (slides() || node.dress.stays) node.depth = slides() ? depth : 0;
        node.dress.stays = slides();
        return node;
    }
};

// --- what goes where ---

// Of many buttons the last family, or the last three, are the large ones.
static void moveLesser(Nodes& main, Nodes& lesser) {
    size_t large = 1, count = main.size();
    while (large < 4 && family(main[count - large - 1]->name) == family(main.back()->name))
        ++large;
    if (large == 1) large = 3;
    lesser.assign(main.begin(), main.end() - long(large));
    main.erase(main.begin(), main.end() - long(large));
}

static int fromLeft(const Node* button) { return is(*button, Refuses) ? 0 : is(*button, Agrees) ? 2 : 1; }

Flow::Sheet Flow::sortedSheet(Node& page) {
    Sheet sheet;
    Nodes all = visible(page);
    sheet.ground = take(all, [](Node* g) { return roleOf(*g) == Role::Back && is(*g, Grounds); });
    sheet.close = take(all, {Role::Close});
    sheet.help = take(all, {Role::Help});

    sheet.title = take(all, {Role::Title});
    if (sheet.title.size() > 1) {
        all.insert(all.begin(), sheet.title.begin() + 1, sheet.title.end());
        sheet.title.resize(1);
    }
    if (sheet.title.empty()) {
        if (std::string text = process_.layouts().caption(page); !text.empty()) {
            sheet.title = {&addLabel(page, "~title", text)};
        } else if (!all.empty() && all[0]->get<Label>() && is(*all[0], Titles)) { // giftTitleTxt above everything
            sheet.title = {all[0]};
            all.erase(all.begin());
        }
    }

    Bonds bonds(all);
    sheet.main = take(all, [&](Node* n) { return roleOf(*n) == Role::Button && !bonds.binds(n); });
    sheet.checks = take(all, {Role::Check});
    sheet.body = std::move(all);
    if (sheet.main.size() > 4)
        moveLesser(sheet.main, sheet.lesser);
    else
        std::ranges::stable_sort(sheet.main, {}, fromLeft);
    if (sheet.lesser.size() > 12) { // too many for a footer
        sheet.body.insert(sheet.body.end(), sheet.lesser.begin(), sheet.lesser.end());
        sheet.lesser.clear();
    }
    return sheet;
}

// --- how large ---

static float heightOf(const Nodes& all, int each, float high) {
    return float(linesFor(int(all.size()), each)) * (high + gap);
}

static bool wantsAll(const Node& node) { // an endless list, or tabs that show more or less
    auto* tab = node.get<Toggle>();
    return Flow::isEndless(node) || (roleOf(node) == Role::List && Flow::isStrip(node)) || (tab && tab->page);
}

// The sheet fills the canvas when something wants that or when there is so much; else it is as tall as needed and
// stands in the middle. True when it fills it.
bool Flow::fitSheet(Node& page, Sheet& sheet) {
    const Vec2 canvas = process_.canvasSize();
    bool full = std::ranges::any_of(sheet.body, [](Node* n) { return wantsAll(*n); });

    // What header, footer and the gaps need; the body may have the rest.
    bool headed = !sheet.title.empty() || !sheet.help.empty() || (full && !sheet.close.empty());
    sheet.header = headed ? header : 0;
    sheet.underHeader = full ? 18 : 24;
    sheet.footer = heightOf(sheet.main, buttonsInLine, mainButtonHigh) +
                   heightOf(sheet.lesser, buttonsInLine, footButtonHigh) +
                   heightOf(sheet.checks, checksInLine, checkHigh) + 8;
    bool oneText = sheet.body.size() == 1 && sheet.body[0]->get<Label>();
    float aboveFooter = sheet.body.empty() ? 0 : oneText ? 22 : gap;
    float others = sheet.header + sheet.underHeader + aboveFooter + sheet.footer;
    float barsAbove = page.dress.bars.x, free = canvas.y - barsAbove - page.dress.bars.y, room = free - 28 - others;

    float high = full ? room : placeStack(page, sheet.body, 0, 0, dialog - 2 * sheetPad, onlyAsks);
    if (high > room) {
        full = true;
        high = room;
    }
    sheet.width = full ? fullSheet : dialog;
    sheet.height = others + high;
    sheet.x = (canvas.x - sheet.width) / 2;
    sheet.y = barsAbove + (free - sheet.height) / 2;
    if (!sheet.body.empty()) {
        float top = sheet.y + sheet.header + sheet.underHeader;
        float used = placeStack(page, sheet.body, sheet.x + sheetPad, top, sheet.inner(), high);
        sheet.hidden = std::max(0.f, used - high - 1);
    }
    return full;
}

// --- the sheet itself ---

void Flow::placeHeader(Node& page, Sheet& sheet) {
    const float x = sheet.x, y = sheet.y, width = sheet.width, beyond = sheet.beyond();
    const bool headed = sheet.header > 0;
    if (headed) {
        constexpr float gem = 40;
        sheet.keep(addPlate(page, "head", "head", x, y - beyond, width, sheet.header + beyond), 5);
        sheet.keep(addPlate(page, "gem", "gem", x + (width - gem) / 2, y + sheet.header - 11, gem, gem / 2));
    }
    constexpr float besideTitle = 70;
    for (Node* t : sheet.title) {
        fitLine(*t, title, width - 2 * besideTitle);
        put(sheet.keep(*t), x + besideTitle, y + 9, width - 2 * besideTitle, 42);
    }
    constexpr float step = roundButton + 8;
    auto place = [&](Node& button, float left) {
        put(sheet.keep(button), left, y + (headed ? 8 : -14), roundButton, roundButton);
        placeButton(button, roundButton, roundButton, font::title);
    };
    float left = x + 12, right = x + width - (headed ? 58 : 36);
    for (Node* button : sheet.close) {
        place(*button, right);
        right -= step;
    }
    for (Node* button : sheet.help) {
        place(*button, left);
        left += step;
    }
}

void Flow::placeFooter(Node& page, Sheet& sheet) {
    const float x = sheet.x + sheetPad, width = sheet.inner();
    float y = sheet.footerTop();
    if (sheet.slides()) {
        float high = sheet.footer + gap / 2 + sheet.beyond();
        sheet.keep(addPlate(page, "foot", "foot", sheet.x, y - gap / 2, sheet.width, high), 5);
    }
    for (auto* all : {&sheet.checks, &sheet.lesser, &sheet.main})
        for (Node* n : *all)
            sheet.keep(*n);
    if (!sheet.checks.empty()) y += placeChecks(sheet.checks, x, y, width) + gap;
    if (!sheet.lesser.empty()) y += placeButtons(sheet.lesser, x, y, width, footButtonHigh, font::usual) + gap;
    placeButtons(sheet.main, x, y, width, mainButtonHigh, font::large);
}

void Flow::placeSheet(Node& page, Sheet& sheet) {
    const float beyond = sheet.beyond(), edge = 3;
    Node& plate =
        addPlate(page, "sheet", "sheet", sheet.x, sheet.y - beyond, sheet.width, sheet.height + 2 * beyond, -5);
    plate.dress.stays = sheet.slides();
    for (Node* ground : sheet.ground) {
        put(*ground, sheet.x + edge, sheet.y + edge, sheet.width - 2 * edge, sheet.height - 2 * edge);
        ground->depth = -4;
        ground->dress.stays = sheet.slides();
    }
    placeHeader(page, sheet);
    placeFooter(page, sheet);
    if (sheet.slides()) {
        const Vec2 canvas = process_.canvasSize();
        auto& bar = sheet.keep(addPlate(page, "bar", "thumb", 0, 0, 0, 0)).need<ScrollBar>();
        bar.above = sheet.y + sheet.header + 16;
        bar.below = canvas.y - sheet.footerTop() + 16;
        bar.right = canvas.x - sheet.x - sheet.width + 9;
    }
}

static int hueOf(const Node& page) { // a window over another one has its colour
    for (const Node* n = &page; n; n = n->parent())
        if (n->dress.home && n->dress.home->hue >= 0) return n->dress.home->hue;
    return -1;
}

void Flow::layOutPage(Node& page) {
    const Vec2 canvas = process_.canvasSize();
    hue_ = hueOf(page);
    page.page = true;
    if (page.dress.hint == "free") return void(finish(page, canvas.x, canvas.y)); // the layout file says it all
    Sheet sheet = sortedSheet(page);
    if (sheet.body.empty() && sheet.main.empty() && sheet.checks.empty() && sheet.title.empty()) { // nothing to be seen
        page.page = false;
        page.dress.look.clear();
        return void(finish(page, 0, 0));
    }
    page.dress.look = fitSheet(page, sheet) ? "" : "shade";
    placeSheet(page, sheet);
    if (sheet.slides() && !page.touchArea()) page.add<Scroll>();
    if (auto* scroll = dynamic_cast<Scroll*>(page.touchArea()))
        scroll->length = sheet.slides() ? canvas.y + sheet.hidden : 0;
    finish(page, canvas.x, canvas.y);
}
