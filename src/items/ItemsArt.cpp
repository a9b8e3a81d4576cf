// The workshop with its hearth, anvil, tools, and moonlight from the window; the armoury; and the new blade.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint stone(0x8a86a8u), night(0x12102cu);

Path arched(float half, float leg) { // outline of a door or hearth that stands on y = 0
    Path out{{-half, 0}, {-half, leg}};
    for (int i = 1; i < 32; ++i) {
        float a = 3.1415927f * (1 - float(i) / 32);
        out.push_back({std::cos(a) * half, leg + std::sin(a) * half});
    }
    out.push_back({half, leg});
    out.push_back({half, 0});
    return out;
}

struct Smithy {
    Pen p;
    Paint fire{0xe8561eu}, heart{0xffb040u};                 // outer and inner colour of the flames
    static constexpr float foot = 74, mouth = 132, leg = 82; // foot of the wall; half the hearth's width
    float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9;

    Paint lit(Paint c, float by) const { return mix(c, fire, by); }

    void wall() const {
        kit::bricks(p, {left, foot}, {right, top}, 0x3a3560u, {{0, 190}, 400, lit(0xb8623eu, .5f)});
        p.area(box({left, 330}, {right, top}), along({0, top}, {0, 330}, {night.with(.75f), night.with(0)}));
    }
    void window() const {
        Pen w = p.moved({-226, 288});
        w.fill(arched(52, 58), {mix(stone, Paint(0x6080c0u), .3f), 1, .7f, 8});
        Pen in = w.moved({0, 8});
        Path pane = arched(42, 52);
        in.area(pane, along({0, 94}, {0, 0}, {0x182458u, 0x3a50a0u, 0x6a86d8u}));
        Pen view = in.inside(pane);
        kit::sun(view, {12, 60}, 15, kit::moonlight);
        kit::stars(view, 4, 7, 5, .8f);
        in.stroke({{0, 0}, {0, 94}}, 4, Paint(0x35355cu));
        in.stroke({{-42, 44}, {42, 44}}, 4, Paint(0x35355cu));
        p.light().area({{-262, 380}, {-190, 380}, {-110, 40}, {-300, 40}},
            along({0, 380}, {0, 40}, {Paint(0x8098d8u, .30f), Paint(0x8098d8u, .06f)}));
    }
    void hood() const {
        p.fill(curve({{-176, 330}, {-176, 330}, {-120, 400}, {-84, 480}, {-80, top}, {-80, top}, {80, top}, {80, top},
                   {84, 480}, {120, 400}, {176, 330}, {176, 330}}),
            {0x4a4468u, 1, .7f, 30});
        p.fill(slab({-184, 318}, {184, 338}, 5), {0xb87c44u, 1, .9f, 7});
        for (float x = -168; x < 180; x += 42)
            p.fill(oval({x, 328}, 3.4f, 3.4f), {0xf0c078u, .7f, .8f});
    }
    void hearth() const {
        Pen q = p.moved({0, foot});
        q.fill(arched(mouth * 1.34f, leg), {mix(stone, night, .45f), 1, .5f, 20});
        for (int i = 0; i < 11; ++i) { // the stones of the arch
            float from = 3.1415927f * float(i) / 11 + .02f, to = 3.1415927f * float(i + 1) / 11 - .02f;
            auto at = [&](float a, float far) {
                return Vec2{std::cos(a) * mouth * far, leg + std::sin(a) * mouth * far};
            };
            q.fill({at(from, 1.03f), at(from, 1.31f), at(to, 1.31f), at(to, 1.03f)},
                {mix(lit(stone, .4f), night, i % 2 ? .22f : .08f), .8f, .7f, 8});
        }
        for (float side : {-1.f, 1.f}) {
            for (int i = 0; i < 2; ++i) {
                float in = side * mouth * 1.03f, out = side * mouth * 1.31f, y = leg * .5f * float(i);
                q.fill(slab({std::min(in, out), y + 1}, {std::max(in, out), y + leg * .5f - 1}, 4),
                    {mix(lit(stone, .45f), night, i ? .08f : .2f), .8f, .7f, 8});
            }
        }
        Path opening = arched(mouth, leg);
        q.fill(opening, {0x2a0c18u, 1, 0});
        q.area(opening, along({0, mouth * 1.5f}, {0, 0}, {mix(night, fire, .15f), mix(night, fire, .5f), fire}));
        flames(q.inside(opening));
        q.fill(slab({-mouth * 1.42f, -10}, {mouth * 1.42f, 5}, 4), {lit(stone, .3f), 1, .7f, 6});
    }
    void flames(const Pen& q) const {
        q.light().glow({0, mouth * .2f}, mouth * 1.1f, heart.with(.75f));
        Luck next{19};
        for (int i = 0; i < 9; ++i) {
            float x = mouth * (-.8f + .2f * float(i)), w = mouth * .15f;
            float h = mouth * next(.45f, .8f) * (1.15f - std::abs(x) / mouth * .7f);
            Vec2 tip{x + w * next(-.6f, .6f), h};
            q.fill(curve({{x - w, 0}, {x - w * 1.1f, h * .3f}, {x - w * .2f, h * .62f}, tip, tip,
                       {x + w * .7f, h * .5f}, {x + w, 0}}),
                {mix(fire, heart, .3f).with(.85f), 0, 0});
            q.fill(curve({{x - w * .5f, 0}, {x - w * .6f, h * .22f}, {x, h * .55f}, {x, h * .55f},
                       {x + w * .5f, h * .2f}, {x + w * .5f, 0}}),
                {mix(heart, white, .35f).with(.9f), 0, 0});
        }
        for (int i = 0; i < 13; ++i) // coals
            q.fill(oval({mouth * (-.86f + .143f * float(i)), next(2, 9)}, mouth * .1f, mouth * .075f, next(-20, 20)),
                {mix(Paint(0x4a1c2cu), fire, next(0, .8f)), .8f, .6f, 5});
    }
    void tools() const {
        p.fill(box({136, 318}, {328, 330}), {0x6e4634u, 1, .7f, 6});
        struct Hook {
            float x, drop;
        };
        for (Hook hook : {Hook{164, 16}, {208, 22}, {254, 14}, {296, 20}})
            p.stroke({{hook.x, 318}, {hook.x, 318 - hook.drop}}, 2.4f, Paint(0x2c2240u));
        Pen hammer = p.moved({164, 258}, 180);
        hammer.fill(limb({0, -40}, {0, 20}, 3.6f, 3.6f), {wood, 1, .7f});
        hammer.fill(slab({-19, 16}, {19, 36}, 3), {0x8d95b8u, 1, .9f, 7});
        Pen tongs = p.moved({208, 244});
        for (float side : {-1.f, 1.f})
            tongs.stroke({{3 * side, 50}, {-8 * side, 4}, {9 * side, -22}, {3 * side, -44}}, 4.4f, Paint(0x596084u));
        tongs.fill(oval({0, 12}, 4.6f, 4.6f), {0xa8b0ccu, .8f, .8f});
        p.moved({254, 274}) // a horseshoe
            .band({{-14, -18}, {-19, 4}, {0, 24}, {19, 4}, {14, -18}}, 9, {0x8088a8u, 1, .8f, 4});
        Pen chisel = p.moved({296, 262}, 180);
        chisel.fill(limb({0, -34}, {0, -4}, 4.4f, 4.4f), {wood, 1, .7f});
        chisel.fill({{-4, -4}, {-6, 32}, {6, 32}, {4, -4}}, {0x9aa2c4u, 1, .8f, 4});
    }
    void ground() const {
        kit::floor(p, foot, p.low().y, lit(0x54476eu, .12f));
        kit::pool(p.light(), {0, 44}, 620, lit(0xb06838u, .4f).with(.5f));
    }
    void anvil(Vec2 at) const { // at: middle of the upper side
        Pen q = p.moved(at);
        kit::pool(q, {0, -116}, 210, night.with(.8f));
        q.fill(slab({-52, -118}, {52, -52}, 8), {leather, 1, .8f, 16}); // a tree stump with iron bands
        for (float y : {-64.f, -104.f})
            q.fill(box({-54, y - 5}, {54, y + 5}), {0x4a4c68u, .9f, .8f, 5});
        q.fill(curve({{-70, -58}, {-70, -58}, {-64, -44}, {-34, -36}, {-30, -24}, {30, -24}, {34, -36}, {64, -44},
                   {70, -58}, {70, -58}}),
            {0x545a7cu, 1, .9f, 12});
        q.fill(curve({{-74, 0}, {-74, 0}, {70, 0}, {70, 0}, {116, -5}, {116, -5}, {84, -22}, {50, -27}, {-56, -27},
                   {-74, -22}, {-74, -22}}),
            {0x6a7298u, 1, .9f, 10});
        q.area({{-72, 0}, {70, 0}, {112, -5}, {68, -8}, {-72, -8}},
            along({0, 0}, {0, -8}, {mix(heart, white, .5f).with(.95f), fire.with(.25f)}));
    }
    void plinth(Vec2 at) const { // a stand for the worn piece
        Pen s = p.moved(at);
        kit::pool(s, {0, 0}, 180, night.with(.8f));
        s.fill(slab({-46, -8}, {46, 6}, 4), {mix(stone, Paint(0x8aa4e0u), .25f), 1, .7f, 6});
        s.fill(box({-36, 6}, {36, 44}), {mix(stone, Paint(0x6a80c0u), .3f), 1, .8f, 12});
        s.fill(slab({-46, 42}, {46, 56}, 4), {mix(stone, Paint(0xc0d4ffu), .45f), 1, .7f, 6});
    }
    void sparks() const {
        Luck next{7};
        for (int i = 0; i < 46; ++i) {
            float a = next(.5f, 2.64f), far = next(60, 330), r = next(1, 3);
            Vec2 at{std::cos(a) * far, 130 + std::sin(a) * far};
            p.light().glow(at, r * 4, fire.with(.5f));
            p.fill(oval(at, r, r * .8f), {mix(heart, white, next(.2f, .7f)), 0, 0});
        }
    }
};

void smithy(const Thing& t) {
    const Smithy all{t.pen};
    all.wall();
    all.window();
    all.hood();
    all.hearth();
    all.tools();
    all.ground();
    all.plinth({-206, 60});
    all.anvil({0, 118});
    all.sparks();
}

// Twice as high as wide, point up, still glowing at the guard. t.number: its quality.
void blade(const Thing& t) {
    const Pen& p = t.pen;
    const Paint c = t.number > 0 ? qualityOf(t.number) : t.own(0xb060f0u), pale = mix(c, white, .6f);
    const Paint brass(0xf6c64cu);
    p.moved({0, 24}, 0, {.5f, 1}).glow({0, 0}, 86, mix(c, white, .75f).with(.9f));
    Path edge{{-12, -36}, {-16, 12}, {-12, 62}, {0, 97}, {12, 62}, {16, 12}, {12, -36}};
    p.fill(edge, {0xf2f7ffu, .55f, .35f, 7});
    p.fill({{0, -36}, {0, 96}, {11.5f, 61.5f}, {15.4f, 12}, {11.6f, -36}}, {0xb4c6ecu, 0, 0});
    p.fill({{-3.4f, -36}, {-4.4f, 10}, {0, 68}, {4.4f, 10}, {3.4f, -36}}, {mix(c, night, .45f), .3f, .5f, 3});
    p.glow({0, 6}, 22, c.with(.8f));
    for (int i = 0; i < 5; ++i) { // runes
        float y = -26 + 15 * float(i);
        Path sign = i % 2 ? Path{{0, y + 5}, {2.4f, y}, {0, y - 5}, {-2.4f, y}} : box({-.9f, y - 5}, {.9f, y + 5});
        p.fill(sign, {mix(c, white, .82f), 0, 0});
    }
    p.area(edge, along({0, 4}, {0, -38}, {Paint(0xff9838u, 0), Paint(0xff7a24u, .75f)}));
    p.fill(limb({0, -76}, {0, -44}, 3.6f, 4), {0x4a2c54u, .5f, .7f, 4});
    for (int i = 0; i < 5; ++i)
        p.stroke({{-3.8f, -73 + 6.f * float(i)}, {3.8f, -70 + 6.f * float(i)}}, 1.7f, gold);
    for (float s : {-1.f, 1.f}) { // wings
        p.fill(curve({{2 * s, -46}, {16 * s, -46}, {32 * s, -34}, {42 * s, -12}, {42 * s, -12}, {30 * s, -22},
                   {30 * s, -22}, {27 * s, -13}, {27 * s, -13}, {17 * s, -27}, {17 * s, -27}, {13 * s, -21},
                   {13 * s, -21}, {2 * s, -32}}),
            {brass, .55f, .9f, 6});
        p.stroke({{8 * s, -40}, {22 * s, -35}, {35 * s, -20}}, 1.3f, Paint(0xfff2c0u, .9f));
    }
    p.fill(oval({0, -40}, 9.5f, 10.5f), {brass, .55f, .9f, 4});
    p.glow({0, -40}, 20, c.with(.9f));
    p.fill({{0, -32}, {6, -40}, {0, -48.5f}, {-6, -40}}, {c, .5f, .3f, 4});
    p.fill({{0, -32}, {-6, -40}, {0, -40}}, {pale, 0, 0});
    p.fill(oval({0, -81}, 6.4f, 6.4f), {brass, .55f, .9f, 4});
    p.fill(oval({0, -81}, 3, 3), {c, .3f, .9f, 3});
    struct Glint {
        Vec2 at;
        float r;
    };
    for (Glint g : {Glint{{0, 94}, 8}, {{-11, 34}, 5}, {{38, -14}, 4.5f}}) {
        p.glow(g.at, g.r * 1.6f, white.with(.8f));
        p.fill(star(g.at, g.r, g.r * .14f, 4), {white, 0, 0});
    }
}

// The armoury, where the teams get their equipment, in the colour of the weapon type.
struct Armoury {
    Pen p;
    Paint tone;
    static constexpr float foot = 150; // lower end of the wall
    float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9;

    void wall() const {
        kit::bricks(p, {left, foot}, {right, top}, mix(Paint(0x423c68u), tone, .12f),
            {{0, 330}, 420, Paint(0xd89058u)});
        p.area(box({left, 400}, {right, top}), along({0, top}, {0, 400}, {night.with(.7f), night.with(0)}));
        p.fill(slab({left, foot - 6}, {right, foot + 16}, 3), {mix(wood, night, .15f), 1, .7f, 8});
    }
    void rack(float side) const { // weapons on a board below the tabs
        Pen q = p.moved({side * 216, 0}, 0, {side, 1});
        q.fill(slab({-84, 230}, {84, 242}, 3), {wood, 1, .8f, 6});
        for (float x : {-70.f, 70.f})
            q.fill({{x - 6, 230}, {x + 6, 230}, {x, 214}}, {mix(wood, night, .25f), .8f, .6f});
        for (float x : {-56.f, -18.f, 20.f, 58.f}) { // swords, points downwards
            Pen s = q.moved({x, 252});
            s.fill({{-4, 0}, {4, 0}, {4, -58}, {0, -70}, {-4, -58}}, {steel, .8f, .8f, 3});
            s.fill(slab({-13, -2}, {13, 4}, 2), {gold, .8f, .8f, 3});
            s.fill(limb({0, 4}, {0, 20}, 3, 3), {leather, .8f, .7f});
            s.fill(oval({0, 23}, 4, 4), {gold, .7f, .8f});
        }
    }
    void ground() const {
        kit::floor(p, foot - 6, p.low().y, mix(Paint(0x6a5a86u), tone, .1f));
        Paint carpet = mix(tone, night, .25f);
        Path cloth{{-150, foot - 8}, {150, foot - 8}, {290, -60}, {-290, -60}};
        p.area(cloth, along({0, foot}, {0, -60}, {mix(carpet, night, .35f), carpet}));
        for (float side : {-1.f, 1.f})
            p.stroke({{side * 140, foot - 8}, {side * 274, -60}}, 4, gold);
        kit::pool(p.light(), {0, 70}, 560, Paint(0xb07848u, .35f));
    }
};

void armoury(const Thing& t) {
    Armoury all{t.pen, t.main};
    all.wall();
    all.ground();
    all.rack(-1);
    all.rack(1);
    kit::banner(t.pen, {0, 328}, 128, 176, t.main, kit::Sun); // below the tabs
    for (float x : {-112.f, 112.f})
        kit::flame(t.pen, {x, 250}, 96, kit::Torch);
}

void bench(const Thing& t) { // the table in front of the anvil, for the things to merge
    constexpr float w = 294;
    const float unit = t.half.x / 300, h = t.half.y / unit - 4;
    Pen p = t.pen.moved({0, 0}, 0, {unit, unit});
    kit::pool(p, {0, -h + 8}, 2 * w, night.with(.7f));
    for (float x : {-w + 40, w - 40})
        p.fill(slab({x - 16, -h}, {x + 16, 0}, 4), {mix(wood, night, .35f), 1, .7f, 8});
    p.fill(slab({-w, -h * .45f}, {w, h * .35f}, 5), {mix(wood, night, .12f), 1, .7f, 10});
    p.fill({{-w + 12, h}, {w - 12, h}, {w, h * .35f}, {-w, h * .35f}}, {mix(wood, Paint(0xffb070u), .25f), 1, .6f, 12});
    for (float x = -w + 90; x < w; x += 96)
        p.stroke({{x, h * .35f}, {x * .98f, h}}, 1.4f, night.with(.3f));
}

// --- signs on items in the bag ---

void chosenRim(const Thing& t) {
    Path out = slab({-48, -48}, {48, 48}, 14), in = slab({-41, -41}, {41, 41}, 9);
    t.pen.fill(slab({-50, -50}, {50, 50}, 16), {gold.with(.45f), 0, 0}, in);
    t.pen.fill(out, {0xffe9a0u, 1, .9f, 4}, in);
}

void ready(const Thing& t) { // there are enough pieces
    const Pen& p = t.pen;
    p.fill(oval({0, 0}, 44, 44), {0x4cb45cu, 2.5f, .8f, 14});
    p.fill({{0, 30}, {26, 2}, {11, 2}, {11, -26}, {-11, -26}, {-11, 2}, {-26, 2}}, {white, 0, .3f, 6});
}

void tick(const Thing& t) { // it is selected
    t.pen.fill(oval({0, 0}, 44, 44), {0x4cb45cu, 2.5f, .8f, 14});
    t.pen.stroke({{-22, -1}, {-6, -18}, {23, 18}}, 12, white);
}

void spotlight(const Thing& t) { // dusk around the new piece
    t.pen.area(kit::whole(t.pen),
        [](Vec2 at) { return Paint(0x070914u, .62f * kit::smooth(.9f, 1.04f, std::hypot(at.x / 210, at.y / 195))); });
}

constexpr Kind things[] = {{"armoury", armoury, Kind::Endless}, {"chosenRim", chosenRim}, {"ready", ready},
    {"tick", tick}, {"smithy", smithy, Kind::Endless}, {"bench", bench, Kind::Round}, {"blade", blade},
    {"spotlight", spotlight, Kind::Layer, true}};
} // namespace

FeatureArt ItemsArt() { return {.things = things}; }
