// A pop-up book with the story whose end the three magical girls have stolen. Its scenery is cut out of paper.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint page(0xfff2deu), rose(0xd8487eu), plum(0x2a1238u);
constexpr float fold = -96;

Path grown(const Path& from, float by) { // the outline enlarged on all sides
    Path out;
    const size_t n = from.size();
    float turns = 0;
    for (size_t i = 0; i < n; ++i)
        turns += from[i].x * from[(i + 1) % n].y - from[(i + 1) % n].x * from[i].y;
    const float way = turns > 0 ? by : -by;
    for (size_t i = 0; i < n; ++i) {
        const Vec2 a = from[(i + n - 1) % n], b = from[i], c = from[(i + 1) % n];
        const Vec2 u = b - a, v = c - b;
        const float lu = std::hypot(u.x, u.y), lv = std::hypot(v.x, v.y);
        if (lu < .01f && lv < .01f) continue;
        Vec2 m = (lu > .01f ? Vec2{u.y, -u.x} * (1 / lu) : Vec2{0, 0}) +
                 (lv > .01f ? Vec2{v.y, -v.x} * (1 / lv) : Vec2{0, 0});
        const float l = std::max(std::hypot(m.x, m.y), .6f);
        out.push_back(b + m * (way / l * (l > 1.9f ? 1 : 1.25f)));
    }
    return out;
}

struct Book : kit::Scene {
    // A paper shape with a pale edge and a shadow behind it.
    void paper(const Path& shape, Paint from, Paint to, float low, float high, float lift = 7) const {
        const Path edge = grown(shape, 3.6f);
        p.moved({lift * .7f, -lift}).fill(edge, {plum.with(.16f), 0, 0});
        p.moved({lift * .4f, -lift * .5f}).fill(edge, {plum.with(.2f), 0, 0});
        p.fill(edge, {page, 0, 0});
        p.area(shape, along({0, high}, {0, low}, {from, to}));
    }
    void room() const {
        p.area(box({left, foot}, {right, top}), along({0, 560}, {0, 120}, {0x180c30u, 0x34164cu, 0x6a2c62u}));
        p.light().glow({0, 380}, 420, Paint(0xd84a90u, .4f));
        Luck next{31};
        for (int i = 0; i < 46; ++i) { // sparks that rise from the pages
            const Vec2 at{next(-316, 316), next(372, 560)};
            const float r = next(1.5f, 5);
            p.fill(star(at, r, r * .36f, 4),
                {mix(Paint(0xffd0e4u), Paint(0xffe9a0u), next(0, 1)).with(next(.3f, .9f)), 0, 0});
        }
    }
    Path leaf(float in, float up) const { // the upright page, with an upper edge curved like that of an open book
        Path out{{-308 + in, fold - 10}};
        for (int i = 0; i <= 24; ++i) {
            const float x = -308 + in + (616 - 2 * in) * float(i) / 24, k = std::abs(x) / 308;
            out.push_back({x, 372 + up + 26 * std::sin(k * 2.5f + .35f)});
        }
        out.push_back({308 - in, fold - 10});
        return out;
    }
    void sky() const {
        p.fill(leaf(-8, 8), {rose, 1.6f, .6f, 8}); // the cover of the book
        for (float k : {0.f, 3.f, 6.f})
            p.fill(leaf(k, 4 - k), {mix(page, Paint(0xd8a890u), .3f - k * .04f), .5f, 0});
        const Path inner = leaf(9, -7);
        p.area(inner, along({0, 390}, {0, fold}, {0x1c3f82u, 0x2a78acu, 0x6cc4c4u, 0xffd0c4u, 0xffb0c0u}));
        Pen q = p.inside(inner);
        kit::stars(q, 150, 60, 12, 1.3f);
        q.light().glow({0, 236}, 280, Paint(0xffe0b0u, .5f));
        q.fill(oval({0, 236}, 150, 150), {0xfff0c4u, 0, .2f, 40});
        for (auto [x, y, r] :
            {std::tuple{-84.f, 280.f, 22.f}, {-50.f, 330.f, 13.f}, {-108.f, 214.f, 12.f}, {64.f, 150.f, 18.f}})
            q.fill(oval({x, y}, r, r * .94f), {0xf6dca4u, 0, 0});
    }
    void cloud(Vec2 at, float w, Paint c) const {
        p.stroke({at + Vec2{0, 10}, {at.x, 384}}, 1.2f, page.with(.7f)); // a thread by which it hangs
        const float s = w / 100;
        Path out;
        for (Vec2 v : curve({{-50, -14}, {-50, -14}, {-46, 4}, {-30, 6}, {-22, 22}, {0, 24}, {12, 14}, {26, 18},
                 {34, 4}, {48, 2}, {50, -14}, {50, -14}}))
            out.push_back(at + v * s);
        paper(out, c, mix(c, Paint(0xffb4ccu), .6f), at.y - 14 * s, at.y + 24 * s, 8);
    }
    Path slope(float y, float high, unsigned seed, float from, float to) const {
        Path out{{from, fold - 14}};
        for (float x = from; x <= to; x += 6)
            out.push_back({x, kit::ridge(x, y, high, seed)});
        out.push_back({to, fold - 14});
        return out;
    }
    void tower(float x, float half, float high, Paint wall, Paint roof, float peak) const {
        paper(box({x - half, fold - 10}, {x + half, high}), mix(wall, white, .25f), wall, fold, high);
        if (peak > 0) {
            paper(curve({{x - half - 12, high - 4}, {x - half - 12, high - 4}, {x - half * .3f, high + peak * .5f},
                      {x, high + peak}, {x, high + peak}, {x + half * .3f, high + peak * .5f},
                      {x + half + 12, high - 4}, {x + half + 12, high - 4}}),
                mix(roof, white, .2f), roof, high, high + peak);
            p.fill(star({x, high + peak + 8}, 10, 4.6f, 5), {0xffd860u, .8f, .8f, 4});
        }
    }
    void window(Vec2 at, float r) const {
        p.light().glow(at, r * 3.4f, Paint(0xffb050u, .5f));
        Path arch{at + Vec2{-r, -r * 1.3f}};
        for (int i = 0; i <= 10; ++i)
            arch.push_back(at + Vec2{-std::cos(float(i) * .314f) * r, std::sin(float(i) * .314f) * r});
        arch.push_back(at + Vec2{r, -r * 1.3f});
        p.fill(arch, {0xffe08cu, .9f, .2f});
        p.stroke({at + Vec2{0, r}, at + Vec2{0, -r * 1.3f}}, 1.6f, Paint(0x8a3a6au));
    }
    void castle() const {
        const Paint wall(0xf0a0c4u), roof(0x8a3fb0u);
        tower(-112, 24, 40, wall, roof, 76);
        tower(112, 24, 20, wall, roof, 76);
        paper(box({-100, fold - 10}, {100, -6}), mix(wall, white, .2f), wall, fold, 0);
        for (float x = -92; x < 100; x += 30)
            paper(box({x, -8}, {x + 17, 8}), mix(wall, white, .3f), mix(wall, white, .15f), -8, 8, 3);
        tower(0, 62, 74, mix(wall, rose, .18f), roof, 0);
        paper(slab({-86, 62}, {86, 94}, 8), 0xfff0f4u, 0xf0b8d0u, 62, 94); // the balcony
        for (float x = -72; x < 80; x += 24)
            p.fill(oval({x, 78}, 6, 9), {rose.with(.55f), 0, 0});
        window({-112, 14}, 9);
        window({112, -6}, 9);
        window({-36, 30}, 10);
        window({36, 30}, 10);
        Path gate{{-30, fold}};
        for (int i = 0; i <= 12; ++i)
            gate.push_back(Vec2{0, -44} + Vec2{-std::cos(float(i) * .2618f) * 30, std::sin(float(i) * .2618f) * 32});
        gate.push_back({30, fold});
        p.fill(gate, {0x5a2460u, 1.2f, .4f});
    }
    void woods() const {
        for (auto [x, h] : {std::pair{-294.f, 96.f}, {-150.f, 74.f}, {152.f, 78.f}, {292.f, 104.f}}) {
            const float w = h * .36f, y = -78;
            paper({{x - w, y}, {x - w * .5f, y + h * .42f}, {x - w * .72f, y + h * .42f}, {x, y + h},
                      {x + w * .72f, y + h * .42f}, {x + w * .5f, y + h * .42f}, {x + w, y}},
                0x5cc0a0u, 0x1f7f84u, y, y + h);
        }
        paper(slope(-72, 18, 9, -300, -92), 0x7fd49cu, 0x2f9a8cu, fold, -56);
        paper(slope(-72, 18, 4, 92, 300), 0x7fd49cu, 0x2f9a8cu, fold, -56);
    }
    void thread(std::initializer_list<Vec2> way, Paint c) const { // holds the stolen characters
        p.band(way, 9, {c.with(.35f), 0, 0});
        p.band(way, 5, {c, 0, 0});
        p.band(way, 2, {mix(c, white, .8f), 0, 0});
        Luck next{unsigned(way.size()) * 7 + unsigned(c.r * 99)};
        for (Vec2 at : way)
            for (int i = 0; i < 3; ++i)
                p.fill(star(at + Vec2{next(-20, 20), next(-20, 20)}, next(4, 9), 2, 4), {mix(c, white, .7f), 0, 0});
    }
    void vine(float side) const { // a drawing in the margin
        const Pen q = p.moved({side * 256, -404}, 0, {side, 1});
        const Paint ink = mix(rose, page, .45f), leaf = mix(Paint(0x2fa890u), page, .5f);
        q.stroke({{10, -150}, {-8, -90}, {16, -30}, {-6, 34}, {14, 96}, {-4, 136}}, 3, ink);
        for (int i = 0; i < 8; ++i) {
            const float y = -132 + 36 * float(i), way = i % 2 ? 1.f : -1.f, x = 4 + 7 * way;
            q.stroke({{x, y}, {x + way * 14, y + 14}}, 2, ink);
            if (i % 3 == 1)
                q.fill(star({x + way * 18, y + 20}, 12, 6, 5, 90 + 20 * way), {mix(Paint(0xf0a040u), page, .3f), 0, 0});
            else
                q.fill(oval({x + way * 17, y + 17}, 11, 5.5f, way * 42), {leaf, 0, 0});
        }
    }
    void text() const { // the page that lies flat, down to the edge of the table
        p.area(box({left, fold - 40}, {right, fold}), plum.with(0), plum.with(.3f), fold - 40, fold);
        p.fill({{-316, fold + 2}, {316, fold + 2}, {340, foot}, {-340, foot}}, {rose, 1.4f, .5f, 8});
        p.area({{-308, fold + 1}, {308, fold + 1}, {322, foot}, {-322, foot}},
            along({0, fold}, {0, -560}, {0xe8c4b8u, 0xffeedcu, 0xfff6e6u, 0xfbe4ccu}));
        p.area(box({-308, fold - 24}, {308, fold + 2}), Paint(0x8a3a60u, 0.f), Paint(0x8a3a60u, .38f), fold - 24,
            fold + 2);
        for (auto [x, w, h] :
            {std::tuple{0.f, 104.f, 60.f}, {-196.f, 96.f, 34.f}, {196.f, 96.f, 34.f}}) // shadows of the scenery
            p.area({{x - w, fold + 1}, {x + w, fold + 1}, {x + w + 26, fold - h}, {x - w + 26, fold - h}},
                along({0, fold}, {0, fold - h}, {Paint(0x6a2a58u, .42f), Paint(0x6a2a58u, .0f)}));
        for (float side : {-1.f, 1.f}) // a drawn border
            for (auto [in, w] : {std::pair{0.f, 2.2f}, {6.f, 1.f}})
                p.stroke({{side * (296 - in), -228}, {side * (303 - in), foot}}, w, rose.with(.5f));
        p.stroke({{-292, -228}, {292, -228}}, 2, rose.with(.45f));
        vine(-1);
        vine(1);
        for (float x : {-292.f, 292.f})
            kit::sign(p, {x, -228}, 9, kit::Star, 0xf0a040u);
    }
};

void talebook(const Thing& t) {
    Book all{t.pen};
    all.room();
    all.sky();
    all.cloud({-196, 318}, 118, 0xffffffu);
    all.cloud({214, 330}, 104, 0xffffffu);
    all.paper(all.slope(30, 50, 3, -299, 299), 0x8ea0e0u, 0x6a78c8u, fold, 60);
    all.cloud({-128, 108}, 92, 0xfff0f4u);
    all.cloud({196, 96}, 112, 0xfff0f4u);
    all.castle();
    all.woods();
    all.text();
}

void thread(const Thing& t) { // number: the girl
    const Book all{t.pen};
    if (t.number == 1)
        all.thread({{-152, 60}, {-128, 96}, {-158, 128}, {-134, 176}, {-214, 226}, {-272, 190}}, 0xf04890u);
    else if (t.number == 2)
        all.thread({{154, 58}, {128, 92}, {156, 130}, {134, 178}, {200, 226}, {266, 204}}, 0x18b890u);
    else
        all.thread({{46, 246}, {70, 232}, {84, 252}, {66, 280}, {92, 300}, {146, 276}}, 0xff9a30u);
}

void word(const Thing& t) { // number: 0 a hole in the page, 1 and 2 a piece of paper, 3 the first missing character
    const Pen p = t.pen.moved({0, 0}, t.number == 1 ? 3.f : t.number == 2 ? -3.f : t.number == 3 ? 5.f : 0.f);
    Path cut;
    Luck next{unsigned(t.number) * 77 + 5};
    for (int side = 0; side < 4; ++side)
        for (int i = 0; i < 5; ++i) {
            const float k = -40 + 80 * float(i) / 5, r = 41 + next(-1.6f, 1.6f);
            cut.push_back(side == 0 ? Vec2{k, r} : side == 1 ? Vec2{r, -k} : side == 2 ? Vec2{-k, -r} : Vec2{-r, k});
        }
    if (t.number == 0) {
        p.glow({0, 0}, 50, Paint(0xffa020u, .8f));
        p.fill(grown(cut, 4), {0xf0a030u, 0, 0});
        p.fill(cut, {0xb8708cu, 0, 0});
        p.inside(cut).moved({2, -5}).fill(cut, {0xf0d4ccu, 0, 0});
        return;
    }
    p.moved({3, -5}).fill(cut, {plum.with(.35f), 0, 0});
    p.fill(cut, {t.number == 3 ? 0xfff2b8u : 0xfffaf0u, 1.1f, .5f, 10});
    p.fill(grown(cut, -4), {t.number == 3 ? 0xf0a030u : 0xf0b0c4u, 0, 0}, grown(cut, -6));
}

void strip(const Thing& t) { // the place for the end of the story; number 1: it can be written
    const Pen& p = t.pen;
    const float w = t.half.x - 6, h = t.half.y - 7;
    if (t.number == 1) {
        p.fill(slab({-w + 3, -h - 5}, {w + 3, h - 5}, 10), {plum.with(.2f), 0, 0});
        p.fill(slab({-w, -h}, {w, h}, 10), {0xffc83cu, 1.4f, .9f, 10});
        p.fill(slab({-w + 6, -h + 6}, {w - 6, h - 6}, 7), {0xfff0a8u, .6f, .4f, 12});
        return;
    }
    p.fill(slab({-w + 3, -h - 5}, {w + 3, h - 5}, 10), {plum.with(.2f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 10), {0xffe2e6u, 1.2f, .4f, 8});
    for (float y : {-h + 8, h - 8})
        for (float x = -w + 14; x < w - 20; x += 20)
            p.stroke({{x, y}, {x + 11, y}}, 2.4f, rose.with(.7f));
    for (float x : {-w + 8, w - 8})
        for (float y = -h + 14; y < h - 16; y += 18)
            p.stroke({{x, y}, {x, y + 10}}, 2.4f, rose.with(.7f));
}

void rays(const Thing& t) {
    t.pen.beams({0, 0}, 49, 14, Paint(0xffc860u, .5f));
    t.pen.glow({0, 0}, 42, Paint(0xffd070u, .8f));
}

void spell(const Thing& t) { // a girl's book, which pays for a fight
    const Pen p = t.pen.moved({0, 0}, -8);
    const Paint c = t.number == 1 ? Paint(0xe85a96u) : t.number == 2 ? Paint(0x2fa890u) : Paint(0x6a3fc4u);
    p.fill(slab({-32, -42}, {36, 38}, 6), {mix(c, dark, .3f), 1.6f, .6f, 6});
    p.fill(slab({-26, -38}, {34, 34}, 3), {page, 1, 0});
    p.fill(slab({-36, -36}, {28, 42}, 6), {c, 1.6f, .9f, 10});
    kit::sign(p, {-3, 4}, 20, t.number == 1 ? kit::Flame : t.number == 2 ? kit::Star : kit::Moon, 0xffe08cu);
}

void prize(const Thing& t) { // a parcel between the last pages
    const Pen& p = t.pen;
    p.glow({0, 0}, 50, Paint(0xffb030u, .8f));
    kit::thing(t, p, "gift", {0, 2}, .8f, 0xd8487eu);
}

constexpr Kind things[] = {
    {"talebook", talebook, Kind::Endless},
    {"taleThread", thread, Kind::Endless},
    {"taleWord", word},
    {"taleRays", rays, Kind::Icon, true},
    {"taleSpell", spell},
    {"talePrize", prize},
    {"taleStrip", strip, Kind::Layer},
};
} // namespace

FeatureArt TaleArt() { return {.things = things}; }
