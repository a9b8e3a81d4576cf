#include "engine/paint/pen.h"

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
        int steps = far < 3 ? 2 : far < 9 ? 4 : std::max(7, int(1.4f * std::sqrt(far)));
        for (int k = 0; k < steps; ++k) {
            float t = float(k) / float(steps), t2 = t * t, t3 = t2 * t;
            out.push_back(
                (a * (2 * t2 - t - t3) + b * (2 - 5 * t2 + 3 * t3) + c * (t + 4 * t2 - 3 * t3) + d * (t3 - t2)) * .5f);
        }
    }
    if (!closed) out.push_back(p[n - 1]);
    return out;
}

Path curve(std::vector<Vec2> points) { return through(points.data(), int(points.size()), true); }

// Number of corners for a circle that looks round even at four times the size. Pens leave out those that they don't
// need.
static int cornersOf(float r) { return std::max(10, int(11.4f * std::sqrt(std::abs(r)))); }

static void arc(Path& out, Vec2 at, float r, float from, float to) { // from, to: in quarters of a circle
    int n = std::max(3, int(float(cornersOf(r)) * std::abs(to - from) / 4));
    for (int i = 0; i <= n; ++i) {
        float a = pi / 2 * (from + (to - from) * float(i) / float(n));
        out.push_back(at + Vec2{std::cos(a), std::sin(a)} * r);
    }
}

Path oval(Vec2 at, float rx, float ry, float turn) {
    Path out;
    int n = cornersOf(std::max(rx, ry));
    out.reserve(size_t(n));
    for (int i = 0; i < n; ++i) {
        float a = 2 * pi * float(i) / float(n);
        out.push_back({rx * std::cos(a), ry * std::sin(a)});
    }
    for (Vec2& p : out)
        p = at + (turn == 0 ? p : turned(p, turn));
    return out;
}

Path limb(Vec2 a, Vec2 b, float ra, float rb) {
    Path out;
    float turn = std::atan2(b.y - a.y, b.x - a.x);
    for (int end = 0; end < 2; ++end) {
        float r = end ? rb : ra;
        for (int i = 0, n = cornersOf(r) / 2; i <= n; ++i) {
            float w = turn + pi * (.5f + float(i) / float(n) + float(end));
            out.push_back((end ? b : a) + Vec2{std::cos(w), std::sin(w)} * r);
        }
    }
    return out;
}

Path plank(Vec2 a, Vec2 b, float ra, float rb) {
    Vec2 d = b - a;
    Vec2 side = Vec2{-d.y, d.x} * (1 / std::hypot(d.x, d.y));
    return {a + side * ra, a - side * ra, b - side * rb, b + side * rb};
}

Path slab(Vec2 low, Vec2 high, float r) {
    Path out;
    arc(out, high - Vec2{r, r}, r, 0, 1);
    arc(out, {low.x + r, high.y - r}, r, 1, 2);
    arc(out, low + Vec2{r, r}, r, 2, 3);
    arc(out, {high.x - r, low.y + r}, r, 3, 4);
    return out;
}

Path rounded(const std::vector<Vec2>& corners, float r) {
    Path out;
    int steps = std::max(3, cornersOf(r) / 4);
    for (size_t i = 0, n = corners.size(); i < n; ++i) {
        Vec2 c = corners[i], a = corners[(i + n - 1) % n] - c, b = corners[(i + 1) % n] - c;
        float la = std::hypot(a.x, a.y), lb = std::hypot(b.x, b.y), half = std::min(la, lb) / 2;
        // A circle of radius r touches both sides this far from the corner.
        float open = std::acos(std::clamp((a.x * b.x + a.y * b.y) / (la * lb), -1.f, 1.f)) / 2;
        float reach = std::min(r / std::max(std::tan(open), .001f), half);
        a = a * (reach / la);
        b = b * (reach / lb);
        float weight = std::sin(open); // makes the curve a part of the circle
        for (int k = 0; k <= steps; ++k) {
            float t = float(k) / float(steps), ka = (1 - t) * (1 - t), kb = t * t, kc = 2 * t * (1 - t) * weight;
            out.push_back(c + (a * ka + b * kb) * (1 / (ka + kb + kc)));
        }
    }
    return out;
}

Path star(Vec2 at, float far, float near, int points, float turn) {
    Path out;
    for (int i = 0; i < 2 * points; ++i)
        out.push_back(at + turned({i % 2 ? near : far, 0}, turn + float(i) * 180 / float(points)));
    return out;
}

Pen Pen::moved(Vec2 at, float turn, Vec2 scale) const {
    Pen p = *this;
    p.at_ = pixel(at);
    Vec2 x = turned({1, 0}, turn) * scale.x, y = turned({0, 1}, turn) * scale.y;
    p.x_ = x_ * x.x + y_ * x.y;
    p.y_ = x_ * y.x + y_ * y.y;
    return p;
}

Vec2 Pen::unit(Vec2 pixel) const {
    Vec2 d = pixel - at_;
    float k = 1 / (x_.x * y_.y - x_.y * y_.x);
    return {(d.x * y_.y - d.y * y_.x) * k, (d.y * x_.x - d.x * x_.y) * k};
}

// --- where paint goes ---

struct Edge {
    float x, y, dx, dy;
};

struct Pen::Cut { // how much of each pixel may be painted, for a part of the picture
    int x0, y0, w, h;
    std::vector<float> part;
    float at(int x, int y) const {
        x -= x0;
        y -= y0;
        return x < 0 || y < 0 || x >= w || y >= h ? 0 : part[size_t(y) * size_t(w) + size_t(x)];
    }
};

static void shine(Paint& to, Paint c, float cover) { // adds light: the result is never darker
    float a = c.a * cover, all = a + to.a * (1 - a);
    if (all <= 0) return;
    auto sum = [&](float d, float s) { return (d * to.a + s * a - d * to.a * s * a) / all; };
    to = {sum(to.r, c.r), sum(to.g, c.g), sum(to.b, c.b), all};
}

inline void Pen::put(int x, int y, Paint c, float cover) const {
    Paint& to = to_->px[size_t(y) * size_t(to_->w) + size_t(x)];
    if (cut_) cover *= cut_->at(x, y);
    if (light_)
        shine(to, c, cover);
    else
        Picture::over(to, c, cover);
}

Pen Pen::light() const {
    Pen p = *this;
    p.light_ = true;
    return p;
}

Pen Pen::inside(const Path& outline) const {
    float left = 1e9f, right = 0, high = 1e9f, low = 0;
    for (Vec2 u : outline) {
        Vec2 p = pixel(u);
        left = std::min(left, p.x);
        right = std::max(right, p.x);
        high = std::min(high, p.y);
        low = std::max(low, p.y);
    }
    auto cut = std::make_shared<Cut>();
    cut->x0 = int(std::clamp(left - 1, 0.f, float(to_->w)));
    cut->y0 = int(std::clamp(high - 1, 0.f, float(to_->h)));
    cut->w = std::max(0, std::min(to_->w, int(right) + 2) - cut->x0);
    cut->h = std::max(0, std::min(to_->h, int(low) + 2) - cut->y0);
    cut->part.assign(size_t(cut->w) * size_t(cut->h), 0.f);
    rows(outline, [&](int y, int first, int last, const std::vector<float>& cover) {
        float* part = &cut->part[size_t(y - cut->y0) * size_t(cut->w)];
        for (int x = first; x <= last; ++x)
            part[x - cut->x0] = cover[size_t(x)] * (cut_ ? cut_->at(x, y) : 1);
    });
    Pen p = *this;
    p.cut_ = cut;
    return p;
}

// Calls row(y, first, last, cover) for each row of pixels that the outline touches. Samples four lines per row, which
// is fast enough for landscapes.
template <class F> void Pen::rows(const Path& outline, F row) const {
    std::vector<Edge> edges;
    trace(outline, edges);
    float high = 1e9f, low = -1e9f;
    for (const Edge& e : edges) {
        high = std::min(high, e.y);
        low = std::max(low, e.y);
    }
    std::vector<float> cover(size_t(to_->w)), cuts;
    for (int y = std::max(0, int(high)), foot = std::min(to_->h, int(std::max(low, -1.f)) + 1); y < foot; ++y) {
        int left = to_->w, right = -1;
        std::fill(cover.begin(), cover.end(), 0.f);
        for (float sub : {.125f, .375f, .625f, .875f}) {
            cuts.clear();
            float at = float(y) + sub;
            for (const Edge& e : edges)
                if ((e.y > at) != (e.y + e.dy > at)) cuts.push_back(e.x + (at - e.y) * e.dx / e.dy);
            std::sort(cuts.begin(), cuts.end());
            for (size_t i = 0; i + 1 < cuts.size(); i += 2) {
                int first = int(std::max(0.f, cuts[i])), last = int(std::min(float(to_->w) - 1, cuts[i + 1]));
                if (first > last || cuts[i + 1] < 0) continue;
                auto end = [&](int x) {
                    cover[size_t(x)] +=
                        .25f * std::clamp(std::min(float(x) + 1 - cuts[i], cuts[i + 1] - float(x)), 0.f, 1.f);
                };
                end(first);
                for (int x = first + 1; x < last; ++x)
                    cover[size_t(x)] += .25f;
                if (last > first) end(last);
                left = std::min(left, first);
                right = std::max(right, last);
            }
        }
        if (left <= right) row(y, left, right, cover);
    }
}

// Calls color(x, y) for each pixel of a disc. x, y: relative to its middle, as parts of its radius.
template <class F> void Pen::disc(Vec2 at, float r, F color) const {
    Vec2 m = pixel(at);
    float rx = r * std::hypot(x_.x, y_.x), ry = r * std::hypot(x_.y, y_.y);
    Vec2 step = (unit(Vec2{1, 0}) - unit(Vec2{0, 0})) * (1 / r);
    int x0 = std::max(0, int(m.x - rx)), x1 = std::min(to_->w, int(m.x + rx) + 1);
    for (int y = std::max(0, int(m.y - ry)), foot = std::min(to_->h, int(m.y + ry) + 1); y < foot; ++y) {
        Vec2 start = (unit(Vec2{float(x0) + .5f, float(y) + .5f}) - at) * (1 / r);
        for (int x = x0; x < x1; ++x) {
            Vec2 p = start + step * float(x - x0);
            if (p.x * p.x + p.y * p.y < 1) put(x, y, color(p.x, p.y), 1);
        }
    }
}

void Pen::glow(Vec2 at, float r, Paint c) const {
    disc(at, r, [&](float x, float y) {
        float q = 1 - std::sqrt(x * x + y * y);
        return c.with(q * q);
    });
}

void Pen::beams(Vec2 at, float r, int count, Paint c) const {
    float far = r * unit(), step = 2 * pi / float(count);
    disc(at, r, [&](float x, float y) {
        float from = std::sqrt(x * x + y * y), turn = std::atan2(y, x) / step + float(count);
        int beam = int(turn + .5f);
        float half = beam % 2 ? .15f : .25f, fades = 1 - from / (beam % 2 ? .78f : 1);
        float edge = (half - std::abs(turn - float(beam))) * step * from * far; // pixels to the edge of the beam
        return c.with(std::max(fades, 0.f) * std::clamp(edge + .5f, 0.f, 1.f));
    });
}

void Pen::area(const Path& outline, const Shade& shade) const {
    Vec2 way = shade.to - shade.from;
    float k = 1 / std::max(way.x * way.x + way.y * way.y, 1e-9f), last = float(shade.colors.size()) - 1;
    Vec2 step = unit(Vec2{1, 0}) - unit(Vec2{0, 0});
    auto colorAt = [&](Vec2 p) {
        float t = shade.round ? std::sqrt((p.x * p.x + p.y * p.y) * k) : (p.x * way.x + p.y * way.y) * k;
        t = std::clamp(t, 0.f, 1.f) * last;
        size_t i = size_t(std::min(t, std::max(last - 1, 0.f)));
        return mix(shade.colors[i], shade.colors[std::min(i + 1, size_t(last))], t - float(i));
    };
    bool level = !shade.round && std::abs(step.x * way.x + step.y * way.y) * k < 1e-7f; // one colour per row
    rows(outline, [&](int y, int first, int end, const std::vector<float>& cover) {
        Vec2 start = unit(Vec2{float(first) + .5f, float(y) + .5f}) - shade.from;
        Paint c = colorAt(start);
        for (int x = first; x <= end; ++x) {
            if (cover[size_t(x)] <= 0) continue;
            if (!level) c = colorAt(start + step * float(x - first));
            put(x, y, c, cover[size_t(x)]);
        }
    });
}

void Pen::area(const Path& outline, const std::function<Paint(Vec2)>& colorAt) const {
    rows(outline, [&](int y, int first, int end, const std::vector<float>& cover) {
        for (int x = first; x <= end; ++x)
            if (cover[size_t(x)] > 0) put(x, y, colorAt(unit(Vec2{float(x) + .5f, float(y) + .5f})), cover[size_t(x)]);
    });
}

void Pen::band(std::initializer_list<Vec2> points, float width, Ink ink) const {
    Path line = through(points.begin(), int(points.size()), false), out;
    for (int back = 0; back < 2; ++back) {
        for (size_t k = 0; k < line.size(); ++k) {
            size_t i = back ? line.size() - 1 - k : k;
            Vec2 d = line[std::min(i + 1, line.size() - 1)] - line[i ? i - 1 : 0];
            float len = std::max(std::hypot(d.x, d.y), .001f);
            out.push_back(line[i] + Vec2{-d.y, d.x} * ((back ? -.5f : .5f) * width / len));
        }
    }
    fill(out, ink);
}

// --- closed shapes ---

namespace {
// The distance of each pixel to an outline, negative inside and never more than "reach".
class Distances {
public:
    Distances(const Picture& to, const std::vector<Edge>& edges, float reach, float line);
    bool empty() const { return w <= 0 || h <= 0; }
    float at(int x, int y) const { return far_[size_t(y * wide_ + x)]; }
    int x0, y0, w, h;
    float high = 1e9f, low = -1e9f, deep = 0; // first and last row of the outline; the largest distance inside

private:
    void near(Edge e, float reach);
    void cross(const Edge& e);
    int wide_ = 0; // width of a row, a multiple of four
    std::vector<float> far_;
    std::vector<uint8_t> turns_; // where a row enters or leaves the outline
};

Distances::Distances(const Picture& to, const std::vector<Edge>& edges, float reach, float line) {
    float left = 1e9f, right = -1e9f;
    for (const Edge& e : edges) {
        left = std::min(left, e.x);
        right = std::max(right, e.x);
        high = std::min(high, e.y);
        low = std::max(low, e.y);
    }
    x0 = std::max(0, int(left - line - 1));
    y0 = std::max(0, int(high - line - 1));
    w = std::min(to.w, int(right + line) + 2) - x0;
    h = std::min(to.h, int(low + line) + 2) - y0;
    if (empty()) return;
    wide_ = (w + 3) & ~3;
    far_.assign(size_t(wide_ * h), reach * reach);
    turns_.assign(size_t(wide_ * h), 0);
    for (const Edge& e : edges) {
        near(e, reach);
        cross(e);
    }
    for (int y = 0; y < h; ++y) {
        float* far = &far_[size_t(y * wide_)];
        const uint8_t* turn = &turns_[size_t(y * wide_)];
        uint8_t inside = 0;
        for (int x = 0; x < wide_; ++x)
            far[x] = std::sqrt(far[x]);
        for (int x = 0; x < w; ++x) {
            if (inside ^= turn[x]; inside) {
                far[x] = -far[x];
                deep = std::min(deep, far[x]);
            }
        }
    }
}

void Distances::near(Edge e, float reach) { // squared distances, for pixels near this edge
    int top = std::max(0, int(std::min(e.y, e.y + e.dy) - reach) - y0),
        foot = std::min(h, int(std::max(e.y, e.y + e.dy) + reach) + 2 - y0),
        from = std::max(0, int(std::min(e.x, e.x + e.dx) - reach) - x0) & ~3,
        to = std::min(wide_, (int(std::max(e.x, e.x + e.dx) + reach) + 5 - x0) & ~3);
    float k = 1 / (e.dx * e.dx + e.dy * e.dy), tx = e.dx * k;
    for (int y = top; y < foot; ++y) {
        float ry = float(y0 + y) + .5f - e.y, ty = ry * e.dy * k, *best = &far_[size_t(y * wide_)],
              start = float(x0) + .5f - e.x;
        for (int x = from; x < to; ++x) { // vectorised by the compiler: four pixels at a time
            float rx = start + float(x), t = std::min(std::max(rx * tx + ty, 0.f), 1.f);
            float qx = rx - e.dx * t, qy = ry - e.dy * t;
            best[x] = std::min(best[x], qx * qx + qy * qy);
        }
    }
}

void Distances::cross(const Edge& e) {
    float from = std::min(e.y, e.y + e.dy), to = std::max(e.y, e.y + e.dy);
    for (int y = std::max(0, int(std::ceil(from - .5f)) - y0); y < h && float(y0 + y) + .5f < to; ++y) {
        float x = e.x + (float(y0 + y) + .5f - e.y) * e.dx / e.dy;
        if (int at = std::max(0, int(std::ceil(x - .5f)) - x0); at < w) turns_[size_t(y * wide_ + at)] ^= 1;
    }
}
} // namespace

void Pen::trace(const Path& outline, std::vector<Edge>& edges) const {
    std::vector<Vec2> points;
    points.reserve(outline.size());
    size_t kept = 0; // index of the last corner that was kept
    // Points that are almost on a straight line are left out to save time.
    auto straight = [&](size_t to) {
        if (to - kept > 24) return false;
        Vec2 a = points.back(), c = pixel(outline[to]) - a;
        float room = .12f * std::hypot(c.x, c.y);
        for (size_t i = kept + 1; i < to; ++i) {
            Vec2 b = pixel(outline[i]) - a;
            if (std::abs(b.x * c.y - b.y * c.x) >= room || b.x * c.x + b.y * c.y <= 0) return false;
        }
        return true;
    };
    for (size_t i = 0; i < outline.size(); ++i) {
        if (i && i + 1 < outline.size() && straight(i + 1)) continue;
        points.push_back(pixel(outline[i]));
        kept = i;
    }
    for (size_t i = 0; i < points.size(); ++i) {
        Vec2 a = points[i], d = points[(i + 1) % points.size()] - a;
        if (d.x * d.x + d.y * d.y > 1e-6f) edges.push_back({a.x, a.y, d.x, d.y});
    }
}

// The distance to the outline gives the smooth edge and the contour; the slope of the distance gives the light.
void Pen::fill(const Path& outline, Ink ink, const Path& hole) const {
    std::vector<Edge> edges;
    trace(outline, edges);
    trace(hole, edges);
    float line = ink.line * line_, round = ink.light > 0 ? ink.round * unit() : 0;
    Distances far(*to_, edges, std::max(round * 1.03f, line) + 1.5f, line);
    if (far.empty()) return;
    Paint c = ink.color, dark = mix(c, Paint(0x14122cu), .72f);
    dark.a = c.a;
    float reach = 1 / (std::min(round, -far.deep * .98f) + .01f), tall = 1 / std::max(far.low - far.high, 1.f);
    auto shine = [&](float bright) {
        return bright > 0 ? mix(c, Paint(1, .98f, .9f, c.a), bright) : mix(c, Paint(.12f, .1f, .32f, c.a), -bright);
    };
    for (int y = 0; y < far.h; ++y) {
        float height = .22f - .44f * (float(far.y0 + y) - far.high) * tall;
        Paint flat = shine(ink.light * height);
        for (int x = 0; x < far.w; ++x) {
            float d = far.at(x, y), cover = std::min(.5f - (d - line), 1.f);
            if (cover <= 0) continue;
            Paint lit = flat;
            if (float edge = std::min(1 + d * reach, 1.2f); edge > 0 && ink.light > 0 && d < .5f) {
                float sx = far.at(std::min(x + 1, far.w - 1), y) - far.at(std::max(x - 1, 0), y),
                      sy = far.at(x, std::min(y + 1, far.h - 1)) - far.at(x, std::max(y - 1, 0));
                lit = shine(ink.light * (height - (sx * .25f + sy * .435f) * edge * edge * .8f));
            }
            if (line > 0 && d > -.5f) lit = mix(lit, dark, std::min(.5f + d, 1.f));
            put(far.x0 + x, far.y0 + y, lit, cover);
        }
    }
}
