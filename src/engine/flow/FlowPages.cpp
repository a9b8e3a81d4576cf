// The sheet of a page, with its header and footer.
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/flow/Layouts.h"
#include "engine/paint/paint.h"
#include "engine/widgets/Stage.h"

using namespace theme;

// Title and round buttons are at the top, the panel's own buttons at the bottom, everything else between them.
struct Flow::Sheet {
    Nodes close, help, title, body;
    Nodes checks, main; // the footer, from top to bottom
    const Home* home = nullptr;
    bool tall = false; // it has a list or tabs, and the full width
    bool first = true; // no window below it shows its figure, and there is room for this one's
    float x = 0, y = 0, width = 0, height = 0;
    float header = 0, underHeader = 0, footer = 0; // heights; underHeader: the gap between header and body
    float grown = 0;                               // by how much it has grown while visible
    float hidden = 0; // the height of the body that doesn't fit; the body then scrolls between header and footer

    bool slides() const { return hidden > 0; }
    float footerHigh() const;
    float beyond() const { return slides() ? y + 40 : 0; } // header and footer then reach beyond the canvas
    float footerTop() const { return y + height - footer; }
    float inner() const { return width - 2 * sheetPad; }
    bool kept() const { // a figure looks over its edge
        return (tall || first) && !title.empty() && home && !home->keeper.empty();
    }
    float above() const { return kept() ? aboveKeeper : header > 0 ? aboveBanner : aboveButton; }

    Node& keep(Node& node, int depth = 6) const { // the node doesn't scroll with the body, and is drawn above it
        if (slides() || node.dress.stays) node.depth = slides() ? depth : 0;
        node.dress.stays = slides();
        return node;
    }
};

// --- what goes where ---

static int fromLeft(const Node* button) { return is(*button, Refuses) ? 0 : is(*button, Agrees) ? 2 : 1; }

Flow::Sheet Flow::sortedSheet(Node& page) {
    Sheet sheet;
    Nodes all = visible(page);
    sheet.close = take(all, {Role::Close});
    sheet.help = take(all, {Role::Help});

    sheet.title = take(all, {Role::Title});
    if (sheet.title.size() > 1) {
        all.insert(all.begin(), sheet.title.begin() + 1, sheet.title.end());
        sheet.title.resize(1);
    }
    const Node* placed = page.find("title"); // placed by the layout file
    if (sheet.title.empty() && !(placed && placed->active() && placed->placed())) {
        if (std::string text = process_.layouts().caption(page); !text.empty()) {
            sheet.title = {&addLabel(page, "~title", text)};
        } else if (!all.empty() && all[0]->get<Label>() && is(*all[0], Titles)) { // a giftTitleTxt at the top
            sheet.title = {all[0]};
            all.erase(all.begin());
        }
    }

    const Node* sender = senderIn(all);
    sheet.main = take(all, [&](Node* n) { return roleOf(*n) == Role::Button && n != sender; });
    sheet.checks = take(all, {Role::Check});
    sheet.body = std::move(all);
    std::ranges::stable_sort(sheet.main, {}, fromLeft);
    return sheet;
}

// --- how large ---

static float heightOf(const Nodes& all, int each, float high) {
    return float(linesFor(int(all.size()), each)) * (high + gap);
}

float Flow::Sheet::footerHigh() const {
    return heightOf(main, buttonsInLine, mainButtonHigh) + heightOf(checks, checksInLine, checkHigh) +
           (main.empty() ? 8 : 12);
}

static bool wantsAll(const Node& node) { // a long list, or tabs whose pages differ in height
    auto* tab = node.get<Toggle>();
    return Flow::isEndless(node) || (roleOf(node) == Role::List && Flow::isStrip(node)) ||
           (tab && (tab->page || tab->group));
}

static bool isUnfilled(const Node& node) {
    if (auto* text = node.get<Label>()) return text->text() == "……"; // still on its way
    if (roleOf(node) == Role::List) return visible(node).empty();
    return roleOf(node) == Role::Part && std::ranges::any_of(node.children(), [](auto& c) { return isUnfilled(*c); });
}

// The sheet is as high as its contents and centred. Once visible, it grows only downwards, so that title, tabs and
// buttons stay under the finger.
void Flow::fitSheet(Node& page, Sheet& sheet) {
    const Vec2 canvas = process_.canvasSize();
    auto& before = page.need<Unrolled>();
    const bool resized = std::exchange(before.canvas, canvas) != canvas;
    sheet.tall = std::ranges::any_of(sheet.body, [](Node* n) { return wantsAll(*n); });

    // Header, footer and gaps come first; the body may have the rest.
    bool headed = !sheet.title.empty() || !sheet.help.empty() || (sheet.tall && !sheet.close.empty());
    sheet.header = headed ? header : 0;
    sheet.underHeader = sheet.tall ? 12 : 18;
    sheet.footer = sheet.footerHigh();
    bool oneText = sheet.body.size() == 1 && sheet.body[0]->get<Label>();
    float aboveFooter = sheet.body.empty() ? 0 : oneText ? 22 : gap;
    const float others = sheet.header + sheet.underHeader + aboveFooter + sheet.footer;
    const float bottom = canvas.y - page.dress.bars.y - belowSheet;
    float top = page.dress.bars.x + sheet.above();
    float least = sheet.tall ? leastPart * (bottom - top) : 0;

    // The width depends on its kind; a dialog with too much text becomes wide.
    auto natural = [&] { return sheet.body.empty() ? 0 : placeStack(page, sheet.body, 0, 0, sheet.inner(), onlyAsks); };
    sheet.width = sheet.tall ? fullSheet : dialog;
    if (before.seen) sheet.width = std::max(sheet.width, before.width);
    float high = natural();
    if (high + others > bottom - top && sheet.width < fullSheet) {
        sheet.width = fullSheet;
        high = natural();
    }
    if (!sheet.tall && high + others > bottom - top) { // it needs the room of the figure
        sheet.first = false;
        top = page.dress.bars.x + sheet.above();
    }

    if (page.dress.hint == "tall") least = bottom - top;

    const bool grows = before.seen && before.width == sheet.width, stays = grows && !resized;
    if (grows) least = std::max(least, before.height);
    if (stays && sheet.tall) top = std::max(top, before.top);
    sheet.height = std::min(std::max(high + others, least), bottom - top);
    sheet.x = (canvas.x - sheet.width) / 2;
    sheet.y = stays ? std::clamp(before.top, top, bottom - sheet.height) : top + (bottom - top - sheet.height) / 2;
    sheet.grown = stays && sheet.y == before.top ? sheet.height - before.height : 0;
    before.waits = std::ranges::any_of(sheet.body, [](Node* n) { return isUnfilled(*n); });
    before.top = sheet.y;
    before.width = sheet.width;
    before.height = sheet.height;

    if (sheet.body.empty()) return;
    high = sheet.height - others;
    float body = sheet.y + sheet.header + sheet.underHeader;
    float used = placeStack(page, sheet.body, sheet.x + sheetPad, body, sheet.inner(), high);
    sheet.hidden = std::max(0.f, used - high - 1);
}

// --- the sheet itself ---

// A light in the colour of the feature, and its figure.
void Flow::placeBackground(Node& page, Sheet& sheet) {
    if (!sheet.home) return;
    const float middle = sheet.x + sheet.width / 2, half = raysWide / 2, below = 10;
    Node& light = page.at("~light"); // only the part above the sheet is drawn
    const float from = std::max(0.f, sheet.y - half);
    put(light, middle - half, from, raysWide, sheet.y + below - from);
    light.clip = true;
    light.depth = -8;
    light.alpha = sheet.kept() ? .55f : .32f;
    Node& rays = light.at("rays");
    Paint tone = hue(float(std::max(0, hue_)), hue_ < 0 ? 0 : .5f, 1);
    auto byte = [](float part) { return uint8_t(part * 255); };
    rays.need<Sprite>().set("rays");
    rays.get<Sprite>()->tint = {byte(tone.r), byte(tone.g), byte(tone.b)};
    put(rays, 0, sheet.y - half - from, raysWide, raysWide);
    finish(light, light.size.x, light.size.y);

    if (!sheet.kept()) return;
    Node& keeper = page.at("~keeper");
    auto& figure = keeper.need<Animation>();
    if (figure.model != sheet.home->keeper) figure.show(sheet.home->keeper);
    float left = sheet.x + (sheet.help.empty() ? 16 : roundButton); // a figure stands in the middle of its node
    put(keeper, left, sheet.y + keeperFeet - keeperHigh / 2, keeperHigh, keeperHigh);
    keeper.depth = -6;
}

void Flow::placeBanner(Node& page, Sheet& sheet) {
    for (Node* text : sheet.title) {
        const bool pictured = sheet.home && !sheet.home->picture.empty() && sheet.tall;
        const float most = sheet.width - 2 * roundButton - bannerEnds - 20;
        const float wide = std::max(fitLine(*text, title, most).x + bannerEnds, leastBanner);
        const float left = sheet.x + (sheet.width - wide) / 2, top = sheet.y - bannerOut, hems = 20;
        sheet.keep(addPlate(page, "banner", inHue("banner"), left, top, wide, bannerHigh, 1));
        if (!(text->get<Label>()->fixed & Label::Ink)) text->get<Label>()->letters = "white";
        put(sheet.keep(*text, 7), left + hems, top + 1, wide - 2 * hems, bannerHigh - 16);
        text->depth = std::max(text->depth, 2);
        if (!pictured) continue;
        Node& picture = page.at("~picture");
        picture.need<Sprite>().set(sheet.home->picture);
        put(sheet.keep(picture), left - 14, top - 12, bannerPicture, bannerPicture);
        picture.depth = std::max(picture.depth, 3);
    }
}

void Flow::placeHeader(Node& page, Sheet& sheet) {
    const float x = sheet.x, y = sheet.y, width = sheet.width, out = 12; // out: how far buttons stick out
    if (sheet.slides()) {
        float high = sheet.header + sheet.beyond();
        sheet.keep(addPlate(page, "cover", inHue("cover"), x, y - sheet.beyond(), width, high), 5);
    }
    placeBanner(page, sheet);
    constexpr float step = roundButton + 8;
    auto place = [&](Node& button, float left) {
        put(sheet.keep(button), left, y - 18, roundButton, roundButton);
        button.depth = std::max(button.depth, 2);
        placeButton(button, roundButton, roundButton, font::title);
    };
    float left = x - out, right = x + width + out - roundButton;
    for (Node* button : sheet.close) {
        place(*button, right);
        right -= step;
    }
    for (Node* button : sheet.help) {
        place(*button, left);
        left += step;
    }
}

// The golden button: the first enabled one that agrees.
static const Node* goldenOf(const Nodes& buttons) {
    auto now = [](Node* b) { return b->touchArea()->enabled && is(*b, Agrees); };
    auto found = std::ranges::find_if(buttons, now);
    return found == buttons.end() ? nullptr : *found;
}

void Flow::placeFooter(Node& page, Sheet& sheet) {
    const float x = sheet.x + sheetPad, width = sheet.inner();
    float y = sheet.footerTop();
    if (sheet.slides()) {
        float high = sheet.footer + gap / 2 + sheet.beyond();
        sheet.keep(addPlate(page, "foot", inHue("cover"), sheet.x, y - gap / 2, sheet.width, high), 5);
    }
    for (auto* all : {&sheet.checks, &sheet.main})
        for (Node* n : *all)
            sheet.keep(*n);
    if (!sheet.checks.empty()) y += placeChecks(sheet.checks, x, y, width) + gap;
    const Node* golden = goldenOf(sheet.main);
    golden_ = golden ? golden : &page;
    placeButtons(sheet.main, x, y, width, mainButtonHigh, font::large);
    golden_ = nullptr;
}

void Flow::placeSheet(Node& page, Sheet& sheet) {
    const float beyond = sheet.beyond();
    Node& plate =
        addPlate(page, "sheet", inHue("sheet"), sheet.x, sheet.y - beyond, sheet.width, sheet.height + 2 * beyond, -5);
    plate.dress.stays = sheet.slides();
    placeBackground(page, sheet);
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

// Shows the player how the sheet grows.
void Flow::unroll(Node& page, const Sheet& sheet, float more) {
    constexpr float length = .2f;
    for (const char* name : {"~sheet", "~board"}) {
        Node* plate = page.find(name);
        if (!plate || plate->size.y <= more) continue;
        process_.tween(*plate, Motion::Scale, Vec2{1, 1 - more / plate->size.y}, Vec2{1, 1}, length).inRealTime();
        process_.tween(*plate, Motion::Shift, Vec2{0, more / 2}, Vec2{}, length).inRealTime();
    }
    for (auto* buttons : {&sheet.checks, &sheet.main})
        for (Node* n : *buttons)
            process_.tween(*n, Motion::Shift, Vec2{0, more}, Vec2{}, length).inRealTime();
    for (Node* n : sheet.body)
        if (isEndless(*n) && n->alpha == 1) process_.tween(*n, Motion::Alpha, .2f, 1, length).inRealTime();
}

// --- a page that begins with a scene ---

void Flow::layOutOnStage(Node& page, Stage& stage) {
    const Vec2 canvas = process_.canvasSize();
    const float width = Process::canvas.x, left = (canvas.x - width) / 2;
    if (stage.high < 0) stage.high = stage.node().size.y;
    const bool whole = stage.high <= 0;
    const float high = Stage::room(process_, stage.high).y;
    Sheet sheet = sortedSheet(page);
    std::erase(sheet.body, &stage.node());
    page.dress.look.clear();
    put(stage.node(), 0, 0, canvas.x, high);
    stage.node().layer = -1;
    stage.node().depth = -9;

    // Title and round buttons.
    constexpr float edge = 12, step = roundButton + 10;
    const float top = page.dress.bars.x + edge;
    float right = left + width - edge - roundButton;
    for (auto* buttons : {&sheet.close, &sheet.help}) {
        for (Node* button : *buttons) {
            put(*button, right, top, roundButton, roundButton);
            placeButton(*button, roundButton, roundButton, font::title);
            right -= step;
        }
    }
    for (Node* title : sheet.title) {
        const float room = right + roundButton - left - 20;
        fitLine(*title, onScene, room);
        if (!(title->get<Label>()->fixed & Label::Ink)) title->get<Label>()->letters = "gold";
        put(*title, left + 20, top, room, roundButton);
    }

    // Everything else is on paper below the scene, or on the scene itself if that fills the window.
    sheet.width = width;
    sheet.x = left;
    sheet.footer = sheet.footerHigh();
    const float bottom = canvas.y - page.dress.bars.y, inner = sheet.inner();
    const float free = bottom - top - roundButton - gap; // below the title
    const float wanted =
        whole ? std::min(free, placeStack(page, sheet.body, 0, 0, inner, onlyAsks) + sheet.footer) : bottom - high;
    sheet.y = bottom - wanted;
    sheet.height = wanted;
    if (!whole)
        addPlate(page, "sheet", inHue("sheet"), -edge, high, canvas.x + 2 * edge, canvas.y - high + 2 * edge, -5);
    const float under = whole ? 0 : gap + 4;
    if (!sheet.body.empty())
        placeStack(page, sheet.body, left + sheetPad, sheet.y + under, inner,
            wanted - under - sheet.footer - (whole ? 0 : gap));
    placeFooter(page, sheet);
    stage.order();
    finish(page, canvas.x, canvas.y);
}

// True if a lower window or its scene shows the figure already: it is shown only once.
static bool isKeptBelow(const Node& page) {
    auto stands = [](const Node* keeper) {
        const auto* figure = keeper && keeper->active() ? keeper->get<Animation>() : nullptr;
        return figure && !figure->model.empty();
    };
    for (const Node* shown : page.process().pages()) {
        if (shown == &page) break;
        if (stands(shown->find("~keeper")) || stands(shown->find("keeper"))) return true;
    }
    return false;
}

void Flow::layOutPage(Node& page) {
    const Vec2 canvas = process_.canvasSize();
    const Home* home = page.dress.home.get();
    hue_ = home ? home->hue : -1;
    page.page = true;
    Stage* stage = Stage::of(page);
    const bool free = page.dress.hint == "free"; // the layout file places everything but the scene
    if (free && stage) put(stage->node(), 0, 0, canvas.x, canvas.y);
    if (free) return void(finish(page, canvas.x, canvas.y));
    if (stage) return layOutOnStage(page, *stage);
    Sheet sheet = sortedSheet(page);
    sheet.home = home;
    sheet.first = !isKeptBelow(page);
    if (sheet.body.empty() && sheet.main.empty() && sheet.checks.empty() && sheet.title.empty()) { // nothing to show
        page.page = false;
        page.dress.look.clear();
        return void(finish(page, 0, 0));
    }
    fitSheet(page, sheet);
    if (!page.dress.fixed) page.dress.look = "shade"; // a page inside a place has a look already
    placeSheet(page, sheet);
    if (sheet.grown > 1 && !sheet.slides()) unroll(page, sheet, sheet.grown);
    if (sheet.slides() && !page.touchArea()) page.add<Scroll>();
    if (auto* scroll = dynamic_cast<Scroll*>(page.touchArea()))
        scroll->length = sheet.slides() ? canvas.y + sheet.hidden : 0;
    finish(page, canvas.x, canvas.y);
}
