#include "engine/paint/paint.h"

unsigned hashOf(std::string_view name) {
    unsigned h = 2166136261u;
    for (char c : name)
        h = (h ^ uint8_t(c)) * 16777619u;
    return h ^ h >> 15;
}

Paint hue(float degrees, float s, float v) {
    auto part = [&](float n) {
        float k = std::fmod(n + degrees / 60 + 6, 6.f);
        return v - v * s * std::clamp(std::min(k, 4 - k), 0.f, 1.f);
    };
    return {part(5), part(3), part(1)};
}
