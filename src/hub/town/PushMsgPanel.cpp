#include "hub/town/PushMsgPanel.h"
#include "core/models/BaseData.h"
#include "core/popups/FreePlace.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"

void PushMsgPanel::onCreate() {
    strip->clip = true;
    node().depth = 15; // above the windows
    constexpr float often = .4f;
    invoke(often, &PushMsgPanel::giveWay, often);
}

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

void PushMsgPanel::onUpdate() {
    const Node& text = msgLabel->node();
    constexpr float word = 80; // the strip comes and goes with the first and the last word
    const float inside = (strip->size.x + text.size.x) / 2 - std::abs(text.rest().x);
    node().alpha = tellsOf(menu_) ? std::clamp(inside / word, 0.f, 1.f) : 0;
    strip->setActive(!main || !main->popUpsWait()); // hidden, the message stops where it is
}

void PushMsgPanel::findPlace(std::optional<Vec2> now) {
    constexpr float deepest = 360;
    const Vec2 upperEdge = strip->pos(), reach{(Process::canvas.x - strip->size.x) / 2, deepest};
    strip->shift = freePlace(node(), strip->size, upperEdge, reach, now) - upperEdge;
}

void PushMsgPanel::run(const std::string& text) {
    constexpr float side = 330, wait = 2; // start and end, outside the strip
    isPlaying = true;
    msgLabel->set(text);
    Node& n = msgLabel->node();
    const float wide = msgLabel->measure().x, y = n.rest().y;
    n.size.x = wide + 1;
    setActive(true);
    findPlace();
    process()
        .tween(n, Motion::Place, Vec2{side + wide / 2, y}, Vec2{-side - wide / 2, y}, float(int(wide) / 60 + 5), wait)
        .with(Ease::Linear)
        .only({this, [this] {
                   isPlaying = false;
                   moveText();
               }});
}
