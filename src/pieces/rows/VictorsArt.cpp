// The banquet at which a contest rewards its players: podium, tables and guests, and the places where it is held,
// before a city, in a mine and in a throne hall.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- the banquet ---

const Paint ownCloth(0xf4b840u);                          // where the player is
const Paint metals[] = {0xf4c04cu, 0xc4d0e4u, 0xd8905cu}; // of the first three

void step(const Thing& t, bool own) { // a block of the podium; number: its place from the best
    const Pen& p = t.pen;
    const float w = t.half.x - 4, top = t.half.y - 22, foot = -t.half.y + 4;
    const Paint metal = metals[std::clamp(t.number, 1, 3) - 1], stone = mix(metal, 0xf4ecf4u, .72f);
    p.moved({0, foot}, 0, {1, .14f}).glow({0, 0}, w * 1.1f, dark.with(.7f));
    p.fill(box({-w + 6, foot}, {w - 6, top}), {mix(stone, 0x6c5080u, .3f), 1.8f, .7f, 14});
    p.fill(box({-46, foot}, {46, top}), {own ? ownCloth : Paint(0xb83048u), 1.2f, .5f, 14}); // its carpet
    for (float x : {-41.f, 41.f})
        p.stroke({{x, foot}, {x, top}}, 3, own ? white : gold);
    p.fill({{-w, top - 2}, {-w + 12, top + 18}, {w - 12, top + 18}, {w, top - 2}},
        {mix(stone, white, .5f), 1.4f, .3f, 9});
    p.fill(slab({-w, top - 12}, {w, top}, 4), {metal, 1.5f, .8f, 5});
}

void stepOfOthers(const Thing& t) { step(t, false); }
void ownStep(const Thing& t) { step(t, true); }

void glory(const Thing& t) { // light behind the first heap
    t.pen.light().glow({0, 0}, std::min(t.half.x, t.half.y), Paint(0xffe0a0u, .5f));
}

// Dishes and cups between the places of the guests, from a feast to a slice of bread.
void meal(const Thing& t, const Pen& p, int plain) {
    static constexpr std::string_view dishes[][4] = {{"meat", "fruit", "fish", "fruit"}, {"meat", "", "fruit", "fish"},
        {"bread", "", "fish", ""}, {"", "bread", "", ""}};
    constexpr float each = 62;
    int i = 0;
    for (float x = -t.half.x + 44; x < t.half.x - 40; x += each, ++i) {
        const std::string_view dish = dishes[plain][i % 4];
        if (dish.empty()) continue;
        p.fill(oval({x, -2}, 24, 6), {0xf4f0f8u, 1.1f, .6f, 4}); // its plate
        kit::thing(t, p, dish, {x, 10}, .34f, dish == "fruit" ? 0xe05848u : dish == "fish" ? 0x78a8d0u : 0xc87c40u, 3);
    }
    if (plain < 2)
        for (float x = -t.half.x + 13 + each / 2; x < t.half.x - 70; x += 3 * each)
            kit::flame(p, {x + 30, 0}, 34, kit::Candle);
}

void card(const Pen& p, Vec2 low, Vec2 high) { // on the cloth, with the places of the table
    p.fill(slab(low - Vec2{2, 4}, high + Vec2{2, -2}, 6), {dark.with(.35f), 0, 0});
    p.fill(slab(low, high, 6), {0xfff6e0u, 1.5f, .5f, 5});
    p.fill(slab(low + Vec2{3, 3}, high - Vec2{3, 3}, 4), {0xe0b060u, 0, 0},
        slab(low + Vec2{5, 5}, high - Vec2{5, 5}, 3));
}

void table(const Thing& t, bool own) { // number: 0 for the best guests to 3 for the last ones
    const Pen& p = t.pen;
    const int plain = std::clamp(t.number, 0, 3);
    const float w = t.half.x - 6, top = 12, back = 28, foot = -32;
    static constexpr unsigned cloths[] = {0xb83048u, 0x3c68b8u, 0x4c8c68u, 0xa87448u};
    const Paint cloth = own ? ownCloth : Paint(cloths[plain]);
    const bool bare = plain == 3 && !own, rich = plain < 2 || own;
    const Paint edge = bare ? cloth : rich ? gold : mix(cloth, white, .5f);
    p.moved({0, foot}, 0, {1, .05f}).glow({0, 0}, w * 1.1f, dark.with(.9f));
    for (float x : {-w + 26, 0.f, w - 26})
        p.fill(plank({x, top - 8}, {x, foot - 2}, 18, 14), {0x7c5038u, 1.4f, .6f, 5});
    p.fill({{-w, top - 2}, {-w + 12, back}, {w - 12, back}, {w, top - 2}}, {mix(cloth, white, .6f), 1.4f, .3f, 8});
    if (!bare) {
        constexpr int folds = 11;
        Path hem{{w, top}, {-w, top}};
        for (int i = 0; i <= folds * 6; ++i) {
            const float part = float(i) / (folds * 6);
            hem.push_back({-w + 2 * w * part, foot + 8 - 8 * std::abs(std::sin(part * folds * 3.1416f))});
        }
        p.fill(hem, {cloth, 1.6f, .6f, 12});
        for (int i = 0; i < folds; ++i) { // each fold is lit
            const float x = -w + 2 * w * (float(i) + .3f) / folds;
            p.area({{x + 4, foot + 4}, {x, top}, {x + 12, top}, {x + 22, foot + 3}}, white.with(.04f), white.with(.22f),
                foot, top);
        }
        if (rich) p.stroke({{-w + 2, foot + 16}, {w - 2, foot + 16}}, 3, gold.with(.85f));
    }
    p.fill(slab({-w, top - (bare ? 14.f : 5.f)}, {w, top + 3}, 3), {edge, 1.2f, .6f, 3});
    meal(t, p.moved({0, top + 8}), plain);
    card(p, {-308, foot + 2}, {-192, top + 5});
}
void tableOfOthers(const Thing& t) { table(t, false); }
void ownTable(const Thing& t) { table(t, true); }

void guest(const Pen& p, Vec2 feet, float high, Luck& next) { // eats, laughs or raises a mug
    static constexpr unsigned hairs[] = {0x6a4230, 0xe0b050, 0x3a3048, 0xb85a30, 0xd8d8e4, 0x4878c0},
                              skins[] = {0xf4c8a0, 0xf0bc94, 0xb07850},
                              cloths[] = {0x4a68b8, 0xb84a50, 0x4a9068, 0xc88a3c, 0x8a5aa8};
    static constexpr std::string_view deeds[] = {"toast", "eat", "cheer", "toast", "stand"};
    auto any = [&](auto& of) { return of[int(next(0, float(std::size(of)) - .01f))]; };
    const std::string_view deed = any(deeds);
    const Figure who{.kind = "folk",
        .tool = deed == "eat"     ? Tool::Spoon
                : deed == "toast" ? Tool::Mug
                                  : 0,
        .seed = unsigned(next(0, 1e9f))};
    const Pose pose = poseOf(who, deed, int(next(0, 7.9f)));
    const Paint wears = any(cloths);
    const float size = high / 100;
    people()[0].draw({p.moved(feet, 0, {next(0, 1) < .5f ? -size : size, size}), who, pose,
        {wears, mix(wears, white, .5f), gold}, Paint(any(skins)), Paint(any(hairs)), dark, next(0, 1) < .5f, true});
}

void guests(const Thing& t) { // number: how many; those in front cover the others
    constexpr float each = 54, high = 92;
    const float room = 2 * t.half.x - 70, foot = 20 - t.half.y;
    const int seats = std::max(1, int(room / each) + 1), many = std::max(t.number, 1);
    Luck next{unsigned(many * 7 + 2)};
    auto sit = [&](int count, float up, float size) {
        const float step = count > 1 ? std::min(each * 1.25f, room / float(count - 1)) : 0;
        for (int i = 0; i < count; ++i)
            guest(t.pen, {(float(i) - float(count - 1) / 2) * step + next(-3, 3), foot + up + next(-2, 2)}, size, next);
    };
    if (many > 3 * seats) sit(seats + 2, 34, high * .78f);
    if (many > seats) sit(std::min(many - seats, seats + 1), 19, high * .88f);
    sit(std::min(many, seats), 0, high);
}

// --- where it takes place ---

constexpr float horizon = 20; // where the ground begins

void otherTables(const Pen& p, Paint cloth) { // at both sides of a wide window
    kit::sideBySide(p, 640, [&](const Pen& in, int number) {
        if (!number) return;
        for (float y : {-110.f, -270.f, -430.f}) {
            const float w = 200 - y * .12f;
            kit::pool(in, {0, y - 34}, 2.5f * w, dark.with(.4f));
            kit::crowd(in, {-w + 36, y - 14}, {w - 36, y - 14}, 92, 8, unsigned(number * 5 - int(y)));
            in.fill({{-w, y}, {-w + 12, y + 16}, {w - 12, y + 16}, {w, y}}, {mix(cloth, white, .5f), 1.4f, .3f, 8});
            in.fill(slab({-w, y - 44}, {w, y + 2}, 6), {cloth, 1.6f, .6f, 12});
            for (float x : {-.5f, .1f, .6f})
                kit::flame(in, {x * w, y + 6}, 34, kit::Candle);
        }
    });
}

// The ground, with warm light around the tables and the marks of many feet.
void ground(const Pen& p, Paint color, Paint light) {
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(box(low, {high.x, horizon}),
        along({0, horizon}, {0, -568}, {mix(color, light, .35f), color, mix(color, dark, .45f)}));
    p.area(box({low.x, horizon - 90}, {high.x, horizon}), dark.with(.3f), dark.with(0), horizon - 90, horizon);
    Luck next{17};
    for (int i = 0; i < kit::many(p, 150); ++i) {
        const float down = next(0, 1), wide = 8 + 26 * down;
        const Vec2 at{next(low.x, high.x), horizon - 6 - 560 * down};
        p.fill(oval(at, wide, wide * .2f), {(i % 2 ? white : dark).with(next(.04f, .13f)), 0, 0});
    }
    for (float y : {-30.f, -240.f, -450.f})
        kit::pool(p.light(), {0, y}, 980, light.with(.3f));
}

void gate(const Thing& t) { // before the city, in the evening
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    constexpr float top = 268; // of the wall
    p.area(kit::whole(p), along({0, 568}, {0, 240}, {0x5c3c80u, 0xc85c80u, 0xffb070u}));
    kit::stars(p, 430, 40);
    kit::sun(p, {0, 330}, 74, kit::daylight);
    p.light().beams({0, 330}, 420, 20, Paint(0xffd890u, .26f));
    kit::cloud(p, {-210, 420}, 170, Paint(0xffc8b8u, .6f));
    kit::cloud(p, {220, 450}, 150, Paint(0xffc8b8u, .5f));
    p.fill(box({low.x, horizon - 8}, {high.x, top}), {0xa07888u, 1.6f, .5f, 16});
    kit::bricks(p, {low.x, horizon - 6}, {high.x, top - 4}, 0xb08088u, {{0, 120}, 380, Paint(0xffc080u, .6f)});
    kit::sideBySide(p, 80,
        [](const Pen& in, int) { in.fill(slab({-40, top - 6}, {10, top + 28}, 3), {0xc09898u, 1.5f, .7f, 6}); });
    const auto arch = [](float w, float h) {
        return curve({{-w, horizon - 8}, {-w, horizon - 8}, {-w, h * .62f}, {0, h}, {w, h * .62f}, {w, horizon - 8},
            {w, horizon - 8}});
    };
    p.fill(arch(136, 236), {0x6c4458u, 1.8f, .7f, 12});
    p.area(arch(118, 216), along({0, 216}, {0, horizon}, {0xffe8a8u, 0xffb468u}));
    kit::sideBySide(p, 640, [](const Pen& in, int) {
        constexpr std::tuple<float, unsigned, kit::Sign> cloths[] = {{-274.f, 0xd84c44u, kit::Flame},
            {-190.f, 0x3c9c68u, kit::Sun}, {190.f, 0x4878d8u, kit::Moon}, {274.f, 0xd84c44u, kit::Flame}};
        for (auto [x, color, sign] : cloths)
            kit::banner(in, {x, top - 14}, 68, 130, color, sign, kit::Pointed);
    });
    ground(p, 0xb88078u, 0xffc080u);
    otherTables(p, 0x8c4c68u);
}

void mine(const Thing& t) { // a cave with crystals and a gallery of wood
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    constexpr float gallery = 214;
    p.area(kit::whole(p), outwards({0, 240}, 520, {0x9080ccu, 0x544894u, 0x241f50u}));
    Luck next{41};
    for (int i = 0; i < kit::many(p, 46); ++i) // the rock above
        p.fill(kit::leafy({next(low.x, high.x), next(470, 600)}, next(46, 96), next(28, 60), unsigned(i + 3), 9),
            {mix(Paint(0x2c285cu), Paint(0x443c78u), next(0, 1)), 1.2f, .5f, 12});
    kit::sideBySide(p, 640, [](const Pen& in, int) {
        for (float side : {-1.f, 1.f}) {
            for (auto [x, size, c] :
                {std::tuple{286.f, 190.f, 0x58b8f0u}, {234.f, 120.f, 0xc070e8u}, {312.f, 110.f, 0x68e0c0u}})
                kit::crystal(in, {side * x, gallery + 10}, size, c);
            in.light().glow({side * 280, gallery + 80}, 170, Paint(0x6090f0u, .4f));
            in.fill(plank({side * 170, horizon - 20}, {side * 170, 480}, 24, 22), {0x8c6048u, 1.6f, .7f, 6});
            kit::lantern(in, {side * 130, 462}, 74);
        }
        in.fill(plank({-320, 474}, {320, 474}, 26, 26), {0xa07450u, 1.6f, .7f, 6});
    });
    kit::boards(p, {low.x, gallery - 16}, {high.x, gallery + 12}, 28, 0xa87850u, 5);
    p.area(box({low.x, horizon - 9}, {high.x, gallery - 16}),
        along({0, gallery}, {0, horizon}, {0x241f50u, 0x4c4088u}));
    kit::sideBySide(p, 160, [](const Pen& in, int) {
        in.fill(plank({0, horizon - 10}, {0, gallery - 16}, 18, 16), {0x7c5440u, 1.5f, .6f, 6});
    });
    ground(p, 0x6454a0u, 0xffb870u);
    otherTables(p, 0x4c4890u);
}

void throne(const Thing& t) { // the hall of the queen
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 568}, {0, 0}, {0x3c1430u, 0x7c2440u, 0xb04450u}));
    kit::sideBySide(p, 640, [](const Pen& in, int) {
        for (float x : {-190.f, 190.f}) {
            in.fill(curve({{x - 56, 130}, {x - 56, 130}, {x - 56, 360}, {x, 440}, {x + 56, 360}, {x + 56, 130},
                        {x + 56, 130}}),
                {0xffd888u, 2.4f, .3f, 8});
            in.stroke({{x, 130}, {x, 434}}, 5, 0x8c4c40u);
            for (float y : {220.f, 310.f})
                in.stroke({{x - 56, y}, {x + 56, y}}, 5, 0x8c4c40u);
            kit::cone(in.light(), {x, 400}, {x * .4f, 0}, 280, Paint(0xffd080u, .35f));
        }
        for (float x : {-300.f, 300.f}) {
            in.fill(box({x - 26, horizon}, {x + 26, 600}), {0xc89078u, 1.6f, .7f, 10});
            in.fill(slab({x - 36, horizon - 8}, {x + 36, horizon + 26}, 3), {0xe0b090u, 1.5f, .7f, 5});
            kit::flame(in, {x, 220}, 62, kit::Torch);
        }
    });
    ground(p, 0xa85860u, 0xffc080u);
    otherTables(p, 0x8c2c48u);
    kit::rays(p.light(), {0, 260}, 330, 20, Paint(0xffd070u, .34f));
    kit::curtain(p, {-118, 560}, 74, 480, 0xb02c3cu); // behind the throne
    kit::curtain(p, {118, 560}, -74, 480, 0xb02c3cu);
    kit::steps(p, {150, 92}, {200, horizon - 30}, 16, 0xe0b8a8u, 0xb02c3cu, 3);
}

constexpr Kind things[] = {
    {"victorsGate", gate, Kind::Endless},
    {"victorsMine", mine, Kind::Endless},
    {"victorsThrone", throne, Kind::Endless},
    {"rankStep", stepOfOthers, Kind::Layer},
    {"rankStepOwn", ownStep, Kind::Layer},
    {"rankGlory", glory, Kind::Layer, true},
    {"rankTable", tableOfOthers, Kind::Layer},
    {"rankTableOwn", ownTable, Kind::Layer},
    {"rankGuests", guests, Kind::Layer},
};
} // namespace

FeatureArt VictorsArt() { return {.things = things}; }
