#include "engine/flow/Audit.h"
#include "engine/Process.h"
#include "engine/flow/FlowRoles.h"
#include "engine/flow/Layouts.h"
#include "engine/widgets/Widgets.h"

namespace {

class Auditor {
public:
    explicit Auditor(const Node& page) : page_(page) {}
    void look(const Node& around);
    std::vector<std::string> faults;

private:
    void tell(const Node& n, const std::string& what);
    void text(const Node& n);
    void caption(const Node& n);
    void leaves(const Node& n, const Node& around);
    void pair(const Node& a, const Node& b);
    const Node& page_;
};

bool seen(const Node& n) {
    auto* l = n.get<Label>();
    return n.active() && !n.page && n.alpha > 0 && n.name[0] != '~' && n.size.x > 0 && n.dress.look != "dot" &&
           !(l && l->text().empty());
}

std::string units(float v) { return std::to_string(int(std::lround(v))); }

void Auditor::tell(const Node& n, const std::string& what) {
    std::string path = n.name;
    for (const Node* p = n.parent(); p && &n != &page_; p = p->parent()) {
        path = (p == &page_ && !p->kind.empty() ? p->kind : p->name) + "/" + path;
        if (p == &page_) break;
    }
    faults.push_back(path + " " + what);
}

void Auditor::text(const Node& n) {
    auto* l = n.get<Label>();
    if (!l || l->text().empty() || n.size.x <= 0 || !l->letters.empty()) return;
    bool own = n.name[0] == '~' || n.process().texts(n.dress.key) == l->text(); // names of players may be cut
    Vec2 need = l->measure(l->wraps ? n.size.x : 0);
    if (!l->cut.empty() && own)
        tell(n, "has no room for its text: " + l->cut);
    else if (need.x > n.size.x + 2 || (n.size.y > 0 && need.y > n.size.y + 12))
        tell(n, "has " + units(n.size.x) + " x " + units(n.size.y) + " for a text of " + units(need.x) + " x " +
                    units(need.y));
}

void Auditor::caption(const Node& n) { // the flow shows the name of what has no text
    if (n.find("~box"))
        for (auto& c : n.children())
            if (auto* l = c->get<Label>(); l && l->text().empty())
                tell(*c, "is a box to tick without a text: " + c->dress.key);
    auto* text = n.touchArea() ? n.find("~txt") : nullptr;
    if (!text || text->size.x <= 0 || !n.process().layouts().caption(n).empty()) return;
    const std::string& says = text->get<Label>()->text();
    if (!says.empty() && n.name.starts_with(says))
        tell(n, "has no text" + (n.dress.key.empty() ? "" : ": " + n.dress.key));
}

void Auditor::leaves(const Node& n, const Node& around) {
    if (around.get<Scroll>() || around.size.x <= 0 || n.get<Animation>()) return;
    Vec2 at = around.page ? n.rest() + around.rest() : n.rest(); // a page may have slid in
    float x = std::abs(at.x) + n.size.x / 2 - around.size.x / 2, y = std::abs(at.y) + n.size.y / 2 - around.size.y / 2;
    if (n.placed() && !around.page) return; // by hand something may hang over an edge, but not of the canvas
    float slack = n.placed() ? std::min(n.size.x, n.size.y) / 2 : 8;
    if (std::max(x, y) > slack) tell(n, "leaves " + around.name + " by " + units(std::max(x, y)));
}

struct Box {
    Vec2 at, half;
};

Box boxOf(const Node& n) { // what is seen of it
    auto* l = n.get<Label>();
    if (!l || !n.dress.look.empty()) return {n.rest(), n.size * .5f};
    float wide = std::min(n.size.x, l->measure(l->wraps ? n.size.x : 0).x);
    return {n.rest() + Vec2{float(l->align) * (n.size.x - wide) / 2, 0}, {wide / 2, n.size.y / 2}};
}

bool adorns(const Node& n) { // frames and effects lie on others
    Role r = natureOf(n);
    return r == Role::Back || r == Role::Effect;
}

// The flow keeps things apart. What was placed by hand may overlap, but no text lies on another and no button is
// covered.
void Auditor::pair(const Node& a, const Node& b) {
    Box one = boxOf(a), other = boxOf(b);
    Vec2 d = one.at - other.at, half = one.half + other.half;
    float x = half.x - std::abs(d.x), y = half.y - std::abs(d.y);
    if (x <= 3 || y <= 3 || a.layer != b.layer || adorns(a) || adorns(b)) return;
    bool byHand = a.placed() || b.placed(), texts = a.get<Label>() && b.get<Label>(),
         buttons = a.get<Button>() && b.get<Button>();
    if (byHand && texts && y < 10) return;
    Vec2 covered = a.depth > b.depth ? b.size : a.size; // a large one may lie behind others
    if (byHand && buttons && (x < covered.x / 2 || y < covered.y / 2)) return;
    if (byHand ? texts || buttons : a.depth == b.depth)
        tell(a, "lies on " + b.name + " by " + units(x) + " x " + units(y));
}

void Auditor::look(const Node& around) {
    std::vector<const Node*> all;
    for (auto& c : around.children()) {
        if (c->active() && c->name[0] == '~') text(*c);
        if (seen(*c))
            all.push_back(c.get());
        else if (c->active() && !c->page && c->size.x <= 0)
            look(*c); // only holds others
    }
    for (size_t i = 0; i < all.size(); ++i) {
        const Node& n = *all[i];
        text(n);
        caption(n);
        if (n.dress.on) continue;
        leaves(n, around);
        if (auto* l = n.get<List>(); l && !l->lying && n.size.y + 1 < std::min(l->length, 90.f))
            tell(n, "is a list only " + units(n.size.y) + " high");
        for (size_t k = i + 1; k < all.size(); ++k)
            if (!all[k]->dress.on && n.dress.stays == all[k]->dress.stays && !n.get<Animation>() &&
                !all[k]->get<Animation>())
                pair(n, *all[k]);
        look(n);
    }
}

} // namespace

std::vector<std::string> audit(Node& page) {
    page.process().arrange();
    Auditor a(page);
    a.look(page);
    return a.faults;
}
