#include "core/popups/FreePlace.h"
#include "engine/Process.h"
#include "engine/flow/FlowRoles.h"
#include "engine/flow/FlowTheme.h"
#include "engine/widgets/Touches.h"
#include "engine/widgets/Widgets.h"

namespace {

struct Piece { // a text, button or figure, as a place on the canvas
    Vec2 middle, half;
    float weight = 1;
};

constexpr float urgent = 4; // the weight of titles, of what somebody says and of what the player has just got

} // namespace

static Piece pieceOf(const Node& n, float weight = 1) { return {n.onCanvas(), n.size * .5f, weight}; }

// The words of a speaker, in a balloon or on a card.
static bool isSaid(const Node& n) {
    if (n.dress.look.starts_with("speech")) return true;
    auto* text = n.get<Label>();
    return text && !text->text().empty() && (n.name == "talkTxt" || n.name == "msgTxt");
}

// portrait: the size from which one looks at a figure
static void collect(const Node& page, float portrait, std::vector<Piece>& out) {
    constexpr float large = 170, flat = 70;  // larger touch areas, such as a scene, may be covered for a moment
    constexpr float ink = .36f, bold = .48f; // half the height of letters and of a title's, as parts of the line's
    for (auto& child : page.children()) {
        if (!child->active() || child->page) continue; // a page has a turn of its own
        if (child->name == "screenTxts") continue;     // words that fly by
        const Vec2 at = child->onCanvas(), size = child->size;
        if (isSaid(*child)) {
            out.push_back(pieceOf(*child, urgent));
            continue;
        }
        if (auto* figure = child->get<Animation>(); figure && !figure->model.empty() && figure->top() >= portrait) {
            const float half = figure->top() / 2;
            out.push_back({child->onCanvas(figure->feet() + Vec2{0, half}), {half / 2, half}, urgent});
            continue;
        }
        auto* text = child->get<Label>();
        const bool plate = !child->dress.look.empty() || child->touchArea();
        if (text && !text->text().empty() && !text->wraps && !plate) {
            const Vec2 all = text->measure();
            const float wide = std::min(all.x, size.x), aside = float(text->align) * (size.x - wide) / 2;
            const bool title = text->size >= theme::font::title || natureOf(*child) == Role::Title;
            const float high = std::min(size.y, (title ? bold : ink) * all.y);
            out.push_back({at + Vec2{aside, 0}, {wide / 2, high}, title ? urgent : 1});
        } else if (text || child->get<Gauge>() ||
                   (child->touchArea() && (size.y <= flat || std::max(size.x, size.y) <= large))) {
            out.push_back(pieceOf(*child));
        }
        collect(*child, portrait, out);
    }
}

static std::vector<Piece> readOn(const Node& page) {
    constexpr float portrait = 300;
    const Node *light = page.find("celebration"), *news = page.find("banner");
    const bool celebrates = light && light->live(), rises = news && news->dress.look == "plate";
    std::vector<Piece> all;
    collect(page, celebrates ? 0 : portrait, all); // whoever is celebrated is looked at in any size
    if (const Node* card = celebrates ? page.find("bg") : rises ? news : nullptr) all.push_back(pieceOf(*card));
    if (celebrates || rises) // what the player has just got, or a new level
        for (auto& piece : all)
            piece.weight = urgent;
    return all;
}

static bool hidesAll(const Node& page) { // true if nobody reads the pages below
    auto hides = [](const Node& n) {
        return n.active() && n.size.x >= Process::canvas.x && n.size.y >= Process::canvas.y && Touches::covers(n);
    };
    return hides(page) || std::ranges::any_of(page.children(), [&](auto& c) { return !c->page && hides(*c); });
}

static std::vector<Piece> readBelow(const Node& cover) {
    std::vector<Piece> all;
    cover.process().arrange(); // also updates the list of pages
    auto& pages = cover.process().pages();
    for (auto page = std::ranges::find(pages, &cover); page != pages.begin();) {
        const Node& below = **--page;
        if (!below.live() || below.alpha == 0) continue;
        std::ranges::copy(readOn(below), std::back_inserter(all));
        if (hidesAll(below)) break;
    }
    return all;
}

static float covered(const std::vector<Piece>& read, Vec2 size, Vec2 place) {
    float all = 0;
    for (auto& [middle, half, weight] : read) {
        const Vec2 apart = middle - place, both = half + size * .5f;
        const float wide = std::min({both.x - std::abs(apart.x), size.x, 2 * half.x});
        const float high = std::min({both.y - std::abs(apart.y), size.y, 2 * half.y});
        if (wide > 0 && high > 0) all += wide * high * weight;
    }
    return all;
}

bool hidesUrgent(const Node& cover, Vec2 size, Vec2 place) {
    auto all = readBelow(cover);
    std::erase_if(all, [](auto& piece) { return piece.weight < urgent; });
    return covered(all, size, place) > 0;
}

Vec2 freePlace(const Node& cover, Vec2 size, Vec2 wished, Vec2 reach, std::optional<Vec2> now) {
    constexpr Vec2 step{10, 4};
    constexpr float pull = 6;   // one unit of distance counts as much as this covered area
    constexpr float much = 900; // half a short name: covering that much less is worth a move
    const auto read = readBelow(cover);
    auto lossAt = [&](Vec2 place) {
        return covered(read, size, place) + pull * (std::abs(place.x - wished.x) + std::abs(place.y - wished.y));
    };
    const float edge = (cover.process().canvasSize().y - size.y) / 2;
    Vec2 best = wished;
    float least = lossAt(wished);
    for (float y = std::max(wished.y - reach.y, -edge); y <= std::min(wished.y + reach.y, edge); y += step.y)
        for (float x = wished.x - reach.x; x <= wished.x + reach.x; x += step.x)
            if (const float loss = lossAt({x, y}); loss < least) {
                least = loss;
                best = {x, y};
            }
    return now && lossAt(*now) <= least + much ? *now : best;
}
