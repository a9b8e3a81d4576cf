#include "adventure/older/AdventrueGroup.h"

static constexpr const char* choices[] = {"nomal", "emeng"};

void AdventrueGroup::onCreate() {
    selected->set(choices[0]);
    selectBtn->onClick = {this, [this] { open(true); }};
    black->onClick = {this, [this] { open(false); }};
    for (size_t i = 0; i < selectListBtn.size(); ++i) {
        selectListBtn[i].group = true;
        selectListBtn[i].onChange = {this, [this, i](bool) { choose(i); }};
    }
}

void AdventrueGroup::open(bool on) {
    grid->setActive(on);
    black->setActive(on);
    if (on && selected->name() == choices[0]) selectListBtn[0].set(true);
}

void AdventrueGroup::choose(size_t which) {
    selected->set(choices[which]);
    open(false);
}
