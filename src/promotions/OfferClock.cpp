#include "promotions/OfferClock.h"

void OfferClock::show(int64_t end, Property<int>* door) {
    door_ = door;
    model_ = door ? &door->owner() : nullptr;
    setActive(end > 0);
    end > 0 ? CountdownLabel::show(end, {this, &OfferClock::finish}) : stop();
}

void OfferClock::finish() {
    settle();
    over();
}

void OfferClock::settle() {
    const bool ended = isActive() && left() == 0;
    if (ended && model_ && *door_ != 0 && !(waits && waits())) door_->update(0);
}

void OfferClock::onUpdate() {
    constexpr Color calm{255, 236, 190}, hurry{255, 128, 108};
    const int64_t now = left();
    color = 0 < now && now <= red ? hurry : calm;
}
