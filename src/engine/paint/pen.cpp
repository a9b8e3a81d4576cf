#include "pen.h"

static constexpr float pi = 3.1415927f;

static Vec2 turned(Vec2 p, float degrees) {
    float c = std::cos(degrees * pi / 180), s = std::sin(degrees * pi / 180);
    return {p.x * c - p.y * s, p.x * s + p.y * c};
}

static Path through(const Vec2* p, int n, bool closed) { // a Catmull-Rom spline
    Path out;
    auto at = [&](int i) { return closed ? p[(i + n) % n] : p[std::clamp(i, 0, n - 1)]; };
    for (int i = 0; i < (closed ? n : n - 1); ++i) {
        Vec2 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
        if (b == c) continue; // a corner
        float far = std::hypot(c.x - b.x, c.y - b.y);
        int steps = far < 3 ? 2 : far < 9 ? 4 : 7;
        for (int k = 0; k < steps; ++k) {
            float t = float(k) / float(steps), t2 = t * t, t3 = t2 * t;
            out.push_back((a * (2 * t2 - t - t3) + b * (2 - 5 * t2 + 3 * t3) + c * (t + 4 * t2 - 3 * t3) + d * (t3 - t2)) * .5f);
        }
    }
    if (!closed) out.push_back(p[n - 1]);
    return out;
}

Path curve(std::vector<Vec2> points) { return through(points.data(), int(points.size()), true); }

Path oval(Vec2 at, float rx, float ry, float turn) {
    Path out;
    int n = std::max(rx, ry) < 3 ? 10 : std::max(rx, ry) < 25 ? 18 : 40;
    for (int i = 0; i < n; ++i) out.push_back(at + turned({rx * std::cos(2 * pi * i / n), ry * std::sin(2 * pi * i / n)}, turn));
    return out;
}

Path limb(Vec2 a, Vec2 b, float ra, float rb) {
    Path out;
    float turn = std::atan2(b.y - a.y, b.x - a.x);
    for (int end = 0; end < 2; ++end)
        for (int i = 0; i <= 6; ++i) {
            float w = turn + pi * (.5f + i / 6.f) + pi * end, r = end ? rb : ra;
            out.push_back((end ? b : a) + Vec2{std::cos(w), std::sin(w)} * r);
        }
    return out;
}

Path plank(Vec2 a, Vec2 b, float ra, float rb) {
    Vec2 d = b - a;
    Vec2 side = Vec2{-d.y, d.x} * (1 / std::hypot(d.x, d.y));
    return {a + side * ra, a - side * ra, b - side * rb, b + side * rb};
}

Pen Pen::moved(Vec2 at, float turn, Vec2 scale) const {
    Pen p = *this;
    p.at_ = pixel(at);
    Vec2 x = turned({1, 0}, turn) * scale.x, y = turned({0, 1}, turn) * scale.y;
    p.x_ = x_ * x.x + y_ * x.y, p.y_ = x_ * y.x + y_ * y.y;
    return p;
}

void Pen::glow(Vec2 at, float r, Paint c) const {
    Vec2 m = pixel(at);
    float rx = r * unit(), ry = r * std::hypot(y_.x, y_.y);
    to_->fill(disc(m.x, m.y, rx, ry), [&](float x, float y, float) {
        float q = 1 - std::hypot((x - m.x) / rx, (y - m.y) / ry);
        return c.with(std::max(q, 0.f) * std::max(q, 0.f));
    });
}

void Pen::area(const Path& outline, Paint top, Paint bottom, float low, float high) const {
    std::vector<Vec2> px;
    for (Vec2 u : outline) px.push_back(pixel(u));
    float y0 = pixel({0, high}).y, y1 = pixel({0, low}).y;
    std::vector<float> cover(to_->w);
    for (int y = 0; y < to_->h; ++y) { // four thin lines a row; fast, as landscapes are large
        std::fill(cover.begin(), cover.end(), 0.f);
        bool any = false;
        for (float sub : {.125f, .375f, .625f, .875f}) {
            std::vector<float> cuts;
            for (size_t i = 0; i < px.size(); ++i) {
                Vec2 a = px[i], b = px[(i + 1) % px.size()];
                if (float at = float(y) + sub; (a.y > at) != (b.y > at)) cuts.push_back(a.x + (at - a.y) * (b.x - a.x) / (b.y - a.y));
            }
            std::sort(cuts.begin(), cuts.end());
            for (size_t i = 0; i + 1 < cuts.size(); i += 2)
                for (int x = std::max(0, int(cuts[i])); x < std::min(to_->w, int(cuts[i + 1]) + 1); ++x)
                    cover[x] += .25f * std::clamp(std::min(float(x) + 1 - cuts[i], cuts[i + 1] - float(x)), 0.f, 1.f), any = true;
        }
        if (!any) continue;
        Paint c = mix(top, bottom, std::clamp((float(y) + .5f - y0) / (y1 - y0), 0.f, 1.f));
        for (int x = 0; x < to_->w; ++x)
            if (cover[x] > 0) Picture::over(to_->px[size_t(y) * to_->w + x], c, cover[x]);
    }
}

void Pen::stroke(std::initializer_list<Vec2> points, float width, Paint color) const {
    Path line = through(points.begin(), int(points.size()), false), out;
    for (int back = 0; back < 2; ++back)
        for (size_t k = 0; k < line.size(); ++k) {
            size_t i = back ? line.size() - 1 - k : k;
            Vec2 d = line[std::min(i + 1, line.size() - 1)] - line[i ? i - 1 : 0];
            float len = std::max(std::hypot(d.x, d.y), .001f);
            out.push_back(line[i] + Vec2{-d.y, d.x} * ((back ? -.5f : .5f) * width / len));
        }
    fill(out, {color, 0, 0});
}

// Fills by the distance of every pixel to the outline: it gives smooth edges and the contour, and its slope
// gives the light.
void Pen::fill(const Path& outline, Ink ink) const {
    struct Edge {
        float x, y, dx, dy, k;
    };
    std::vector<Edge> edges;
    std::vector<Vec2> points;
    Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    for (Vec2 u : outline) {
        Vec2 p = pixel(u);
        low = {std::min(low.x, p.x), std::min(low.y, p.y)}, high = {std::max(high.x, p.x), std::max(high.y, p.y)};
        if (size_t n = points.size(); n > 1) { // a point that is nearly on the way to the next one costs time only
            Vec2 a = points[n - 2], b = points[n - 1] - a, c = p - a;
            if (std::abs(b.x * c.y - b.y * c.x) < .15f * std::hypot(c.x, c.y) && b.x * c.x + b.y * c.y > 0) points.pop_back();
        }
        points.push_back(p);
    }
    for (size_t i = 0; i < points.size(); ++i) {
        Vec2 a = points[i], d = points[(i + 1) % points.size()] - a;
        if (float len = d.x * d.x + d.y * d.y; len > 1e-6f) edges.push_back({a.x, a.y, d.x, d.y, 1 / len});
    }
    float line = ink.line * line_;
    int x0 = std::max(0, int(low.x - line - 1)), y0 = std::max(0, int(low.y - line - 1));
    int w = std::min(to_->w, int(high.x + line) + 2) - x0, h = std::min(to_->h, int(high.y + line) + 2) - y0;
    if (w <= 0 || h <= 0) return;
    std::vector<float> far(size_t(w) * h), px(w), sign(w);
    for (int x = 0; x < w; ++x) px[x] = float(x0 + x) + .5f;
    float deep = 0;
    for (int y = 0; y < h; ++y) {
        float py = float(y0 + y) + .5f, *best = &far[size_t(y) * w], *side = sign.data();
        const float* at = px.data();
        std::fill_n(best, w, 1e9f), std::fill_n(side, w, 1.f);
        for (const Edge& e : edges) {
            float ry = py - e.y, along = ry * e.dy;
            for (int x = 0; x < w; ++x) { // the compiler does four at a time
                float rx = at[x] - e.x, t = (rx * e.dx + along) * e.k;
                t = t < 0 ? 0 : t, t = t > 1 ? 1 : t;
                float qx = rx - e.dx * t, qy = ry - e.dy * t, d = qx * qx + qy * qy;
                best[x] = d < best[x] ? d : best[x];
            }
            if ((ry >= 0) == (ry >= e.dy)) continue;
            float cross = e.x + ry * e.dx / e.dy;
            for (int x = 0; x < w; ++x) side[x] = at[x] > cross ? -side[x] : side[x];
        }
        for (int x = 0; x < w; ++x) best[x] = std::sqrt(best[x]) * side[x], deep = std::min(deep, best[x]);
    }
    Paint c = ink.color, dark = mix(c, Paint(0x14122cu), .72f);
    dark.a = c.a;
    float reach = std::min(ink.round * unit(), -deep * .98f) + .01f, tall = std::max(high.y - low.y, 1.f);
    for (int y = 0; y < h; ++y)
        for (int x = 0; x < w; ++x) {
            size_t i = size_t(y) * w + x;
            float d = far[i], cover = std::clamp(.5f - (d - line), 0.f, 1.f);
            if (cover <= 0) continue;
            Paint lit = c;
            if (ink.light > 0 && d < .5f) {
                float sx = far[x + 1 < w ? i + 1 : i] - far[x ? i - 1 : i], sy = far[y + 1 < h ? i + w : i] - far[y ? i - w : i];
                float edge = std::max(0.f, 1 + d / reach);
                float bright = ink.light * (-(sx * .25f + sy * .435f) * edge * edge * .8f + .22f - .44f * (float(y0 + y) - low.y) / tall);
                lit = bright > 0 ? mix(c, Paint(1, .98f, .9f, c.a), bright) : mix(c, Paint(.12f, .1f, .32f, c.a), -bright);
            }
            if (line > 0) lit = mix(lit, dark, std::clamp(.5f + d, 0.f, 1.f));
            Picture::over(to_->px[size_t(y0 + y) * to_->w + x0 + x], lit, cover);
        }
}
