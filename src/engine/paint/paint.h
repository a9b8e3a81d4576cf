// Painting by distance functions, with smooth edges. Everything visible except text is painted this way, unless there
// is a picture file.
#pragma once
#include "engine/tree/Base.h"
#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct Paint { // straight alpha; all values from 0 to 1
    float r = 0, g = 0, b = 0, a = 1;
    Paint() = default;
    Paint(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    Paint(unsigned rgb, float a = 1)
        : r((rgb >> 16 & 255) / 255.f), g((rgb >> 8 & 255) / 255.f), b((rgb & 255) / 255.f), a(a) {}
    Paint with(float alpha) const { return {r, g, b, a * alpha}; }
};
inline Paint mix(Paint p, Paint q, float t) {
    return {p.r + (q.r - p.r) * t, p.g + (q.g - p.g) * t, p.b + (q.b - p.b) * t, p.a + (q.a - p.a) * t};
}
Paint hue(float degrees, float saturation, float value);
unsigned hashOf(std::string_view name);

class Picture {
public:
    static constexpr int64_t most = 32 << 20; // in pixels; a larger size must be a mistake, so it throws
    Picture(int w, int h, int whole = 0) : w(w), h(h), whole(whole ? whole : h), px(roomFor(w, h), Paint{0, 0, 0, 0}) {}
    int w, h, whole; // whole: height of the complete picture if this is only its upper part
    int middle = w;  // width of the part in the middle for which scenes are made; endless ones go on beside it
    std::vector<Paint> px;
    float unit = 1; // pixels for one unit of the canvas

    static size_t roomFor(int w, int h) {
        if (w < 0 || h < 0 || int64_t(w) * h > most)
            throw std::length_error("a picture of " + std::to_string(w) + " x " + std::to_string(h));
        return size_t(w) * size_t(h);
    }

    // color(x, y, d): d is the distance to the edge, negative inside. soft: width of the edge in pixels. If the shape
    // has bounds, only pixels inside these are tried.
    template <class D, class C> void fill(const D& distance, C color, float soft = 1) {
        int x0 = 0, y0 = 0, x1 = w, y1 = h;
        if constexpr (requires { distance.bounds; }) {
            auto [x, y, r, b] = distance.bounds;
            x0 = std::max(0, int(x - soft));
            y0 = std::max(0, int(y - soft));
            x1 = std::min(w, int(r + soft) + 2);
            y1 = std::min(h, int(b + soft) + 2);
        }
        for (int y = y0; y < y1; ++y) {
            for (int x = x0; x < x1; ++x) {
                float d = distance(float(x) + .5f, float(y) + .5f);
                if (d >= soft / 2) continue;
                if constexpr (std::is_same_v<C, Paint>)
                    over(px[size_t(y * w + x)], color, std::min(.5f - d / soft, 1.f));
                else
                    over(px[size_t(y * w + x)], color(float(x) + .5f, float(y) + .5f, d),
                        std::min(.5f - d / soft, 1.f));
            }
        }
    }

    template <class D> void cut(const D& distance) { // erases everything outside
        for (int y = 0; y < h; ++y)
            for (int x = 0; x < w; ++x)
                px[size_t(y * w + x)].a *= std::clamp(.5f - distance(float(x) + .5f, float(y) + .5f), 0.f, 1.f);
    }

    static void over(Paint& to, Paint c, float cover) {
        float a = c.a * cover, all = a + to.a * (1 - a);
        if (all <= 0) return;
        if (a >= 1) return void(to = c);
        float t = a / all;
        to = {to.r + (c.r - to.r) * t, to.g + (c.g - to.g) * t, to.b + (c.b - to.b) * t, all};
    }
};

struct Bounds {
    float x, y, right, below;
};
template <class F> struct Shape : F {
    Bounds bounds;
};
template <class F> Shape(F, Bounds) -> Shape<F>;

inline auto box(float x, float y, float w, float h, float r) { // upper left corner, size, radius
    return Shape{[=](float px, float py) {
                     float dx = std::abs(px - x - w / 2) - w / 2 + r, dy = std::abs(py - y - h / 2) - h / 2 + r;
                     return (dx > 0 && dy > 0 ? std::sqrt(dx * dx + dy * dy) : std::max(dx, dy)) - r;
                 },
        {x, y, x + w, y + h}};
}
inline auto disc(float x, float y, float rx, float ry) {
    return Shape{[=](float px, float py) {
                     float dx = (px - x) / rx, dy = (py - y) / ry;
                     return (std::sqrt(dx * dx + dy * dy) - 1) * std::min(rx, ry);
                 },
        {x - rx, y - ry, x + rx, y + ry}};
}

void paintLook(Picture& p, const std::string& look, float unit); // a box such as a button, card or frame
bool stretches(const std::string& look); // all columns in its middle are equal, so a narrow picture can be stretched
Color inkOf(const std::string& look);    // colour of text on it
