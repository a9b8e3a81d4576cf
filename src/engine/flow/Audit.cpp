#include "engine/flow/Audit.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/flow/FlowRoles.h"
#include "engine/flow/FlowTheme.h"
#include "engine/flow/Layouts.h"
#include "engine/widgets/Widgets.h"

namespace {

class Auditor {
public:
    explicit Auditor(const Node& page) : page_(page) {}
    void checkAll(const Node& around);
    std::vector<std::string> faults;

private:
    void tell(const Node& node, const std::string& what);
    void checkPlace(const Node& node);
    void checkText(const Node& node);
    void checkCaption(const Node& node);
    void checkTitle(const Node& node);
    void checkExit(const Node& node);
    void checkReach(const Node& node);
    void checkEdges(const Node& node, const Node& around);
    void checkOverlap(const Node& a, const Node& b);
    const Node& page_;
};

bool seen(const Node& node) {
    auto* l = node.get<Label>();
    return node.active() && !node.page && node.alpha > 0 && node.name[0] != '~' && node.size.x > 0 &&
           node.dress.look != "dot" && !(l && l->text().empty());
}

std::string units(float v) { return std::to_string(int(std::lround(v))); }

void Auditor::tell(const Node& node, const std::string& what) {
    std::string path = node.name;
    for (const Node* p = node.parent(); p && &node != &page_; p = p->parent()) {
        path = (p == &page_ && !p->kind.empty() ? p->kind : p->name) + "/" + path;
        if (p == &page_) break;
    }
    const std::string fault = path + " " + what; // the rows of a list have the same
    if (std::ranges::find(faults, fault) == faults.end()) faults.push_back(fault);
}

void Auditor::checkPlace(const Node& node) { // a layout file that places all by itself may have forgotten a new one
    auto* l = node.get<Label>();
    auto* s = node.name == "shadow" ? nullptr : node.get<Sprite>(); // not every figure has one
    const Dress& around = node.parent()->dress;
    const bool free = around.hint == "free" || around.board.x > 0, lies = node.placed() || node.size.x > 0;
    const std::string shows = l ? l->plainText() : s ? s->name() : "";
    if (node.active() && free && !lies && !shows.empty()) tell(node, "has no place in the layout: " + shows);
}

static bool losesNumber(const Label& l) { // a part of a date or an amount would be misleading
    constexpr size_t longest = 24;        // longer texts are letters and the like
    auto digits = [](const std::string& text) {
        return std::ranges::count_if(text, [](char c) { return c >= '0' && c <= '9'; });
    };
    const std::string whole = l.plainText();
    return l.abridged() && whole.size() <= longest && digits(withoutMarkup(l.cut)) < digits(whole);
}

void Auditor::checkText(const Node& node) {
    auto* l = node.get<Label>();
    if (!l || l->text().empty() || node.size.x <= 0) return;
    if (l->size && l->size < theme::font::usual) tell(node, "is too small to read: " + std::to_string(l->size));
    if (!l->letters.empty()) return;
    bool own = node.name[0] == '~' || node.process().texts(node.dress.key) == l->text(); // texts of players may be cut
    Vec2 need = l->measure(l->wraps ? node.size.x : 0);
    if ((!l->cut.empty() && own) || losesNumber(*l))
        tell(node, "has no room for its text: " + l->cut);
    else if (need.x > node.size.x + 2 || (node.size.y > 0 && need.y > node.size.y + 12))
        tell(node, "has " + units(node.size.x) + " x " + units(node.size.y) + " for a text of " + units(need.x) +
                       " x " + units(need.y));
}

void Auditor::checkCaption(const Node& node) { // The flow shows the widget's name if its text is missing.
    if (node.find("~box"))
        for (auto& c : node.children())
            if (auto* l = c->get<Label>(); l && l->text().empty())
                tell(*c, "is a box to tick without a text: " + c->dress.key);
    auto* text = node.touchArea() ? node.find("~txt") : nullptr;
    if (!text || text->size.x <= 0 || !node.process().layouts().caption(node).empty()) return;
    const std::string& says = text->get<Label>()->text();
    if (!says.empty() && node.name.starts_with(says))
        tell(node, "has no text" + (node.dress.key.empty() ? "" : ": " + node.dress.key));
}

void Auditor::checkTitle(const Node& node) { // an empty one leaves no trace, so nobody would miss it
    auto* l = node.get<Label>();
    if (l && node.active() && l->text().empty() && node.name.find("itle") == 1)
        tell(node, "has no text: " + node.dress.key);
}

static bool isStrip(const Node& list) { // true if a layout file made it just one line high
    auto fills = [&](auto& row) { return row->active() && std::abs(row->size.y - list.size.y) < 1; };
    return list.dress.fixed && std::ranges::any_of(list.children(), fills);
}

// A tap beside a window presses whatever is called a way out.
void Auditor::checkExit(const Node& node) {
    if (node.get<Button>() && natureOf(node) == Role::Close &&
        (node.dress.look == "primary" || node.dress.look == "good"))
        tell(node, "is called like a closing button, but looks as if it did something");
}

// Touch areas often show nothing, so nobody sees that one has slipped out of the window.
void Auditor::checkReach(const Node& node) {
    if (!node.touchArea() || !node.touchArea()->enabled) return;
    for (const Node* list = &node; list; list = list->parent())
        if (list->get<Scroll>()) return; // which brings it into view
    const Vec2 at = node.onCanvas(), half = node.process().canvasSize() * .5f;
    if (std::abs(at.x) > half.x || std::abs(at.y) > half.y) tell(node, "is out of a finger's reach");
}

void Auditor::checkEdges(const Node& node, const Node& around) {
    if (around.get<Scroll>() || around.size.x <= 0 || node.get<Animation>()) return;
    if (figured(around)) return;                                       // feelings are shown above the head
    Vec2 at = around.page ? node.rest() + around.rest() : node.rest(); // a page may have moved in
    float x = std::abs(at.x) + node.size.x / 2 - around.size.x / 2,
          y = std::abs(at.y) + node.size.y / 2 - around.size.y / 2;
    if (node.placed() && !around.page) return; // by hand, things may reach over an edge, but not of the canvas
    float slack = node.placed() ? std::min(node.size.x, node.size.y) / 2 : 8;
    if (std::max(x, y) > slack) tell(node, "leaves " + around.name + " by " + units(std::max(x, y)));
}

struct Extent {
    Vec2 at, half;
};

Extent boxOf(const Node& node) { // the visible part
    auto* l = node.get<Label>();
    if (!l || !node.dress.look.empty()) return {node.rest(), node.size * .5f};
    float wide = std::min(node.size.x, l->measure(l->wraps ? node.size.x : 0).x);
    return {node.rest() + Vec2{float(l->align) * (node.size.x - wide) / 2, 0}, {wide / 2, node.size.y / 2}};
}

bool adorns(const Node& node) { // frames and effects may cover others
    Role r = natureOf(node);
    return r == Role::Back || r == Role::Rim;
}

// The flow never lets nodes overlap. Things placed by hand may overlap, unless a text covers a text or a button covers
// much of another button.
void Auditor::checkOverlap(const Node& a, const Node& b) {
    Extent one = boxOf(a), other = boxOf(b);
    Vec2 d = one.at - other.at, half = one.half + other.half;
    float x = half.x - std::abs(d.x), y = half.y - std::abs(d.y);
    if (x <= 3 || y <= 3 || a.layer != b.layer || adorns(a) || adorns(b)) return;
    bool byHand = a.placed() || b.placed(), texts = a.get<Label>() && b.get<Label>(),
         buttons = a.get<Button>() && b.get<Button>();
    if (byHand && texts && y < 10) return;
    const bool strewn =
        !a.kind.empty() && a.kind == b.kind && !a.number && !b.number; // such as the coins that monsters leave behind
    if (byHand && buttons && strewn) return;
    Vec2 covered = a.depth > b.depth ? b.size : a.size; // a larger one may be behind others
    if (byHand && buttons && (x < covered.x / 2 || y < covered.y / 2)) return;
    if (byHand ? texts || buttons : a.depth == b.depth)
        tell(a, "lies on " + b.name + " by " + units(x) + " x " + units(y));
}

void Auditor::checkAll(const Node& around) {
    std::vector<const Node*> all;
    for (auto& c : around.children()) {
        if (c->active() && c->name[0] == '~') checkText(*c);
        if (around.page) checkTitle(*c);
        checkPlace(*c);
        if (seen(*c))
            all.push_back(c.get());
        else if (c->active() && !c->page && c->size.x <= 0)
            checkAll(*c); // it only groups others
    }
    for (size_t i = 0; i < all.size(); ++i) {
        const Node& node = *all[i];
        checkText(node);
        checkCaption(node);
        checkExit(node);
        checkReach(node);
        if (node.dress.on) continue;
        checkEdges(node, around);
        if (auto* l = node.get<List>(); l && !l->lying && node.size.y + 1 < std::min(l->length, 90.f) && !isStrip(node))
            tell(node, "is a list only " + units(node.size.y) + " high");
        for (size_t k = i + 1; k < all.size(); ++k) {
            const Node& other = *all[k];
            bool scrollTogether = node.dress.stays == other.dress.stays,
                 figures = node.get<Animation>() || other.get<Animation>();
            if (!other.dress.on && scrollTogether && !figures) checkOverlap(node, other);
        }
        checkAll(node);
    }
}

} // namespace

std::vector<std::string> audit(Node& page) {
    page.process().arrange();
    Auditor a(page);
    a.checkAll(page);
    for (auto& key : missingTexts(page))
        a.faults.push_back("there is no text " + key);
    return a.faults;
}

// --- missing texts ---

static std::string keyIn(std::string_view text) {
    static constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_.";
    while (!text.empty()) {
        text.remove_prefix(std::min(text.find_first_of(letters), text.size()));
        std::string_view word = text.substr(0, text.find_first_not_of(letters));
        size_t dot = word.find('.');
        if (dot < word.size() - 1 && std::isupper(word[0]) && std::isalpha(word[dot + 1])) return std::string(word);
        text.remove_prefix(word.size());
    }
    return "";
}

std::set<std::string> missingTexts(const Node& around) {
    std::set<std::string> keys;
    if (!around.live()) return keys;
    if (auto* label = around.get<Label>()) keys.insert(keyIn(label->plainText()));
    for (auto& c : around.children())
        keys.merge(missingTexts(*c));
    keys.erase("");
    return keys;
}
