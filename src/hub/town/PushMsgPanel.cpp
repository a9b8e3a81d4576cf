#include "hub/town/PushMsgPanel.h"
#include "core/models/BaseData.h"
#include "core/popups/Reading.h"
#include "engine/flow/FlowRoles.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"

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
        if (!tellsOf(next.menu)) continue;
        menu_ = next.menu;
        run(next.msg);
    }
    setActive(isPlaying);
}

// A battlefield inside a panel is a place of its own.
bool PushMsgPanel::tellsOf(const std::string& menu) const {
    const Node* now = main ? main->nowPanel() : nullptr;
    if (menu.empty() || !now) return true;
    const Node* field = now->find("battlePanel");
    return (field && field->active() ? field->kind : now->name) == menu;
}

static const Node* closerOf(const Node& page) { // the button may be on a page of its own inside the window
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
    const bool elsewhere = !tellsOf(menu_); // the player has left its panel
    bool taken = main && (main->inBattle() || main->revealing() || main->town->indexPanel->questTip->live());
    if (main && main->town->indexPanel->lanterns->open()) taken = true;
    auto& pages = process().pages();
    for (auto page = std::ranges::find(pages, &node()); page != pages.begin() && !closer;) {
        const Node& below = **--page;
        if (const Node* light = below.find("celebration"); light && light->live()) taken = true;
        const Node* owner = windowOf(below);
        if (!owner) continue; // a bar
        window = owner;
        if (owner == &main->town->indexPanel->node()) break; // the town has a place of its own for messages
        closer = closerOf(below);
        if (owner != &below) continue; // a page inside the window
        if (&below == now) break;
        if (!closer) taken = true; // a celebration
    }
    if (!closer) beside_ = nullptr;
    strip->size.y = closer ? 36 : 24;
    closer ? lieInHeader(*window, *closer) : lieInSky();
    const Node& text = msgLabel->node();
    constexpr float word = 80; // the strip comes and goes with the first and the last word
    const float inside = (strip->size.x + text.size.x) / 2 - std::abs(text.rest().x);
    node().alpha = elsewhere ? 0 : std::clamp(inside / word, 0.f, 1.f);
    strip->setActive(!taken); // hidden, the message stops where it is
}

void PushMsgPanel::lieInSky() { // below the upper bar, where only the strings of the lanterns are
    constexpr float besidePortrait = -216, edge = 320, belowTop = 85;
    strip->size.x = edge - besidePortrait;
    strip->moveTo({(besidePortrait + edge) / 2, process().canvasSize().y / 2 - belowTop});
}

// The widest free space at this height between two edges.
static std::pair<float, float> roomAt(float y, float half, std::pair<float, float> edges,
    std::vector<Reading>& sorted) {
    constexpr float gap = 8, touches = 1; // it may touch other things slightly
    std::pair<float, float> best{edges.first, edges.first};
    float start = edges.first;
    auto offer = [&](float end) {
        if (end - start > best.second - best.first) best = {start, end};
    };
    for (auto& piece : sorted) {
        if (std::abs(piece.y - y) >= piece.half + half - touches || piece.right < edges.first) continue;
        offer(std::min(edges.second, piece.left - gap));
        start = std::max(start, piece.right + gap);
    }
    offer(edges.second);
    return best;
}

static bool overVeil(const Node& window) { // true if the window has a shade
    auto veil = [](const Node& n) { return n.dress.look == "shade"; };
    return veil(window) || std::ranges::any_of(window.children(), [&](auto& child) { return veil(*child); });
}

static void addFaces(const Node& page, std::vector<Reading>& out) {
    for (auto& child : page.children()) {
        if (!child->active()) continue;
        if (auto* who = child->get<BaseAvatar>()) {
            const Vec2 top = who->overHead();
            const float half = child->size.x * .22f;
            out.push_back({top.x - half, top.x + half, top.y - half, half, false});
        } else {
            addFaces(*child, out);
        }
    }
}

void PushMsgPanel::lieInHeader(const Node& window, const Node& closer) {
    constexpr double filling = 1; // seconds until the window has its contents; afterwards the place stays the same
    const double now = process().scaled();
    if (std::exchange(beside_, &closer) != &closer) since_ = now;
    if (now - since_ > filling) return;
    constexpr float gap = 8, readable = 300, step = 6, deepest = 330;
    const Vec2 at = closer.onCanvas();
    const float side = closer.size.x / 2, half = strip->size.y / 2, edge = side - at.x;
    const Node* page = closer.parent();
    while (!page->page)
        page = page->parent();
    auto pieces = readingOf(*page, &closer);
    if (std::ranges::none_of(pieces, &Reading::title))
        pieces = readingOf(window, &closer); // the title is on another page
    constexpr float above = 56;
    const float sky = process().canvasSize().y / 2 - window.dress.bars.x - half;
    for (auto& piece : pieces)
        if (piece.title && overVeil(*closer.parent()) && std::abs(piece.y - at.y) < side && piece.y + above <= sky)
            return lieAbove(piece.y + above);
    std::ranges::sort(pieces, {}, &Reading::left);
    const std::pair edges{edge, at.x - side - gap};
    auto room = roomAt(at.y, half, edges, pieces);
    auto faces = pieces;
    addFaces(window, faces);
    std::ranges::sort(faces, {}, &Reading::left);
    const auto beside = roomAt(at.y, half, edges, faces);
    auto wide = [](auto& room) { return room.second - room.first; };
    float y = at.y;
    constexpr float besideFaces = 180; // next to faces, this width is enough
    if (wide(room) >= readable && wide(beside) >= besideFaces) {
        room = beside;
    } else {
        auto widest = std::pair(room, y); // if no place is wide enough
        while (wide(room) < readable && y > at.y - deepest) {
            y -= step;
            room = roomAt(y, half, edges, pieces);
            if (wide(room) > wide(widest.first)) widest = {room, y};
        }
        std::tie(room, y) = widest;
    }
    strip->size.x = room.second - room.first;
    strip->moveTo({(room.first + room.second) / 2, y});
}

void PushMsgPanel::lieAbove(float y) { // a title on a ribbon
    constexpr float besideKeeper = -180, edge = 312;
    strip->size.x = edge - besideKeeper;
    strip->moveTo({(besideKeeper + edge) / 2, y});
}

void PushMsgPanel::run(const std::string& text) {
    constexpr float side = 330, wait = 2; // start and end, just outside the strip
    isPlaying = true;
    beside_ = nullptr;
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
