// Writes the names of all visible widgets on the screen, for building screens: tests, texts and layouts use them. Where
// a name alone makes a button do something, this stands behind it: "backBtn = closes".
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Pictures.h"
#include "engine/flow/FlowRoles.h"
#include "engine/widgets/Touches.h"
#include <set>

namespace {

struct Area {
    Vec2 from, to; // lower left and upper right corner on the canvas
    bool holds(Vec2 p) const { return p.x >= from.x && p.x <= to.x && p.y >= from.y && p.y <= to.y; }
    bool meets(const Area& o) const { return from.x < o.to.x && o.from.x < to.x && from.y < o.to.y && o.from.y < to.y; }
    Area within(const Area& o) const {
        return {{std::max(from.x, o.from.x), std::max(from.y, o.from.y)},
            {std::min(to.x, o.to.x), std::min(to.y, o.to.y)}};
    }
    Vec2 middle() const { return (from + to) * .5f; }
};

struct Tag {
    std::string text;
    bool ofClass; // name of the panel or row itself, not of a widget in it
    Area area;
};

// Collects the names, from the lowest page to the highest. A name that repeats, as in rows, is written once.
class Tags {
public:
    void add(const Node& page, const Area& canvas) {
        covered_.clear();
        told_.clear();
        size_t below = all.size();
        walk(page, {}, canvas);
        auto end = all.begin() + ptrdiff_t(below);
        auto hidden = [&](const Tag& tag) {
            return std::ranges::any_of(covered_, [&](auto& area) { return area.holds(tag.area.middle()); });
        };
        all.erase(std::remove_if(all.begin(), end, hidden), end);
    }
    std::vector<Tag> all;

private:
    struct Owner { // the class that has the node as a field, and its path there
        std::string kind, path;
    };
    static Area areaOf(const Node& n) {
        Vec2 half = n.size * .5f, a = n.onCanvas(half * -1), b = n.onCanvas(half);
        return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
    }
    static bool isWidget(const Node& n) {
        if (auto* label = dynamic_cast<const Label*>(n.visual())) return n.touchArea() || !label->text().empty();
        if (auto* sprite = dynamic_cast<const Sprite*>(n.visual())) return n.touchArea() || !sprite->name().empty();
        return n.visual() || n.touchArea() || !n.dress.look.empty();
    }
    void walk(const Node& n, const Owner& owner, const Area& around) {
        if (!n.live() || n.alpha <= 0 || n.name.starts_with('~')) return;
        Area area = areaOf(n);
        if (Touches::covers(n)) covered_.push_back(area);
        auto ownerOf = [&](const Node& child) -> Owner {
            if (!n.kind.empty()) return {n.kind, child.name};
            return {owner.kind, owner.path.empty() ? child.name : owner.path + "/" + child.name};
        };
        size_t first = all.size();
        Area inside = n.clip ? area.within(around) : around;
        for (auto& c : n.children())
            if (!c->page) walk(*c, ownerOf(*c), inside);
        bool ofClass = !n.kind.empty(), seen = isWidget(n) || (ofClass && all.size() > first);
        if (!seen || !around.holds(area.middle())) return;
        std::string text = owner.path.empty() ? n.name : owner.path;
        if (ofClass && !n.name.starts_with(n.kind)) text += ": " + n.kind;
        if (const auto does = meaning(n); !does.empty()) text += " = " + std::string(does);
        if (told_.insert(owner.kind + " " + text).second)
            all.insert(all.begin() + ptrdiff_t(first), {text, ofClass, area});
    }
    std::vector<Area> covered_; // areas taken by higher parts of the same page
    std::set<std::string> told_;
};

} // namespace

void Canvas::writeNames() {
    constexpr int size = 13;
    constexpr float high = 17, edge = 3;
    Vec2 half = process_.canvasSize() * .5f;
    Area canvas{half * -1, half};
    Tags tags;
    tags.add(process_.root(), canvas);
    for (Node* p : process_.pages())
        tags.add(*p, canvas);

    clip_ = screen_->all();
    std::vector<Area> taken;
    for (auto& tag : tags.all) {
        auto& block = process_.fonts().lay(plain(tag.text), size, Face::Regular, 0);
        float wide = block.size.x + 2 * edge;
        Vec2 corner{std::clamp(tag.area.from.x, -half.x, half.x - wide), std::min(tag.area.to.y, half.y)};
        auto plate = [&](int line) {
            float top = corner.y - float(line) * high;
            return Area{{corner.x, top - high}, {corner.x + wide, top}};
        };
        auto free = [&](int line) {
            return std::ranges::none_of(taken, [&](auto& other) { return other.meets(plate(line)); });
        };
        int line = 0; // the nearest free line
        for (int away : {0, 1, -1, 2, -2, 3, -3, 4, -4, 5, -5})
            if (free(line = away)) break;
        taken.push_back(plate(line));
        place_ = {};
        place_.at = taken.back().middle();
        Vec2 pixelsOf = Vec2{wide, high - 1} * unit_;
        area(pixelsOf * -.5f, pixelsOf, tag.ofClass ? Color{120, 60, 0, 225} : Color{10, 14, 40, 215});
        text(block, size, {block.size.x, high}, -1, {255, 255, 255});
    }
}
