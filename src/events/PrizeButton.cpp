#include "events/PrizeButton.h"

void PrizeButton::show(ClaimButton::State state, const std::string& what) {
    say(tr("ClaimButton." + std::to_string(state)), what, state == ClaimButton::Open);
}

void PrizeButton::say(const std::string& word, const std::string& what, bool open) {
    const bool alone = what.empty();
    node().dress.look = open ? "primary" : "off";
    node().dress.fixed = true;
    node().touch();
    wordTxt->set(word);
    wordTxt->letters = open ? "gold" : "silver";
    wordTxt->node().moveTo({0, alone ? 0.f : 12.f});
    countTxt->set(what);
    countTxt->color = open ? Color{106, 58, 10} : Color{222, 226, 240};
    button->enable(open);
}
