#include "engine/tree/Base.h"
#include <stdexcept>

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

void notThere(std::string_view call) { // "T *there(T *) [T = MallPanel]"
    const std::string_view kind = call.substr(call.rfind("T = ") + 4);
    throw std::logic_error("there is no " + std::string(kind.substr(0, kind.find_first_of("];"))));
}
