#include "engine/draw/Pixels.h"
#include "engine/paint/paint.h"
#include <SDL2/SDL_image.h>
#include <cstring>
#include <numeric>
#include <span>

Box Box::within(const Box& o) const {
    int l = std::max(x, o.x), t = std::max(y, o.y), r = std::min(x + w, o.x + o.w), b = std::min(y + h, o.y + o.h);
    return r > l && b > t ? Box{l, t, r - l, b - t} : Box{l, t, 0, 0};
}

Box Box::with(const Box& o) const {
    int l = std::min(x, o.x), t = std::min(y, o.y);
    return {l, t, std::max(x + w, o.x + o.w) - l, std::max(y + h, o.y + o.h) - t};
}

uint32_t Pixels::pack(const Paint& c) {
    auto byte = [](float v) { return uint32_t(std::clamp(v, 0.f, 1.f) * 255 + .5f); };
    return byte(c.a) << 24 | byte(c.r) << 16 | byte(c.g) << 8 | byte(c.b);
}

static Paint unpack(uint32_t c) {
    return {float(c >> 16 & 255) / 255, float(c >> 8 & 255) / 255, float(c & 255) / 255, float(c >> 24) / 255};
}

Pixels::Pixels(const Picture& painted) : w(painted.w), h(painted.h), argb(painted.px.size()) {
    std::ranges::transform(painted.px, argb.begin(), pack);
}

size_t Pixels::roomFor(int w, int h) { return Picture::roomFor(w, h); }

Pixels Pixels::unfilled(int w, int h) {
    Pixels p;
    p.w = w;
    p.h = h;
    p.argb.resize(roomFor(w, h));
    return p;
}

Box Pixels::solid() const { // For each line: the height of the solid columns above it, and the largest area below them.
    std::vector<int> high(size_t(w) + 1), rising;
    Box best;
    for (int y = 0; y < h; ++y) {
        auto line = argb.begin() + ptrdiff_t(y) * w;
        if (uint32_t any = std::reduce(line, line + w, 0u, [](uint32_t a, uint32_t b) { return std::max(a, b); });
            any >> 24 < 255) {
            std::ranges::fill(high, 0);
            continue;
        }
        for (int x = 0; x <= w; ++x) {
            int now = high[size_t(x)] = x < w && at(x, y) >> 24 == 255 ? high[size_t(x)] + 1 : 0;
            while (!rising.empty() && high[size_t(rising.back())] >= now) {
                int tall = high[size_t(rising.back())];
                rising.pop_back();
                int left = rising.empty() ? 0 : rising.back() + 1;
                if (tall * (x - left) > best.area()) best = {left, y + 1 - tall, x - left, tall};
            }
            x < w ? rising.push_back(x) : rising.clear();
        }
    }
    return best;
}

void Pixels::drain() {
    for (auto& c : argb) {
        uint32_t light = ((c >> 16 & 255) * 77 + (c >> 8 & 255) * 151 + (c & 255) * 28) >> 8;
        c = (c & 0xff000000) | light * 0x010101;
    }
}

void Pixels::enlarge(int width, int height) {
    uint64_t sum[4] = {};
    for (auto c : argb)
        for (int i = 0; i < 4; ++i)
            sum[i] += (c >> 24) * (i < 3 ? c >> (8 * i) & 255 : 1);
    auto part = [&](int i) { return uint32_t(sum[i] / std::max<uint64_t>(sum[3], 1)) << (8 * i); };
    std::ranges::replace_if(
        argb, [](auto c) { return c >> 24 == 0; }, part(0) | part(1) | part(2)); // they will mix with their neighbours
    Pixels large = unfilled(width, height);
    auto *from = surface(), *to = large.surface();
    if (from && to) SDL_SoftStretchLinear(from, nullptr, to, nullptr);
    SDL_FreeSurface(from);
    SDL_FreeSurface(to);
    *this = std::move(large);
}

void Pixels::mirror() {
    for (int y = 0; y < h; ++y)
        std::reverse(&at(0, y), &at(0, y) + w);
}

void Pixels::stretch(int width) {
    if (width <= w) return;
    Pixels wide = unfilled(width, h);
    for (int y = 0; y < h; ++y) {
        auto from = argb.begin() + ptrdiff_t(y) * w, to = wide.argb.begin() + ptrdiff_t(y) * width;
        to = std::copy_n(from, w / 2, to);
        to = std::fill_n(to, width - w, from[w / 2]);
        std::copy_n(from + w / 2, w - w / 2, to);
    }
    *this = std::move(wide);
}

void Pixels::crop(int& x0, int& y0) {
    int x1 = 0, y1 = 0;
    x0 = w;
    y0 = h;
    auto shows = [](uint32_t c) { return c >> 24 > 0; };
    for (int y = 0; y < h; ++y) {
        std::span line(&at(0, y), size_t(w));
        int first = int(std::ranges::find_if(line, shows) - line.begin());
        if (first == w) continue;
        auto last = std::find_if(line.rbegin(), line.rend(), shows);
        x0 = std::min(x0, first);
        x1 = std::max(x1, int(line.rend() - last));
        y0 = std::min(y0, y);
        y1 = y + 1;
    }
    if (x1 == 0) { // the picture is empty
        x0 = y0 = 0;
        x1 = y1 = 1;
    }
    const int wide = x1 - x0, high = y1 - y0;
    const bool whole = wide == w && high == h;
    for (int y = 0; y < high && !whole; ++y) // moved inside the same memory
        std::memmove(&argb[size_t(y) * size_t(wide)], &at(x0, y0 + y), size_t(wide) * 4);
    w = wide;
    h = high;
    argb.resize(size_t(w) * size_t(h));
}

// --- surroundings for pictures that end ---

constexpr int grain = 20; // size of a blurred spot in pixels

static Picture blurred(const Pixels& p) {
    Picture spots(p.w / grain + 1, p.h / grain + 1);
    for (int y = 0; y < spots.h; ++y) {
        for (int x = 0; x < spots.w; ++x) {
            Paint sum{0, 0, 0, 0};
            for (int i = 0; i < 16; ++i) { // neighbouring spots overlap by half
                int sx = x * grain + (i % 4 - 1) * grain / 2, sy = y * grain + (i / 4 - 1) * grain / 2;
                Paint c = unpack(p.at(std::clamp(sx, 0, p.w - 1), std::clamp(sy, 0, p.h - 1)));
                sum = {sum.r + c.r / 16, sum.g + c.g / 16, sum.b + c.b / 16, sum.a + c.a / 16};
            }
            spots.px[size_t(y) * size_t(spots.w) + size_t(x)] = sum;
        }
    }
    return spots;
}

static std::vector<Paint> meansOfLines(const Picture& spots) { // each with the lines near it
    std::vector<Paint> means;
    const int reach = spots.h / 6;
    for (int line = 0; line < spots.h; ++line) {
        Paint sum{0, 0, 0, 0};
        float all = 0;
        for (int y = std::max(0, line - reach); y <= std::min(spots.h - 1, line + reach); ++y) {
            const float near = float(reach + 1 - std::abs(y - line));
            for (int x = 0; x < spots.w; ++x) {
                const Paint c = spots.px[size_t(y) * size_t(spots.w) + size_t(x)];
                const float part = near * c.a;
                sum = {sum.r + c.r * part, sum.g + c.g * part, sum.b + c.b * part, sum.a + part};
                all += near;
            }
        }
        const float inked = std::max(sum.a, .001f);
        means.push_back({sum.r / inked, sum.g / inked, sum.b / inked, sum.a / all});
    }
    return means;
}

// Beside the picture a narrow strip along its edge is mirrored and blurred, and soon goes over into the mean colour of
// that height, so that nothing in the picture is seen twice.
Pixels Pixels::spread(int width, int height) const {
    const Picture spots = blurred(*this);
    const std::vector<Paint> means = meansOfLines(spots);
    auto soft = [&](int x, int y) { // interpolates between the nearest four spots
        float fx = std::max(0.f, (float(x) + .5f) / grain - .5f), fy = std::max(0.f, (float(y) + .5f) / grain - .5f);
        auto p = [&](int dx, int dy) {
            return spots.px[size_t(std::min(int(fy) + dy, spots.h - 1)) * size_t(spots.w) +
                            size_t(std::min(int(fx) + dx, spots.w - 1))];
        };
        float tx = fx - std::floor(fx), ty = fy - std::floor(fy);
        return mix(mix(p(0, 0), p(1, 0), tx), mix(p(0, 1), p(1, 1), tx), ty);
    };
    auto meanAt = [&](int y) {
        const float fy = std::clamp((float(y) + .5f) / grain - .5f, 0.f, float(spots.h - 1));
        const size_t line = size_t(fy);
        return mix(means[line], means[std::min(line + 1, means.size() - 1)], fy - float(line));
    };
    auto fold = [](int at, int length) { // mirrors a coordinate beyond an edge into the strip inside of it, to and fro
        const int strip = std::min(2 * grain, length), out = at < 0 ? -1 - at : at - length;
        if (out < 0) return at;
        const int way = out % (2 * strip), in = way < strip ? way : 2 * strip - 1 - way;
        return at < 0 ? in : length - 1 - in;
    };
    Pixels all = unfilled(width, height);
    const int left = (width - w) / 2, top = (height - h) / 2;
    const float darkens = .35f * float(std::min(w, h));
    for (int y = 0; y < height; ++y) {
        const Paint mean = meanAt(std::clamp(y - top, 0, h - 1));
        for (int x = 0; x < width; ++x) {
            int sx = x - left, sy = y - top, out = std::max({-sx, sx - w + 1, -sy, sy - h + 1});
            if (out <= 0) {
                all.at(x, y) = at(sx, sy);
                continue;
            }
            sx = fold(sx, w);
            sy = fold(sy, h);
            Paint c = mix(unpack(at(sx, sy)), soft(sx, sy), std::min(1.f, float(out) / (1.5f * grain)));
            const float far = std::min(1.f, float(out) / darkens), light = 1 - .3f * far;
            c = mix(c, mean, far);
            all.at(x, y) = pack({c.r * light, c.g * light, c.b * light, c.a});
        }
    }
    return all;
}

SDL_Surface* Pixels::surface() {
    return SDL_CreateRGBSurfaceWithFormatFrom(argb.data(), w, h, 32, w * 4, SDL_PIXELFORMAT_ARGB8888);
}

bool Pixels::save(const std::string& path) { // .jpg, otherwise PNG
    constexpr int best = 100;
    auto* s = surface();
    int failed = path.ends_with(".jpg") ? IMG_SaveJPG(s, path.c_str(), best) : IMG_SavePNG(s, path.c_str());
    bool saved = s && !failed;
    SDL_FreeSurface(s);
    return saved;
}
