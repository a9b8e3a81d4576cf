#include "engine/tree/Base.h"

Vec2 Vec2::turned(float degrees) const {
    if (degrees == 0) return *this;
    float cos = std::cos(degrees / 57.29578f), sin = std::sin(degrees / 57.29578f);
    return {x * cos - y * sin, x * sin + y * cos};
}

Living::Living() : life_(new Life) {}

LifeHolder::LifeHolder(const LifeHolder& o) : life_(o.life_) {
    if (life_) ++life_->holders;
}

void LifeHolder::release() {
    if (--life_->holders == 0) delete life_;
}
