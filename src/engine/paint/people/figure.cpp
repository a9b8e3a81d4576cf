#include "engine/paint/feature.h"

using namespace ink;
static const Cloth clothes[] = {{0x3f62c9, 0xc4d4ff, 0xf0c45c}, {0xc23b4a, 0xf4dfc0, 0xf0c45c},
    {0x3c8f63, 0xe6d6a0, 0xe8b04a}, {0x7a4bb8, 0xe2ccff, 0xf3d27a}, {0x2a8d9e, 0xd0f4ec, 0xf0c45c},
    {0xd9822b, 0xffe8b8, 0x9a5a2c}, {0x49517e, 0xc9d2ef, 0xe8b04a}, {0xd4587e, 0xffe2e4, 0xf3d27a},
    {0x8a3f5c, 0xf1c9a5, 0xe8b04a}};
static constexpr unsigned skins[] = {0xffe0c8, 0xfad2ae, 0xeeb98e, 0xc98e66},
                          hairs[] = {0x45446e, 0x6e4430, 0xa8582f, 0xf0be55, 0xdfe3f2, 0xcf4a3a, 0x8fae62, 0x8b5ab8,
                              0xf29bb4, 0x4c6fc4},
                          irises[] = {0x3a6fd0, 0x2f9a6a, 0x8a4fc0, 0xb0662a, 0xc2404a, 0x2c9fb4};

// A crescent of light. from, to: angles, counted from above towards the front.
static void swoosh(const Pen& pen, Vec2 at, float r, float from, float to, float thick, Paint color) {
    Path out;
    for (int i = 0; i <= 12; ++i)
        out.push_back(at + along(180 - from - (to - from) * float(i) / 12, r));
    for (int i = 12; i >= 0; --i)
        out.push_back(at + along(180 - from - (to - from) * float(i) / 12, r - thick * std::sin(float(i) / 12 * 2.2f)));
    pen.fill(out, {color, 0, 0});
}

static void effect(const Body& a) { // the trace of an attack in the air
    float t = a.p.trail;
    if (t <= 0) return;
    Pen b = a.pen.moved({-a.p.step, 0});
    Paint light = mix(a.iris, white, .6f), shine(1, 1, .94f, .9f * t);
    if (a.f.weapon == Weapon::Sword) {
        swoosh(b, {-4, 42}, 57, 10, a.p.weapon + 5, 16, shine);
    } else if (a.f.kind == "ogre") {
        swoosh(b, {-4, 44}, 74, 0, 122, 20, shine);
    } else if (a.f.kind == "wolf" || a.f.kind == "bear") {
        for (float r : {44.f, 53.f, 62.f})
            swoosh(b, {4, 36}, r, 48, 115, 5, shine);
    } else if (a.f.weapon == Weapon::None) {
        return;
    } else if (a.f.weapon == Weapon::Bow) {
        b.stroke({{-34, 44}, {-66 - 20 * t, 44}}, 2.6f, shine);
    } else if (a.f.weapon == Weapon::Lance) {
        for (float y : {-9.f, 8.f, 0.f})
            b.stroke({{-30 - y, 40 + y}, {-72 + std::abs(y) * 2, 40 + y}}, y != 0 ? 1.6f : 3.4f, shine);
    } else { // sparks around the head of the staff, or around the lantern
        bool staff = a.f.weapon == Weapon::Staff;
        Vec2 middle = staff ? Vec2{-46, 62} : Vec2{-6, 52};
        for (int i = 0; i < 7; ++i) {
            float turn = float(i) * 2.4f + t, r = 3 + 2.5f * float(i % 3);
            b.fill(star(middle + Vec2{25 * std::cos(turn), 30 * std::sin(turn + t)}, r, r * .31f, 4),
                {(staff ? light : Paint(0xfff0a8u)).with(t), 0, 0});
        }
    }
}

static const Being& beingOf(const Figure& f) {
    auto in = [&](std::span<const Being> all) {
        auto found = std::ranges::find(all, f.kind, &Being::kind);
        return found == all.end() ? nullptr : &*found;
    };
    for (auto all : {people(), monsters()})
        if (auto* known = in(all)) return *known;
    for (auto& feature : featureArt())
        if (auto* known = in(feature.beings)) return *known;
    return people()[0];
}

// --- reading a figure from its name ---

static void say(Figure& f, const Figure& more) {
    if (!more.kind.empty()) f.kind = more.kind;
    if (!more.nature.empty()) f.nature = more.nature;
    if (more.weapon) f.weapon = more.weapon;
    if (more.sex != Sex::ByName) f.sex = more.sex;
    for (auto part : {&Figure::clothes, &Figure::hair, &Figure::skin, &Figure::eyes})
        if (!(more.*part).empty()) f.*part = more.*part;
    if (more.variant) f.seed = unsigned(more.variant) * 2654435761u;
    f.size *= more.size;
}

static void arm(Figure& f) {
    f.weapon = !beingOf(f).armed ? Weapon::None : f.weapon ? f.weapon : Weapon::Sword + int(f.seed % 5);
}

Figure figureOf(const std::string& name, const Figure& listed, const std::map<std::string, Figure>& words) {
    Figure f;
    f.seed = hashOf(name) * 2654435761u;
    f.seed = (f.seed ^ f.seed >> 15) * 2246822519u;
    f.seed ^= f.seed >> 13;
    std::string low = name;
    for (char& c : low)
        c = char(std::tolower(static_cast<unsigned char>(c)));
    std::vector<const std::pair<const std::string, Figure>*> said;
    for (auto& w : words)
        if (low.find(w.first) != low.npos) said.push_back(&w);
    std::stable_sort(said.begin(), said.end(), [](auto* a, auto* b) { return a->first.size() < b->first.size(); });
    for (auto* w : said)
        say(f, w->second); // the longest word counts most
    say(f, listed);
    arm(f);
    return f;
}

Figure stranger() {
    Figure f;
    f.weapon = Weapon::Sword;
    f.seed = 2654435761u;
    return f;
}

static Paint chosen(const std::string& rgb, Paint usual) {
    return rgb.empty() ? usual : Paint(unsigned(std::strtoul(rgb.c_str(), nullptr, 16)));
}

static Cloth clothOf(const Figure& f) {
    if (f.clothes.empty()) return clothes[(f.seed >> 8) % std::size(clothes)];
    Paint c = chosen(f.clothes, white);
    bool golden = c.r > .7f && c.g > .4f && c.b < .4f; // on golden clothes, a golden trim would be invisible
    return {c, mix(c, white, .72f), golden ? Paint(0x9a5a2cu) : gold};
}

// Width of the contour. For figures higher than 150 it grows more slowly than the figure.
static float contour(float unit) { return std::max(.8f, unit * 1.1f * std::pow(std::max(unit / 1.5f, 1.f), -.35f)); }

static Figure inGown(Figure f) {
    f.weapon = Weapon::Staff; // it has long clothes
    f.clothes = "7fb2ee";
    f.headwear = Headwear::None;
    return f;
}

static void paint(const Pen& from, const Figure& usual, const Pose& p, bool bust) {
    const Figure& f = p.gown ? inGown(usual) : usual;
    const bool upright = p.turn == 0 && p.at == Vec2{};
    const Pen pen = upright ? from : from.moved(p.at, p.turn);
    Body a{pen, f, p, clothOf(f), chosen(f.skin, skins[(f.seed >> 12) % 4]),
        chosen(f.hair, hairs[(f.seed >> 16) % std::size(hairs)]),
        chosen(f.eyes, irises[(f.seed >> 20) % std::size(irises)]),
        f.sex == Sex::ByName ? bool(f.seed >> 24 & 1) : f.sex == Sex::Woman, bust};
    beingOf(f).draw(a);
    effect(a);
}

// Draws light on the edges of a large figure that face upwards, inside the contour; it fades towards the feet.
static void lightEdges(Picture& p, float unit) {
    const Paint light(1, .95f, .82f);
    auto at = [&](int x, int y) -> const Paint* {
        return x < 0 || y < 0 || x >= p.w ? nullptr : &p.px[size_t(y) * size_t(p.w) + size_t(x)];
    };
    for (int y = 0; y < p.h; ++y) {
        float strength = .8f - .55f * float(y) / float(p.h);
        for (int x = 0; x < p.w; ++x) {
            Paint& c = p.px[size_t(y) * size_t(p.w) + size_t(x)];
            float bright = std::clamp((c.r + c.g + c.b - .8f) * 2, 0.f, 1.f); // the contour stays dark
            if (c.a < 1 || bright <= 0) continue;
            float open = 0;
            for (float far : {1.6f, 2.3f, 3.f}) {
                const Paint* out = at(x - int(far * unit * .45f), y - int(far * unit));
                open += out ? 1 - out->a : 1;
            }
            if (open > 0) c = mix(c, light, open / 3 * strength * bright);
        }
    }
}

// Turns everything below this row into gold, with a jagged edge that is slightly higher on one side.
static void gild(Picture& p, float edge, float high) {
    static const Paint metal[] = {0x2c1420u, 0x7a3c1cu, 0xc47a24u, 0xf0b03cu, 0xffdc74u, 0xfff6cau};
    auto jag = [](float x) { return std::abs(x - std::floor(x) - .5f) * 2; };
    for (int x = 0; x < p.w; ++x) {
        const float across = float(x) / high;
        const float from =
            edge - high * (.16f * (across - float(p.w) / high / 2) + .035f * jag(across * 9) + .02f * jag(across * 23));
        for (int y = std::max(0, int(from)); y < p.h; ++y) {
            Paint& c = p.px[size_t(y) * size_t(p.w) + size_t(x)];
            if (c.a <= 0) continue;
            const float bright = std::clamp(c.r * .33f + c.g * .52f + c.b * .19f, 0.f, .999f) * 5;
            const Paint gold = mix(metal[int(bright)], metal[int(bright) + 1], bright - std::floor(bright));
            const float torn = std::clamp(1 - (float(y) - from) / (.05f * high), 0.f, 1.f); // the broken edge shines
            c = mix(gold, Paint(0xfff8dcu), torn * .6f).with(c.a);
        }
    }
}

static float crownOf(const Figure& f) { return f.headwear == Headwear::Crown ? 20 : 0; } // additional height

float figureTop(const Figure& f) { return (beingOf(f).top + crownOf(f)) / 100 * f.size; }

void paintFigure(Picture& p, const Figure& f, std::string_view action, int frame, Vec2 feet, float high) {
    const float unit = high / 100;
    const Pose pose = poseOf(f, action, frame);
    paint(Pen(p, feet, unit * f.size, contour(unit)), f, pose, false);
    if (unit >= 1.5f) lightEdges(p, unit);
    if (pose.gold > 0) gild(p, feet.y - pose.gold * figureTop(f) * high, high * f.size);
}

// Draws head and shoulders of the figure in an oval of light.
void paintPortrait(Picture& p, const Figure& f) {
    const Being* v = &beingOf(f);
    float s = float(std::min(p.w, p.h)), u = s / (v->wide + crownOf(f)), middle = v->y + crownOf(f) / 2;
    Paint back = hue(float((f.seed >> 5) % 360), .42f, .66f);
    auto frame = box(0, 0, float(p.w), float(p.h), s * .1f);
    p.fill(frame, [&](float x, float y, float) {
        return mix(mix(back, Paint(0xffffffu), .35f), mix(back, Paint(0x101428u), .55f),
            std::clamp(std::hypot(x / float(p.w) - .5f, y / float(p.h) - .35f) * 1.5f, 0.f, 1.f));
    });
    Pose pose;
    pose.front = 15;
    paint(Pen(p, {p.w / 2.f - v->x * u, p.h / 2.f + middle * u}, u, contour(u)), f, pose, true);
    p.cut(frame);
    p.fill([&](float x, float y) { return std::max(frame(x, y), -frame(x, y) - std::max(1.5f, s * .02f)); },
        Paint(0xe6d3a0u, .85f));
}
