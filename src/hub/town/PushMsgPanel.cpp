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

void PushMsgPanel::findPlace() {
    const Node* now = main ? main->nowPanel() : nullptr;
    const Node* closer = nullptr;
    bool taken = main && (main->inBattle() || main->revealing() || main->town->indexPanel->questTip->live());
    auto& pages = process().pages();
    for (auto page = std::ranges::find(pages, &node()); page != pages.begin() && !closer;) {
        const Node& below = **--page;
        const bool window = main && below.parent() == &*main->panels;
        if (const Node* light = below.find("celebration"); light && light->live()) taken = true;
        if (!window) continue; // bars, bubbles within the town, and what belongs to a window
        closer = closerOf(below);
        if (&below == now) break;
        if (!closer) taken = true; // something to celebrate
    }
    if (closer)
        lieOnTitle(*closer);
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

void PushMsgPanel::lieOnTitle(const Node& closer) {
    constexpr float gap = 8, readable = 300;
    const Vec2 at = closer.onCanvas();
    const float half = closer.size.x / 2, edge = half - at.x;
    float start = edge, end = at.x - half - gap;
    for (auto& other : closer.parent()->children()) { // tabs, or more buttons
        const Vec2 place = other->onCanvas();
        if (&*other == &closer || !other->active() || !other->touchArea() || other->size.x > end - edge ||
            std::abs(place.y - at.y) >= half)
            continue;
        const float side = other->size.x / 2 + gap;
        if (place.x < 0)
            start = std::max(start, place.x + side);
        else
            end = std::min(end, place.x - side);
    }
    const bool full = end - start < readable;
    if (full) {
        start = edge;
        end = at.x - half - gap;
    }
    strip->size.x = end - start;
    strip->moveTo({(start + end) / 2, full ? at.y - closer.size.y : at.y});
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
