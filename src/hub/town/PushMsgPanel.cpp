#include "hub/town/PushMsgPanel.h"
#include "core/models/BaseData.h"
#include "engine/flow/FlowRoles.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

void PushMsgPanel::showMsg(Json json) { showMsg(BaseData::json2info<PushMsg>(json)); }

void PushMsgPanel::showMsg(PushMsg msgInfo) {
    showList.push_back(std::move(msgInfo));
    if (showList.size() > 10) showList.pop_front();
    moveText();
}

void PushMsgPanel::moveText() {
    while (!isPlaying && !showList.empty()) {
        PushMsg next = std::move(showList.front());
        showList.pop_front();
        Node* now = main ? main->nowPanel() : nullptr;
        if (next.menu.empty() || !now || now->name == next.menu) run(next.msg);
    }
    setActive(isPlaying);
}

static const Node* closerOf(const Node& page) { // it may stand on a page of its own within the window
    for (auto& child : page.children()) {
        if (!child->active()) continue;
        if (child->touchArea() && natureOf(*child) == Role::Close) return child.get();
        if (const Node* closer = child->page ? closerOf(*child) : nullptr) return closer;
    }
    return nullptr;
}

const Node* PushMsgPanel::windowOf(const Node& page) const {
    const Node* n = &page;
    while (n && main && n->parent() != &*main->panels)
        n = n->parent();
    return main ? n : nullptr;
}

void PushMsgPanel::findPlace() {
    const Node* now = main ? main->nowPanel() : nullptr;
    const Node *window = nullptr, *closer = nullptr;
    bool taken = main && (main->inBattle() || main->revealing() || main->town->indexPanel->questTip->live());
    auto& pages = process().pages();
    for (auto page = std::ranges::find(pages, &node()); page != pages.begin() && !closer;) {
        const Node& below = **--page;
        if (const Node* light = below.find("celebration"); light && light->live()) taken = true;
        const Node* owner = windowOf(below);
        if (!owner) continue; // bars
        window = owner;
        closer = closerOf(below);
        if (owner != &below) continue; // a page within the window
        if (&below == now) break;
        if (!closer) taken = true; // something to celebrate
    }
    if (closer)
        lieInHeader(*window, *closer);
    else
        lieInLane();
    const Node& text = msgLabel->node();
    const bool empty = std::abs(text.rest().x) >= (strip->size.x + text.size.x) / 2;
    node().alpha = taken || empty ? 0 : 1;
}

void PushMsgPanel::lieInLane() {
    constexpr float underButtons = 210, start = -316, besideEvents = 234;
    strip->size.x = besideEvents - start;
    strip->moveTo({(start + besideEvents) / 2, process().canvasSize().y / 2 - underButtons});
}

namespace {
struct Piece { // of the header of a window: its title, a tab or a button
    float left, right, y;
    bool title;
};
} // namespace

static void collectHeader(const Node& page, const Node& closer, std::vector<Piece>& out) {
    constexpr int large = 30;
    for (auto& child : page.children()) {
        if (!child->active() || &*child == &closer) continue;
        auto* text = child->get<Label>();
        const bool title = natureOf(*child) == Role::Title || (text && text->size >= large);
        if (title || child->touchArea()) {
            const Vec2 at = child->onCanvas();
            const float left = at.x - child->size.x / 2;
            const bool fromLeft = title && text && text->align < 0;
            out.push_back({left, fromLeft ? left + text->measure().x : at.x + child->size.x / 2, at.y, title});
        }
        if (child->page) collectHeader(*child, closer, out);
    }
}

void PushMsgPanel::lieInHeader(const Node& window, const Node& closer) {
    constexpr float gap = 8, readable = 300;
    const Vec2 at = closer.onCanvas();
    const float half = closer.size.x / 2, edge = half - at.x, whole = at.x - half - gap - edge;
    std::vector<Piece> header;
    collectHeader(*closer.parent(), closer, header);
    collectHeader(window, closer, header); // the title may stand on another page of it
    float start = edge, end = edge + whole, y = at.y;
    auto inTheWay = [&](const Piece& p) { return p.right - p.left <= whole && std::abs(p.y - y) < half; };
    for (auto& piece : header) {
        if (!inTheWay(piece)) continue;
        if (piece.title && closer.parent()->dress.look == "shade") return lieAboveRibbon(piece.y);
        if (piece.title || piece.left + piece.right < 0)
            start = std::max(start, piece.right + gap);
        else
            end = std::min(end, piece.left - gap);
    }
    if (end - start < readable) {
        start = edge;
        end = edge + whole;
        do
            y -= closer.size.y;
        while (std::ranges::any_of(header, inTheWay) && y > 0);
    }
    strip->size.x = end - start;
    strip->moveTo({(start + end) / 2, y});
}

void PushMsgPanel::lieAboveRibbon(float ribbon) {
    constexpr float besideKeeper = -180, edge = 312, above = 56;
    strip->size.x = edge - besideKeeper;
    strip->moveTo({(besideKeeper + edge) / 2, ribbon + above});
}

void PushMsgPanel::run(const std::string& text) {
    constexpr float side = 330, wait = 2; // just outside
    isPlaying = true;
    msgLabel->set(text);
    Node& n = msgLabel->node();
    float wide = msgLabel->measure().x, y = n.rest().y;
    n.size.x = wide + 1;
    setActive(true);
    findPlace();
    process().tween(*strip, Motion::Alpha, 0, 1, .3f, wait - .4f);
    process()
        .tween(n, Motion::Place, Vec2{side + wide / 2, y}, Vec2{-side - wide / 2, y}, float(int(wide) / 60 + 5), wait)
        .with(Ease::Linear)
        .only({this, [this] {
                   isPlaying = false;
                   moveText();
               }});
}
