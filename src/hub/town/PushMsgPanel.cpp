#include "hub/town/PushMsgPanel.h"
#include "core/models/BaseData.h"
#include "hub/IndexMain.h"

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

void PushMsgPanel::run(const std::string& text) {
    constexpr float side = 330, wait = 2; // just outside
    isPlaying = true;
    msgLabel->set(text);
    Node& n = msgLabel->node();
    float wide = msgLabel->measure().x, y = n.rest().y;
    n.size.x = wide + 1;
    setActive(true);
    process().tween(*strip, Motion::Alpha, 0, 1, .3f, wait - .4f);
    process()
        .tween(n, Motion::Place, Vec2{side + wide / 2, y}, Vec2{-side - wide / 2, y}, float(int(wide) / 60 + 5), wait)
        .with(Ease::Linear)
        .only({this, [this] {
                   isPlaying = false;
                   moveText();
               }});
}
