// The court of a faction: a hall in front of the rising sun, its seats, banners and signs, in the faction's colour. The
// number of each picture is the faction's id.
#include "engine/paint/feature.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;

struct Colors {
    Paint cloth, wall, night; // night: unlit parts
    kit::Sign sign;
};

Colors colorsOf(int faction) {
    const auto [cloth, sign] = blazonOf(faction);
    if (faction == 2) return {cloth, 0x5c3446u, 0x1e0c18u, sign};
    if (faction == 3) return {cloth, 0x30487cu, 0x0c1630u, sign};
    return {cloth, 0x2a5a5cu, 0x0c1c26u, sign};
}

const Paint rim(0xe8bd66u), dusk(0x0a1820u);

// --- the hall ---

// The top of the hall is the top of the picture. In a longer picture the dark floor below the steps goes on.
struct Hall : kit::Scene {
    const Thing& t;
    Colors c = colorsOf(t.number);
    static constexpr Vec2 sun{0, -188};

    void wall() const {
        p.area(box({left, -420}, {right, 9}), mix(c.wall, white, .08f), c.night, -400, 0);
        kit::bricks(p, {left, -410}, {right, 9}, c.wall, {sun, 350, 0xf0a868u});
        p.area(box({left, -410}, {right, 9}), c.night.with(0), c.night.with(.7f), -300, 0); // the dark vault
        const Paint rib = mix(c.wall, Paint(0xb8d0c8u), .42f), farRib = mix(c.wall, Paint(0xb8d0c8u), .18f);
        for (float s : {-1.f, 1.f}) {
            p.band({{s * 196, -150}, {s * 186, -60}, {s * 120, -6}, {s * 20, 30}}, 17, {rib, 1, .8f, 6});
            p.band({{s * 306, -170}, {s * 290, -70}, {s * 220, -6}, {s * 140, 20}}, 20, {farRib, 1, .8f, 6});
        }
    }
    void column(float x, float half, Paint stone) const { // lit on the side of the window
        const float toSun = x < 0 ? half : -half;
        p.fill(box({x - half, -400}, {x + half, -150}), {stone, 1, .9f, 12});
        p.area(box({x + toSun - 3, -398}, {x + toSun + 3, -152}), Paint(0xffd898u, .7f), Paint(0xffd898u, .5f), -398,
            -152);
        for (float flute : {-.3f, .3f})
            p.stroke({{x + flute * half, -390}, {x + flute * half, -158}}, 2, dark.with(.22f));
        p.fill(slab({x - half - 6, -156}, {x + half + 6, -138}, 4), {mix(stone, white, .2f), 1, .8f, 5});
    }

    static Path arch(float half, float low, float spring) {
        Path out{{-half, low}, {-half, spring}};
        for (float a = .08f; a < 3.1f; a += .08f)
            out.push_back({-std::cos(a) * half, spring + std::sin(a) * half * 1.06f});
        out.insert(out.end(), {{half, spring}, {half, low}});
        return out;
    }
    void window() const { // with the dawn behind the throne
        const float low = -330, spring = -196;
        p.light().glow({0, -190}, 340, Paint(0xffc070u, .5f));
        p.fill(arch(166, low, spring), {mix(c.wall, Paint(0xc8d8d0u), .5f), 1, .8f, 9});
        p.fill(arch(152, low, spring), {rim, .8f, .7f, 5});
        const Path glass = arch(146, low, spring);
        p.area(glass, along({0, -50}, {0, -270}, {0x6a5ab0u, 0xd08090u, 0xffb468u, 0xffe08au}));
        Pen in = p.inside(glass);
        in.light().glow(sun, 220, Paint(0xffe8a0u, .7f));
        in.beams(sun, 240, 15, Paint(0xfff6cau, .4f));
        in.fill(oval(sun, 108, 108), {0xfff7d2u, 0, .12f, 40});
        auto ridge = [&](float y, float high, float shift, Paint top, Paint below) {
            Path out{{-150, low}};
            for (float x = -150; x <= 151; x += 8)
                out.push_back(
                    {x, y + high * (std::sin(x * .03f + shift) * .6f + std::sin(x * .08f + shift * 2) * .3f)});
            out.push_back({150, low});
            in.area(out, top, below, low, y + high);
        };
        ridge(-246, 12, 1, 0xffcc88u, 0xf0a070u);
        ridge(-264, 8, 4, 0xd88c78u, 0x9a6a80u);
        for (float s : {-1.f, 1.f}) // birds
            in.stroke({{s * 70 - 7, -116}, {s * 70 - 2, -111}, {s * 70, -115}, {s * 70 + 2, -111}, {s * 70 + 7, -116}},
                1.6f, Paint(0x8a4a7au, .8f));
        const Paint bar = mix(c.wall, Paint(0x90a09cu), .4f);
        for (float s : {-1.f, 1.f}) {
            in.fill(plank({s * 96, -276}, {s * 96, -60}, 3, 3), {bar, .8f, .6f, 3});
            in.fill(plank({s * 96, -150}, {s * 148, -150}, 2.4f, 2.4f), {bar, .7f, .6f, 3});
        }
        p.fill(box({-158, -330}, {158, -299}), {mix(c.wall, dusk, .3f), .6f, .5f, 8}); // the sill
        p.fill(slab({-158, -300}, {158, -278}, 3), {mix(c.wall, Paint(0xc8d8d0u), .5f), 1, .8f, 6});
        p.fill(slab({-164, -282}, {164, -272}, 3), {rim, .8f, .8f, 4});
    }

    void floor() const {
        p.area(box({left, foot}, {right, -410}), mix(c.wall, c.night, .55f), c.night, -1100, -660);
        p.area({{-96, -680}, {96, -680}, {176, -1200}, {176, foot}, {-176, foot}, {-176, -1200}},
            mix(c.cloth, c.night, .72f), mix(c.cloth, c.night, .8f), foot,
            -690); // the far end of the carpet, in the dark
        for (float s : {-1.f, 1.f})
            p.area(
                {{s * 88, -690}, {s * 80, -690}, {s * 158, -1200}, {s * 158, foot}, {s * 168, foot}, {s * 168, -1200}},
                gold.with(.14f), gold.with(.14f), foot, -690);
        const Paint lit(0xffc890u);
        kit::steps(p, {340, -446}, {366, -672}, 36, mix(mix(c.wall, Paint(0xa0aca8u), .55f), lit, .04f), c.cloth);
        kit::steps(p, {318, -336}, {344, -478}, 32, mix(mix(c.wall, Paint(0xb4b0a8u), .72f), lit, .12f), c.cloth);
        kit::steps(p, {138, -290}, {164, -360}, 28, mix(Paint(0xc8b4a2u), lit, .2f), c.cloth);
        // light from the window on the steps
        Pen on = p.light();
        on.moved({0, -400}, 0, {1, .36f}).glow({0, 0}, 300, Paint(0xffc878u, .34f));
        on.area({{-90, -340}, {90, -340}, {190, -640}, {-190, -640}}, Paint(0xffe0a0u, .2f), Paint(0xffe0a0u, 0), -640,
            -340);
        for (float s : {-1.f, 1.f})
            p.moved({330 * s, -540}, 0, {.5f, 1}).glow({0, 0}, 250, c.night.with(.55f));
    }
};

void hall(const Thing& t) {
    Hall h{t.pen.moved({0, t.half.y}), t};
    h.wall();
    h.window();
    for (float s : {-1.f, 1.f}) {
        h.column(s * 196, 15, mix(h.c.wall, Paint(0xc0d4ccu), .48f));
        h.column(s * 308, 21, mix(h.c.wall, Paint(0xc0d4ccu), .24f));
        kit::banner(h.p, {s * 251, -110}, 62, 152, h.c.cloth, h.c.sign, kit::Split);
    }
    h.p.light().beams(Hall::sun, 430, 18, Paint(0xffd890u, .1f));
    h.floor();
}

// --- seats ---

// A chair with a high back. Whoever sits on it hides the sign.
struct Chair {
    Paint frame, cover, mark;
    float top, arch, line; // height of the back; how far it rises in the middle; width of contours
    void paint(const Pen& p, kit::Sign sign) const;
};

void Chair::paint(const Pen& p, kit::Sign sign) const {
    kit::pool(p, {0, -46}, 96, Paint(0x06141au, .75f));
    auto back = [&](float in) {
        const float x = 25 - in, high = top - 8 - in * .6f;
        return curve({{-x, -12}, {-x, -12}, {-x + 2, high}, {-x + 2, high}, {-12, top - in * .7f},
            {0, top + arch - in * .8f}, {12, top - in * .7f}, {x - 2, high}, {x - 2, high}, {x, -12}, {x, -12}});
    };
    for (float s : {-1.f, 1.f}) {
        p.fill(plank({s * 26, -48}, {s * 24, top - 4}, 4, 3.4f), {frame, line, .9f, 4});
        p.fill(oval({s * 24, top}, 4.4f, 4.8f), {frame, line, .9f, 4});
    }
    p.fill(back(0), {frame, line, .8f, 4});
    p.fill(back(5.5f), {cover, line * .8f, .8f, 9});
    kit::sign(p, {0, top * .4f}, 9, sign, mark);
    p.fill(slab({-28, -22}, {28, -12}, 4), {mix(cover, white, .22f), .8f, .9f, 5});
    p.fill(slab({-29, -30}, {29, -21}, 2), {frame, line, .8f, 4});
    for (float s : {-1.f, 1.f}) {
        p.fill(limb({s * 29, -3}, {s * 31, -21}, 3.4f, 3), {frame, line, .8f, 3});
        p.fill(oval({s * 29, -1}, 4.6f, 3.6f), {frame, .8f, .9f, 3});
        p.fill(plank({s * 26, -46}, {s * 26, -28}, 3.6f, 3.6f), {frame, line, .7f, 3});
    }
}

void throne(const Thing& t) {
    const Colors c = colorsOf(t.number);
    Chair{0xf0c45cu, 0xe9dcc0u, c.cloth, 40, 7, .5f}.paint(t.pen, c.sign);
}
void goldenSeat(const Thing& t) {
    const Colors c = colorsOf(t.number);
    Chair{0xf0c45cu, 0xe9dcc0u, c.cloth, 38, 7, .75f}.paint(t.pen, c.sign);
}
void woodenSeat(const Thing& t) {
    const Colors c = colorsOf(t.number);
    Chair{0xb98a52u, mix(c.cloth, dark, .25f), 0xffe08cu, 38, 2, .75f}.paint(t.pen, c.sign);
}

// --- circlet, banners and signs ---

void circlet(const Thing& t) { // lies on the cushion of a free seat
    const Pen& p = t.pen;
    p.light().glow({0, 4}, 50, Paint(0xfff0a8u, .5f));
    p.fill({{-36, -10}, {-40, 16}, {-20, 4}, {0, 26}, {20, 4}, {40, 16}, {36, -10}}, {gold, 1.4f, .9f, 8});
    p.fill(curve({{-36, -6}, {0, -14}, {36, -6}, {36, -14}, {0, -24}, {-36, -14}}), {0xe0a94au, 1.2f, .8f, 5});
    for (float x : {-20.f, 0.f, 20.f})
        p.fill(oval({x, x == 0 ? -17.f : -14.f}, 4, 4), {x == 0 ? 0xe8505au : 0x58b8ffu, .8f, .8f, 3});
}

void dawnRay(const Thing& t) { // falls from the window onto the right seat
    const float w = t.half.x, h = t.half.y;
    kit::cone(t.pen, {-w * .7f, h}, {w * .2f, -h + 30}, w * 1.35f, 0xffe6a8u);
}

void appoint(const Thing& t) { // a golden plus
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, Paint(0xffe070u, .6f));
    p.fill(oval({0, -3}, 35, 35), {Paint(0x1a1208u, .5f), 0, 0});
    p.fill(oval({0, 0}, 35, 35), {0xfff0b8u, 1.4f, .8f, 5});
    p.fill(oval({0, 0}, 29, 29), {0xf2a534u, .8f, 1, 18});
    for (Vec2 half : {Vec2{16, 4.6f}, Vec2{4.6f, 16}})
        p.fill(slab({-half.x, -half.y}, half, 3), {white, 1, .2f});
    p.fill(slab({-15, -4}, {15, 4}, 3), {white, 0, 0});
}

// The plate at the front of a step that names the post above. 0: the player's own post.
void plaque(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    auto form = [&](float in) {
        const float x = w - in, corner = w - 12 - in * .6f, y = h - in;
        return Path{{-x, 0}, {-corner, y}, {corner, y}, {x, 0}, {corner, -y}, {-corner, -y}};
    };
    const Paint inside = t.number > 0 ? mix(colorsOf(t.number).cloth, dusk, .66f) : Paint(0x8a5a1eu);
    p.moved({0, -2.5f}).fill(form(0), {Paint(0x04100eu, .5f), 0, 0});
    p.fill(form(0), {0xf0cf85u, 1, .8f, 4});
    p.fill(form(2.6f), {inside, .6f, .5f, 12});
}

void nameStrip(const Thing& t) { // a dark strip behind a name, fading out at both ends
    const float w = t.half.x, h = t.half.y;
    for (float s : {-1.f, 1.f})
        t.pen.area(box({std::min(0.f, s * w), -h + 1}, {std::max(0.f, s * w), h - 1}),
            along({0, 0}, {s * w, 0}, {Paint(0x06181au, .74f), Paint(0x06181au, .6f), Paint(0x06181au, 0)}));
}

// A name on hanging cloth. Tens of the number: the faction, from 0; ones: the group, 1 to 4. The cloth of the first
// group is taller and bears the faction's sign.
void pennon(const Thing& t) {
    const Pen& p = t.pen;
    const int group = t.number % 10;
    const Colors c = colorsOf(t.number / 10 + 1);
    const float w = t.half.x - 4, h = t.half.y - 4, in = 14;
    const Paint cloth = mix(c.cloth, mix(c.wall, Paint(0x3a6878u), .5f), std::clamp(float(group - 1) * .3f, 0.f, .9f));
    const Path all = curve({{-w + 4, h - 2}, {-w + 4, h - 2}, {w - 4, h - 2}, {w - 4, h - 2}, {w - 6, 0}, {w - 4, -h},
        {w - 4, -h}, {0, -h + in}, {0, -h + in}, {-w + 4, -h}, {-w + 4, -h}, {-w + 6, 0}});
    p.moved({2, -4}).fill(all, {Paint(0x040c10u, .45f), 0, 0});
    p.fill(all, {cloth, 1, .75f, 12});
    for (float s : {-1.f, 1.f})
        p.stroke({{s * (w - 9), h - 4}, {s * (w - 10.5f), 0}, {s * (w - 9), -h + 8}}, 1.6f, gold.with(.85f));
    for (float x : {-w * .45f, w * .3f}) // folds
        p.inside(all).area({{x - 7, h - 4}, {x + 7, h - 4}, {x + 4, -h + 12}, {x - 3, -h + 12}}, white.with(.13f),
            white.with(0), -h, h);
    if (group == 1) kit::sign(p, {0, -h * .34f}, 15, c.sign, 0xffd978u);
    p.fill(limb({-w - 1, h - 2}, {w + 1, h - 2}, 3, 3), {gold, .9f, .9f, 3});
    for (float s : {-1.f, 1.f})
        p.fill(oval({s * (w + 1), h - 2}, 3.6f, 3.6f), {0xffe9a8u, .8f, .9f, 3});
}

void rolledPennon(const Thing& t) { // the cloth of a free place
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    p.fill(slab({-w + 5, h - 17}, {w - 5, h - 5}, 5),
        {mix(colorsOf(t.number).wall, Paint(0x90a09cu), .35f), 1, .8f, 5});
    for (float x : {-w * .55f, w * .55f})
        p.fill(slab({x - 2.4f, h - 19}, {x + 2.4f, h - 2}, 1), {0x9a8a5cu, .7f, .6f, 2});
    p.fill(limb({-w - 1, h - 2}, {w + 1, h - 2}, 2.6f, 2.6f), {0x8a8468u, .9f, .8f, 3});
}

void salary(const Thing& t) { // an open chest with the daily gifts
    const Pen& p = t.pen;
    kit::pool(p, {0, -38}, 100, Paint(0x04100eu, .8f));
    auto lid = [](float w, float h) {
        return curve({{-w, 2}, {-w, 2}, {-w - 2, h * .57f}, {-w * .72f, h * .9f}, {0, h}, {w * .72f, h * .9f},
            {w + 2, h * .57f}, {w, 2}, {w, 2}});
    };
    p.fill(lid(39, 42), {0x8a5230u, 1, .8f, 8});
    p.fill(lid(33, 34), {0x4a2420u, .8f, .2f, 8});
    for (float x : {-29.f, 29.f})
        p.stroke({{x * 1.24f, 2}, {x * 1.22f, 22}, {x * .95f, 36}}, 4.6f, gold);
    p.light().glow({0, 12}, 44, Paint(0xffe080u, .8f));
    Luck next{4};
    for (int i = 0; i < 17; ++i) {
        Vec2 at{-31 + 62.f * float(i % 9) / 8 + next(-2, 2), 3 + 6 * float(i / 9) + next(-1, 3)};
        p.fill(oval(at, 6.4f, 5), {mix(gold, white, next(0, .3f)), .7f, .9f, 3});
    }
    struct Gem {
        Vec2 at;
        float r;
        unsigned color;
    };
    for (auto [at, r, color] : {Gem{{-15, 14}, 10, 0x58c0ffu}, {{7, 17}, 12, 0x6ad0ffu}, {{24, 10}, 8, 0xc08affu}}) {
        Pen gem = p.moved(at, 0, {r, r});
        gem.fill({{-1, .25f}, {-.55f, .85f}, {.55f, .85f}, {1, .25f}, {0, -1}}, {Paint(color), .9f, .7f, .5f});
        gem.fill({{-.35f, .25f}, {.35f, .25f}, {0, .85f}}, {white.with(.65f), 0, 0});
    }
    p.fill(slab({-40, -38}, {40, 4}, 3), {0xa8683au, 1, .8f, 12});
    p.stroke({{-37, -17}, {37, -17}}, 1.6f, dark.with(.35f));
    for (float x : {-29.f, 29.f})
        p.fill(box({x - 5, -38}, {x + 5, 4}), {gold, .8f, .8f, 4});
    p.fill(slab({-41, -1}, {41, 7}, 3), {gold, .9f, .9f, 4});
    p.fill(curve({{-9, 6}, {9, 6}, {9, -14}, {0, -18}, {-9, -14}}), {0xffdc84u, 1, .8f, 5});
    p.fill(oval({0, -5}, 2.8f, 4.4f), {dark, 0, 0});
}

void rule(const Thing& t) { // golden lines left and right of a plate
    const float w = t.half.x;
    for (float s : {-1.f, 1.f})
        t.pen.fill({{s * w, 0}, {s * 40, 1.3f}, {s * 40, -1.3f}}, {rim.with(.8f), 0, 0});
}

void courtTitle(const Thing& t) { // cloth of the faction with a golden edge, behind the title
    const Pen& p = t.pen;
    const Paint cloth = colorsOf(t.number).cloth;
    const float w = t.half.x - 4, h = t.half.y - 4;
    for (float s : {-1.f, 1.f})
        p.fill({{s * (w - 44), h - 22}, {s * w, h - 22}, {s * (w - 14), -h * .1f - 8}, {s * w, -h + 2},
                   {s * (w - 44), -h + 2}},
            {mix(cloth, dark, .35f), 1, .5f, 10});
    auto form = [&](float in) {
        const float half = w - 30 - in;
        auto bend = [&](float x) { return 6 * (1 - x * x / w / w); };
        Path out;
        for (int i = -12; i <= 12; ++i)
            out.push_back({half * float(i) / 12, h - in - bend(half * float(i) / 12)});
        for (int i = 12; i >= -12; --i)
            out.push_back({half * float(i) / 12, -h + 12 + in - bend(half * float(i) / 12)});
        return out;
    };
    p.fill(form(0), {0xf0cf85u, 1.2f, .6f, 6});
    p.fill(form(3.5f), {cloth, .5f, .8f, 26});
}

void crest(const Thing& t) { // a shield with the faction's sign
    const Colors c = colorsOf(t.number);
    kit::shield(t.pen, {0, 0}, 92, mix(c.cloth, dark, .2f), c.sign);
}

void flag(const Thing& t) { // the faction's flag on its pole
    const Pen& p = t.pen;
    const Colors c = colorsOf(t.number);
    p.fill(limb({-31, -46}, {-31, 44}, 3, 3), {0xb98a52u, 1, .9f, 4});
    p.fill(oval({-31, 46}, 5, 5), {gold, 1, .9f, 4});
    const Path cloth = curve({{-29, 40}, {-29, 40}, {-8, 44}, {16, 36}, {44, 40}, {44, 40}, {33, 16}, {33, 16},
        {44, -10}, {44, -10}, {16, -14}, {-8, -6}, {-29, -10}, {-29, -10}});
    p.fill(cloth, {c.cloth, 1.4f, .9f, 12});
    kit::sign(p, {2, 15}, 18, c.sign, 0xffd978u);
}

constexpr Kind things[] = {
    {"courtHall", hall, Kind::Endless},
    {"throne", throne},
    {"goldenSeat", goldenSeat},
    {"woodenSeat", woodenSeat},
    {"circlet", circlet},
    {"dawnRay", dawnRay, Kind::Layer, true},
    {"appoint", appoint},
    {"courtPlaque", plaque, Kind::Layer},
    {"nameStrip", nameStrip, Kind::Layer, true},
    {"pennon", pennon, Kind::Layer},
    {"rolledPennon", rolledPennon, Kind::Layer},
    {"salary", salary},
    {"courtRule", rule, Kind::Layer, true},
    {"courtTitle", courtTitle, Kind::Layer},
    {"factionCrest", crest},
    {"factionFlag", flag},
};
} // namespace

FeatureArt CourtArt() { return {.things = things}; }
