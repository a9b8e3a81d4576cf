#include "engine/Base.h"

Living::Living() : life_(new Life) {}

LifeHolder::LifeHolder(const LifeHolder& o) : life_(o.life_) {
    if (life_) ++life_->holders;
}

void LifeHolder::release() {
    if (--life_->holders == 0) delete life_;
}
