#include "heroes/HeroUpItem.h"

void HeroUpItem::onCreate() {
    con->shows = &Avatar->node();
    con->copies = false;
    con->lifts = 1.2f;
    con->onClick = {this, [this] { onClick(*this); }};
    con->onOver = {this, &HeroUpItem::over};
    con->onDrop = {this, [this](Node& place) {
                       if (&place != &node()) onTake(*this, place);
                   }};
}

void HeroUpItem::show(const HeroPtr& hero) {
    HeroPlace::show(hero);
    con->enabled = bool(hero);
}

void HeroUpItem::lock(int pos) {
    HeroPlace::lock(pos);
    con->enabled = false;
}

void HeroUpItem::over(Node* place) {
    if (lit_) lit_->setActive(false);
    lit_ = nullptr;
    auto* item = place && place != &node() ? place->get<HeroUpItem>() : nullptr;
    if (!item || item->isLock) return;
    lit_ = item->target.get();
    lit_->setActive(true);
}
