#include "engine/tree/Base.h"
#include <stdexcept>

Vec2 Vec2::turned(float degrees) const {
    if (degrees == 0) return *this;
    float cos = std::cos(degrees / 57.29578f), sin = std::sin(degrees / 57.29578f);
    return {x * cos - y * sin, x * sin + y * cos};
}

Vec2 inMiddle(size_t i, size_t count, Vec2 cell, size_t each) {
    const size_t line = i / each, last = (count - 1) / each, across = line < last ? each : count - last * each;
    return {(float(i % each) - float(across - 1) / 2) * cell.x, (float(last) / 2 - float(line)) * cell.y};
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
