#include "core/popups/Reading.h"
#include "engine/Process.h"
#include "engine/flow/FlowRoles.h"
#include "engine/widgets/Widgets.h"

// The words of a speaker, in a balloon or on a card.
static bool isSaid(const Node& n) {
    if (n.dress.look.starts_with("speech")) return true;
    auto* text = n.get<Label>();
    return text && !text->text().empty() && (n.name == "talkTxt" || n.name == "msgTxt");
}

static Reading areaOf(const Node& n) {
    const Vec2 at = n.onCanvas(), half = n.size * .5f;
    return {at.x - half.x, at.x + half.x, at.y, half.y, natureOf(n) == Role::Title};
}

static void collect(const Node& page, const Node* but, std::vector<Reading>& out, bool inner = true) {
    constexpr float large = 170, flat = 70; // larger touch areas, such as a scene, may be covered for a moment
    constexpr float portrait = 300;         // one looks at so large a figure
    constexpr float ink = .36f;             // half the height of the letters, as a part of the line's height
    for (auto& child : page.children()) {
        if (!child->active() || &*child == but || (child->page && !inner)) continue;
        if (child->name == "screenTxts") continue; // words that fly by
        const Vec2 at = child->onCanvas(), size = child->size;
        auto* text = child->get<Label>();
        if (isSaid(*child)) {
            out.push_back(areaOf(*child));
            out.back().urgent = true;
            continue;
        }
        if (auto* figure = child->get<Animation>(); figure && size.y >= portrait) {
            const float half = figure->top() / 2; // it stands on the middle of its node
            out.push_back({at.x - half / 2, at.x + half / 2, at.y + half, half, false});
            continue;
        }
        const bool plate = !child->dress.look.empty() || child->touchArea();
        if (text && !text->text().empty() && !text->wraps && !plate) {
            const float wide = std::min(text->measure().x, size.x);
            const float left = at.x + float(text->align) * (size.x - wide) / 2 - wide / 2;
            out.push_back(
                {left, left + wide, at.y, std::min(size.y, ink * text->measure().y), natureOf(*child) == Role::Title});
        } else if (text || (child->touchArea() && (size.y <= flat || std::max(size.x, size.y) <= large))) {
            out.push_back(areaOf(*child));
        }
        collect(*child, but, out, inner);
    }
}

std::vector<Reading> readingOf(const Node& page, const Node* but) {
    std::vector<Reading> all;
    collect(page, but, all);
    return all;
}

std::vector<Reading> readingBelow(const Node& cover) {
    Process& process = cover.process();
    const Vec2 whole = process.canvasSize();
    std::vector<Reading> read;
    auto coversAll = [&](const Node& page) {
        return std::ranges::any_of(page.children(), [&](auto& child) {
            return child->active() && child->touchArea() && child->size.x >= whole.x && child->size.y >= whole.y;
        });
    };
    process.arrange(); // also updates the list of pages
    const std::vector<Node*> pages = process.pages();
    for (auto it = pages.rbegin(); it != pages.rend(); ++it) {
        const Node* page = *it;
        if (page == &cover || !page->live() || page->alpha == 0) continue;
        std::vector<Reading> here;
        collect(*page, nullptr, here, false); // the pages in it have a turn of their own
        if (const Node* light = page->find("celebration"); light && light->live()) { // what the player has just got
            if (const Node* card = page->find("bg")) here.push_back(areaOf(*card));
            for (auto& piece : here)
                piece.urgent = true;
        }
        if (const Node* news = page->find("banner"); news && news->dress.look == "plate") // a new level or more power
            for (auto& piece : here)
                piece.urgent = true;
        std::ranges::copy(here, std::back_inserter(read));
        if (coversAll(*page) || page->touchArea() || page->find("~back")) break;
    }
    return read;
}

float coveredBy(const std::vector<Reading>& all, Vec2 middle, Vec2 size) {
    constexpr float urgent = 4; // counts as much as this number of other texts
    float covered = 0;
    for (auto& piece : all) {
        const float wide = std::min(piece.right, middle.x + size.x / 2) - std::max(piece.left, middle.x - size.x / 2);
        const float high = std::min(piece.y + piece.half, middle.y + size.y / 2) -
                           std::max(piece.y - piece.half, middle.y - size.y / 2);
        if (wide > 0 && high > 0) covered += wide * high * (piece.urgent ? urgent : 1);
    }
    return covered;
}
