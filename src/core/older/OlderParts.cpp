#include "core/older/OlderParts.h"

void CloseLabel::onUpdate() {
    if (!label) return;
    Vec2 at = label->node().pos();
    float wide = label->measure().x * (isCenter ? .5f : 1) * (font ? -1.f : 1.f);
    node().moveTo({at.x + wide + disX, at.y + disY});
}

void EventBtn::initState() {
    state = 0;
    showIf(false, growStone, questEffect, arrow, lightStone, cdTxt);
}

void EventBtn::showState(float percent, const std::string& cd) {
    initState();
    state = std::abs(percent) < .01f ? 1 : percent >= 1 ? 2 : 3;
    growStone->setActive(state == 2);
    questEffect->setActive(state == 2);
    lightStone->setActive(state == 3);
    lightStone->fill(percent);
    cdTxt->set(cd);
    cdTxt->setActive(!cd.empty() && state != 2);
}

bool UIWrapHeroList::horizontal() const {
    auto* scroll = node().around<Scroll>();
    return !scroll || scroll->lying;
}

void UIWrapHeroList::SortBasedOnScrollMovement() {
    int i = 0;
    for (auto& c : node().children()) {
        Vec2 to = c->rest();
        along(to) = float(i) * itemSize;
        c->moveTo(to);
        onInitializeItem(*c, i);
        i += horizontal() ? 1 : -1;
    }
}

void UIWrapHeroList::WrapContent() {
    float whole = float(node().children().size()) * itemSize;
    Vec2 middle = node().rest() * -1;
    for (auto& c : node().children()) {
        Vec2 to = c->rest();
        float away = along(to) - along(middle);
        if (whole <= 0 || std::abs(away) <= whole / 2) continue;
        along(to) -= whole * std::round(away / whole);
        int index = int(std::lround(along(to) / itemSize));
        if (minIndex != maxIndex && (index < minIndex || index > maxIndex)) continue;
        c->moveTo(to);
        onInitializeItem(*c, index);
    }
}
