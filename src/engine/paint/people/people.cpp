// Heroes and townsfolk, with their weapons and clothes.
#include "engine/paint/people/body.h"

using namespace ink;

static void openEye(const Pen& e, const Body& a, const Nature& n) {
    const float wide = 3.5f * n.wide, high = 5 * n.high, upper = high * (1 - 2 * n.lid); // the edge of the lid
    const Pen in = n.lid > 0 ? e.inside(box({-6, -7}, {6, upper})) : e;
    in.fill(oval({0, 0}, wide, high), {white, 0, 0});
    in.fill(oval({-.4f, -.2f}, wide * .83f, high * .94f), {mix(a.iris, Paint(0u), .35f), 0, 0});
    in.fill(oval({-.4f, -1.8f}, 2.1f, 2.8f), {mix(a.iris, white, .3f), 0, 0});
    in.fill(oval({-.4f, .4f}, 1.3f, 2.f), {dark, 0, 0});
    in.fill(oval({-1.5f, std::min(2.2f, upper - 1.3f)}, 1.25f, 1.5f), {white, 0, 0});
    if (a.near()) { // two more lights in the eye
        in.fill(oval({.6f, -2.6f}, 1.1f, .8f), {mix(a.iris, white, .75f), 0, 0});
        in.fill(oval({1.1f, std::min(1.8f, upper - 1.5f)}, .6f, .7f), {white, 0, 0});
    }
    const float end = a.lady ? 3.4f : 2.8f; // length of the lashes
    if (n.lid > 0)
        e.stroke({{-wide - .4f, upper - .9f}, {-1.4f, upper + .3f}, {1.4f, upper + .3f}, {wide + .8f, upper - .5f}},
            1.8f, dark);
    else
        e.stroke({{-wide - .5f, 2.2f}, {-2.4f, high - .3f}, {1, high + .3f}, {wide + .7f, end}}, 1.8f, dark);
    if (a.near() && a.lady)
        e.stroke({{wide + .3f, std::min(3.f, upper - .6f)}, {wide + 2.1f, std::min(4.2f, upper + .8f)}}, 1.1f, dark);
}

static bool strikes(const Body& a) { return a.p.trail > .4f && a.f.weapon != Weapon::Lantern; }

static void mouth(const Pen& head, const Body& a, const Nature& n) {
    const Paint lip(0x8a3f3au);
    const float thick = a.near() ? 1.2f : 1.5f;
    if (a.p.eyes == Eyes::Laughing)
        return head.fill(
            curve({{-9.6f, -9}, {-9.6f, -9}, {-5, -10}, {-.4f, -9}, {-.4f, -9}, {-2, -14}, {-5, -15.4f}, {-8, -14}}),
            {0x9a2f3au, .8f, 0});
    if (a.p.eyes == Eyes::Pressed) return head.fill(oval({-5, -11.5f}, 2.2f, 2.6f), {0x8a2f3au, 0, 0});
    if (strikes(a)) // shouts
        return head.fill(
            curve({{-8.6f, -9.4f}, {-5, -9}, {-1.6f, -9.4f}, {-2.6f, -13.6f}, {-5, -14.6f}, {-7.6f, -13.4f}}),
            {0x9a2f3au, .8f, 0});
    switch (n.mouth) {
    case Mouth::Grin:
        head.fill(curve({{-8.4f, -9.8f}, {-8.4f, -9.8f}, {-5, -10.8f}, {-1.4f, -9.8f}, {-1.4f, -9.8f}, {-2.8f, -13},
                      {-5, -13.9f}, {-7.2f, -13}}),
            {0x9a2f3au, .8f, 0});
        if (a.near()) head.fill(curve({{-7.4f, -10.4f}, {-5, -11}, {-2.4f, -10.4f}, {-5, -12}}), {white, 0, 0});
        break;
    case Mouth::Smirk: // one corner is higher, and a tooth is visible
        head.stroke({{-7.6f, -11.8f}, {-5, -12.2f}, {-1.6f, -9.8f}}, thick, lip);
        if (a.near()) head.fill({{-4, -11.8f}, {-3.2f, -13}, {-2.6f, -10.9f}}, {white, 0, 0});
        break;
    case Mouth::Small: head.stroke({{-6.5f, -11.2f}, {-5, -11.9f}, {-3.5f, -11.2f}}, thick, lip); break;
    case Mouth::Firm: head.stroke({{-7.4f, -12.1f}, {-5, -11.2f}, {-2.4f, -12}}, thick, lip); break;
    case Mouth::Calm: head.stroke({{-7.2f, -11.5f}, {-4.6f, -11.8f}, {-2.4f, -11}}, thick, lip); break;
    case Mouth::Smile: head.stroke({{-7.6f, -10.8f}, {-5, -12.3f}, {-2.2f, -10.8f}}, thick, lip);
    }
}

struct Sight { // place of an eye in the face; nose: the side on which the nose is
    Pen pen;
    float nose;
};
static Sight sightOf(const Pen& head, int near) {
    return {head.moved({near ? 4.f : -13.f, -3}, 0, {near ? 1.f : .82f, 1}), near ? -1.f : 1.f};
}

static void brows(const Pen& head, const Body& a, float seen) {
    const Nature& n = natureOf(a.f);
    const float frown = strikes(a) ? std::max(n.frown, 2.2f) : n.frown;
    const float thick = (a.near() ? 1.2f : 1.5f) * (a.lady ? 1 : 1.3f);
    for (int near = 0; near < 2; ++near) {
        const auto [e, nose] = sightOf(head, near);
        const float low = 8.8f - 2 * n.lid;
        e.stroke({{3.8f * nose, low - frown}, {0, low + .8f}, {-3.8f * nose, low - .2f + frown * .3f}}, thick,
            mix(a.hair, dark, .5f).with(seen));
    }
}

static void marks(const Pen& head, const Body& a, const Nature& n) { // other marks in a face, such as wrinkles
    const unsigned which = a.f.seed >> 4 & 7;
    const bool merry = n.mouth == Mouth::Grin || n.mouth == Mouth::Small;
    if (merry && which < 4)
        for (Vec2 at : {Vec2{-9.6f, -7.4f}, {-7.4f, -8.4f}, {-5, -7.4f}, {-2.6f, -8.4f}, {-.4f, -7.4f}})
            head.fill(oval(at, .75f, .7f), {mix(a.skin, Paint(0x9a4a2au), .55f), 0, 0});
    else if (!a.lady && n.frown > 1.5f && which < 4) // an old scar
        head.stroke({{6.8f, 3.6f}, {7.6f, -3}, {7.2f, -9.6f}}, 1.3f, mix(a.skin, Paint(0x9a3a34u), .5f));
    else if (a.lady && n.slant > 5 && which < 4)
        head.fill(oval({2.4f, -11.4f}, .8f, .8f), {dark, 0, 0});
}

static void glasses(const Pen& head) {
    for (int near = 0; near < 2; ++near) {
        const Pen e = sightOf(head, near).pen;
        e.fill(oval({-.2f, -.4f}, 6, 6.2f), {white.with(.16f), 0, 0});
        for (auto [thick, color] : {std::pair{2.f, dark}, {1.1f, gold}}) {
            Path ring = oval({-.2f, -.4f}, 6 + thick / 2, 6.2f + thick / 2);
            e.fill(ring, {color, 0, 0}, oval({-.2f, -.4f}, 6 - thick / 2, 6.2f - thick / 2));
        }
    }
    head.stroke({{-8, -2.4f}, {-5.2f, -1.6f}, {-2.4f, -2.6f}}, 1.3f, gold);
}

void face(const Pen& head, const Body& a) {
    const Nature& n = natureOf(a.f);
    for (int near = 0; near < 2; ++near) {
        const auto [e, nose] = sightOf(head, near);
        if (a.p.eyes == Eyes::Closed) {
            e.stroke({{-3.4f, -1}, {0, -2.6f}, {3.4f, -1}}, 1.5f, dark);
        } else if (a.p.eyes == Eyes::Laughing || (a.p.eyes == Eyes::Winking && near)) {
            e.stroke({{-4.2f, -2.4f}, {-2.6f, 1}, {0, 2.2f}, {2.6f, 1}, {4.2f, -2.4f}}, 1.7f, dark);
        } else if (a.p.eyes == Eyes::Pressed) {
            e.stroke({{-3 * nose, 3}, {-3 * nose, 3}, {2.5f * nose, 0}, {2.5f * nose, 0}, {-3 * nose, -3}}, 1.6f, dark);
        } else {
            openEye(e.moved({0, 0}, -n.slant * nose), a, n);
        }
        const float blush = n.mouth == Mouth::Small ? .6f : n.frown > 1.5f ? .2f : .38f;
        e.fill(oval({near ? 2.f : -1.5f, -7}, 3.2f, 1.7f), {Paint(0xf0705eu, blush), 0, 0});
    }
    if (a.p.eyes != Eyes::Pressed) brows(head, a, 1);
    mouth(head, a, n);
    marks(head, a, n);
}

// --- peoples ---

enum class Ears { Round, Pointed, Long, Cat, Fox, Lion, Horned };
enum class Wings { None, Bat, Feathers };
enum class Tail { None, Thin, Bushy, Tufted };
struct Folk {
    std::string_view kind;
    Ears ears = Ears::Round;
    Tail tail = Tail::None;
    Wings wings = Wings::None;
    Vec2 body = {1, 1};                              // width and height of the body below the head
    bool onTop() const { return ears >= Ears::Cat; } // there is no room for a hat
};
static constexpr Folk folks[] = {
    {""},
    {"human"},
    {"folk"},
    {"elf", Ears::Long, {}, {}, {.96f, 1.07f}},
    {"halfElf", Ears::Pointed},
    {"dwarf", {}, {}, {}, {1.16f, .84f}},
    {"giantkin", {}, {}, {}, {1.17f, 1.1f}},
    {"winged", {}, {}, Wings::Feathers, {.98f, 1.03f}},
    {"cat", Ears::Cat, Tail::Thin},
    {"fox", Ears::Fox, Tail::Bushy},
    {"wolfkin", Ears::Cat, Tail::Bushy, {}, {1.03f, 1.05f}},
    {"lion", Ears::Lion, Tail::Tufted, {}, {1.08f, 1.06f}},
    {"imp", Ears::Horned, Tail::Thin, Wings::Bat},
    {"dragonkin", Ears::Horned, Tail::Tufted, {}, {1.04f, 1.07f}},
};
static const Folk& folkOf(const Figure& f) {
    auto known = std::ranges::find(folks, f.kind, &Folk::kind);
    return known == std::end(folks) ? folks[0] : *known;
}

static void rivets(const Pen& p, std::initializer_list<Vec2> all, Paint c, float r = .9f) {
    for (Vec2 at : all) {
        p.fill(oval(at, r, r), {mix(c, dark, .5f), 0, 0});
        p.fill(oval(at + Vec2{-.2f, .25f} * r, r * .7f, r * .7f), {mix(c, white, .5f), 0, 0});
    }
}

// Details of weapons on large figures.
static void weaponDetails(const Pen& w, const Body& a, Paint light) {
    switch (a.f.weapon) {
    case Weapon::Sword: // a groove, a stone in the guard, the wound grip
        w.stroke({{0, 6}, {0, 27}}, 1.3f, mix(steel, dark, .35f));
        w.stroke({{.5f, 6}, {.5f, 26}}, .5f, white);
        w.fill(oval({0, 2.2f}, 1.8f, 1.8f), {light, .5f, .9f, 2});
        for (float y : {-4.6f, -2.8f, -1.f})
            w.stroke({{-1.5f, y}, {1.5f, y + .8f}}, .5f, mix(leather, white, .4f));
        break;
    case Weapon::Bow: // the wound grip, golden ends
        w.fill(limb({-3, -4.5f}, {-3, 4.5f}, 2, 2), {leather, .7f, .6f, 2});
        for (float y : {-3.f, -1.f, 1.f, 3.f})
            w.stroke({{-4.8f, y}, {-1.2f, y + .9f}}, .5f, mix(leather, white, .45f));
        for (float side : {-1.f, 1.f})
            w.fill(oval({8.3f, 23.6f * side}, 1.7f, 1.7f), {gold, .6f, .9f, 2});
        break;
    case Weapon::Staff: // carved rings
        for (float y : {-17.f, -15.f, 11.f, 13.f})
            w.stroke({{-1.8f, y}, {1.8f, y + .5f}}, .9f, gold);
        w.stroke({{-.5f, -10}, {.2f, 0}, {-.4f, 9}}, .5f, mix(wood, white, .35f));
        break;
    case Weapon::Lance: // an edge in the light, a star on the flag
        w.stroke({{-.7f, 13}, {-.2f, 50}}, .8f, white);
        w.fill(star({-5.5f, 26.5f}, 2.9f, 1.2f, 5, 80), {a.d.trim, 0, 0});
        rivets(w, {{-3.6f, 8.6f}, {3.6f, 8.6f}}, gold, .8f);
        break;
    default: // the frame of the lantern and its flame
        w.fill(curve({{-10.5f, 20.6f}, {-10.5f, 20.6f}, {-8.4f, 17}, {-10.5f, 14.8f}, {-12.6f, 17}}),
            {0xff9a30u, 0, 0});
        for (float x : {-13.f, -8.f})
            w.stroke({{x, 14.2f}, {x + (x < -10 ? .5f : -.5f), 21.6f}}, .6f, mix(a.d.main, dark, .4f));
        w.fill(oval({-10.5f, 27}, 1.2f, 1.2f), {gold, .5f, .9f, 1.5f});
    }
}

// Draws what the figure holds. The hand is at 0, 0; the thing points up.
void weapon(const Pen& w, const Body& a) {
    if (a.bust) return;
    if (a.p.hands == Hands::Empty) return;
    if (a.f.tool) return tool(w, a);
    if (a.p.hands == Hands::Free) return;
    float power = a.p.power;
    Paint light = mix(a.iris, white, .35f);
    if (a.f.weapon == Weapon::Sword) {
        float wide = 2.6f + .7f * float(a.pick(3, 3));
        w.fill(curve({{-wide, 4}, {-wide, 4}, {-wide, 29}, {-wide, 29}, {0, 38}, {0, 38}, {wide, 29}, {wide, 29},
                   {wide, 4}, {wide, 4}}),
            {steel, 1, .7f, 3});
        w.stroke({{0, 6}, {0, 32}}, 1.1f, Paint(0xffffffu, .8f));
        w.fill(limb({0, -6}, {0, 3}, 1.5f, 1.5f), leather);
        w.fill(curve({{-7, 5}, {0, 2}, {7, 5}, {7, 2}, {0, -.5f}, {-7, 2}}), gold);
        w.fill(oval({0, -7}, 2.2f, 2.2f), gold);
    } else if (a.f.weapon == Weapon::Bow) {
        float pull = 4 + 15 * power;
        w.stroke({{8, 23}, {8, 23}, {8 + (power > .1f ? pull - 4 : 0), 0}, {8 + (power > .1f ? pull - 4 : 0), 0},
                     {8, -23}, {8, -23}},
            .8f, Paint(0xf4f0e0u));
        w.fill(curve({{9, 25}, {2, 18}, {-3, 7}, {-3.5f, 0}, {-3, -7}, {2, -18}, {9, -25}, {9, -25}, {5, -16},
                   {.5f, -6}, {0, 0}, {.5f, 6}, {5, 16}, {9, 25}}),
            {a.d.trim, 1, .6f, 3});
        if (power > .1f) {
            w.stroke({{pull + 4, 0}, {-16, 0}}, 1.3f, wood);
            w.fill(curve({{-22, 0}, {-22, 0}, {-15, 2.6f}, {-15, 2.6f}, {-15, -2.6f}, {-15, -2.6f}}),
                {steel, .7f, .3f});
        }
    } else if (a.f.weapon == Weapon::Staff) {
        w.fill(limb({0, -24}, {0, 22}, 1.5f, 1.7f), wood);
        w.fill(curve({{0, 20}, {-7, 24}, {-7, 33}, {-3, 38}, {-3, 38}, {-4, 32}, {-3, 27}, {0, 25.5f}, {3, 27}, {4, 32},
                   {3, 38}, {3, 38}, {7, 33}, {7, 24}}),
            gold);
        w.glow({0, 32}, 13 + 15 * power, light.with(.75f));
        w.fill(oval({0, 32}, 4 + power, 4 + power), {light, .7f, .6f, 4});
        w.fill(oval({-1.2f, 33.4f}, 1.3f, 1.3f), {white, 0, 0});
    } else if (a.f.weapon == Weapon::Lance) {
        w.fill(limb({0, -16}, {0, 8}, 1.7f, 1.7f), wood);
        w.fill(curve({{.5f, 32}, {-9, 30}, {-15 - a.p.sway, 26}, {-15 - a.p.sway, 26}, {-8, 22}, {.5f, 21}}),
            {a.d.main, 1, .4f});
        w.fill(plank({0, 8}, {0, 54}, 2.8f, .3f), {steel, 1, .7f, 3});
        w.fill(curve({{-6, 7}, {-6, 7}, {6, 7}, {6, 7}, {2.6f, 13}, {-2.6f, 13}}), gold);
    } else {
        w.fill(curve({{-1.3f, -24}, {-1.3f, 22}, {-3, 28}, {-7, 29}, {-10, 26}, {-10, 26}, {-11.5f, 28}, {-8, 32},
                   {-2, 31}, {1.5f, 24}, {1.3f, -24}, {1.3f, -24}}),
            gold);
        w.glow({-10.5f, 18}, 15 + 16 * power, Paint(0xffdf8au, .85f));
        w.fill(curve({{-14.5f, 22}, {-14.5f, 22}, {-6.5f, 22}, {-6.5f, 22}, {-5.5f, 14}, {-5.5f, 14}, {-15.5f, 14},
                   {-15.5f, 14}}),
            {0xfff2b8u, 1, .2f});
        w.fill(curve({{-16, 21.5f}, {-10.5f, 26.5f}, {-10.5f, 26.5f}, {-5, 21.5f}, {-5, 21.5f}, {-16, 21.5f}}),
            {a.d.main, 1, .4f});
        w.fill(plank({-16, 13.5f}, {-5, 13.5f}, 1.2f, 1.2f), {a.d.main, .7f, .3f});
    }
    if (a.near()) weaponDetails(w, a, light);
}

// Draws an arm and returns a pen for its hand.
static Pen arm(const Pen& body, const Body& a, Vec2 shoulder, float angle, float bend, float turn) {
    bool wide = a.f.weapon == Weapon::Staff || a.f.weapon == Weapon::Lantern;
    Vec2 elbow = shoulder + along(angle, 8.5f), hand = elbow + along(angle + bend, 8.5f);
    Paint sleeve = a.f.weapon == Weapon::Lance ? steel
                   : wide || a.f.uniform       ? Paint(a.d.main)
                   : a.pick(9, 2)              ? Paint(a.d.second)
                                               : Paint(a.d.main);
    const Vec2 build = folkOf(a.f).body; // things have the same size in every hand
    Pen held = body.moved(hand, 0, {1 / build.x, 1 / build.y}).moved({0, 0}, turn - a.p.lean);
    body.fill(oval(hand + along(angle + bend, 1.5f), 3.7f, 3.7f), a.f.weapon == Weapon::Lance ? leather : a.skin);
    body.fill(limb(elbow, hand + along(angle + bend, -1), 4.2f, wide ? 5.6f : 3.6f), sleeve);
    body.fill(limb(shoulder, elbow, 4.8f, 4.3f), sleeve);
    return held;
}

static void fingers(const Pen& hand, const Body& a) { // closed around the thing in the hand
    if (a.bust || a.p.hands == Hands::Empty || (a.p.hands == Hands::Free && !a.f.tool) || a.f.tool == Tool::Nothing)
        return;
    const Paint skin = a.f.weapon == Weapon::Lance ? leather : a.skin;
    hand.fill(slab({-2.6f, -2.9f}, {2.5f, 2.9f}, 2.2f), {skin, .8f, .4f, 3});
    if (!a.near()) return;
    for (float y : {-1.f, 1.f})
        hand.stroke({{-2.3f, y}, {.9f, y}}, .55f, mix(skin, dark, .45f));
}

static void hairBehind(const Pen& head, const Body& a, int style) {
    Paint c = mix(a.hair, Paint(0x201838u), .22f);
    float s = a.p.sway;
    if (style == 1) {
        head.fill(curve({{-16, 8}, {-19, -6}, {-16, -20}, {0, -21}, {17, -21}, {22, -14}, {22, 6}, {4, 20}}), c);
    } else if (style == 2) {
        head.fill(curve({{-15, 8}, {-18, -10}, {-15, -30}, {-15, -30}, {0, -40}, {16 + s, -44}, {16 + s, -44},
                      {24 + s * .5f, -24}, {23, 4}, {6, 21}}),
            c);
    } else if (style == 3) {
        head.fill(curve({{14, 16}, {26, 20}, {35 + s * .5f, 8}, {33 + s, -12}, {26 + s * 1.5f, -26},
                      {26 + s * 1.5f, -26}, {24 + s, -8}, {16, 4}}),
            c);
        head.fill(oval({2, 0}, 20, 19), c);
        head.fill(oval({18, 12}, 3.5f, 5, 30), a.d.trim);
    } else if (style == 4) {
        for (float side : {-1.f, 1.f})
            head.fill(curve({{17 * side, 10}, {27 * side, 14}, {33 * side + s, -2}, {29 * side + s, -20},
                          {22 * side + s * 1.5f, -32}, {22 * side + s * 1.5f, -32}, {21 * side, -14}, {14 * side, 0}}),
                c);
        head.fill(oval({2, 0}, 20, 19), c);
    } else {
        head.fill(oval({2, 1}, 20, 19), c);
    }
}

using Points = std::initializer_list<Vec2>;
static constexpr Points fringes[] = { // from the ear across the forehead; the last one is for wild hair
    {{13, 2}, {8, 9}, {5, 4}, {5, 4}, {1, 10}, {-3, 4}, {-3, 4}, {-8, 10}, {-12, 4}, {-12, 4}, {-15, 8}, {-18, 1},
        {-18, 1}},
    {{13, 2}, {9, 10}, {5, 13}, {5, 13}, {-3, 11.5f}, {-12, 8}, {-18.5f, 0}, {-18.5f, 0}},
    {{13, 2}, {6, 6}, {-2, 14}, {-2, 14}, {-8, 11}, {-14, 7.5f}, {-18.5f, 1}, {-18.5f, 1}},
    {{13, 2}, {11, 5.5f}, {4, 5}, {-6, 4.5f}, {-16, 5}, {-19, -9}, {-19, -9}},
    {{13, 2}, {10, 10}, {10, 10}, {5, 6}, {5, 6}, {1, 13}, {1, 13}, {-5, 7}, {-5, 7}, {-9, 13}, {-9, 13}, {-14, 8},
        {-14, 8}, {-17, 10}, {-18, 4}, {-18, 4}}};
static constexpr Points overEye = {{13, 2}, {9, 10}, {5, 13}, {5, 13}, {-3, 10}, {-12, 2}, {-18, -8}, {-18, -8}};
static constexpr Points smooth = {{-22, 4}, {-18, 16}, {-6, 23}, {8, 22}, {19, 14}, {21, 0}, {18, -13}, {18, -13},
                            {13, -6}, {13, 2}},
                        spiky = {{-21, 3}, {-23, 12}, {-20, 17}, {-25, 25}, {-25, 25}, {-13, 23}, {-8, 31}, {-8, 31},
                            {0, 25}, {10, 32}, {10, 32}, {12, 23}, {26, 24}, {26, 24}, {21, 13}, {30, 6}, {30, 6},
                            {21, 0}, {24, -12}, {24, -12}, {13, -9}, {13, 2}};

static void hairFront(const Pen& head, const Body& a, bool wild) {
    Path all(wild ? spiky : smooth);
    const unsigned form = wild ? 4 : a.pick(5, a.lady ? 4 : 3);
    const bool hides = form == 1 && natureOf(a.f).lid > 0; // shy people hide one eye
    const Points& fringe = hides ? overEye : fringes[form];
    all.insert(all.end(), fringe.begin(), fringe.end());
    head.fill(curve(all), {a.hair, 1, .55f, 8});
    head.stroke({{-15, 13}, {-8, 17}, {2, 18.5f}, {9, 17}}, 2.2f, Paint(0xffffffu, .28f));
    if (!a.near()) return;
    Paint strand = mix(a.hair, dark, .35f).with(.55f);
    head.stroke({{1, 20}, {-5, 16}, {-9, 10}}, .7f, strand);
    head.stroke({{5, 20}, {4, 14}, {1, 9}}, .7f, strand);
    head.stroke({{11, 18}, {15, 10}, {16, 0}, {15, -8}}, .7f, strand);
}

// Details of hats on large figures.
static void hatDetails(const Pen& head, const Body& a, Paint light) {
    Paint main = a.d.main, trim = a.d.trim;
    float s = a.p.sway;
    switch (a.f.weapon) {
    case Weapon::Staff: { // stars on the cloth, a brooch on its band, a stitched brim
        struct Star {
            float x, y, r;
        };
        for (auto one : {Star{-3, 30, 3.6f}, {7, 36, 2.2f}, {10, 27, 2.8f}, {16, 44, 1.8f}})
            head.fill(star({one.x, one.y}, one.r, one.r * .4f, 5, 80), {mix(trim, white, .3f), 0, 0});
        head.fill(oval({-6, 18.5f}, 4, 4), {gold, .6f, .9f, 3});
        head.fill(oval({-6, 18.5f}, 2.4f, 2.4f), {light, .4f, .9f, 3});
        head.stroke({{-27, 9.5f}, {-16, 13.4f}, {0, 11.8f}, {18, 14.4f}, {27, 13}}, .8f,
            mix(main, white, .5f).with(.8f));
        break;
    }
    case Weapon::Lance: // a ridge, rivets, the strands of the plume
        head.stroke({{-10, 21}, {2, 24}, {13, 19}}, .9f, white.with(.7f));
        rivets(head, {{-17, 6.6f}, {-9, 9.4f}, {0, 9.9f}, {8, 7.4f}, {12.4f, 1.6f}}, trim);
        rivets(head, {{18, -8}, {19, 0}, {17, 8}}, steel, .8f);
        for (float k : {0.f, 1.f})
            head.stroke({{7, 29 + 3 * k}, {18, 32 + 2 * k}, {27 + s, 26 + k}, {31 + s, 19}}, .6f,
                mix(main, dark, .4f).with(.7f));
        break;
    case Weapon::Bow: // the quill, a stitched band
        head.stroke({{10, 21}, {19, 29}, {28 + s, 35}}, .8f, white.with(.8f));
        for (float x = -15; x < 19; x += 4.5f)
            head.stroke({{x, 13.5f}, {x + 2, 13.9f}}, .6f, mix(trim, dark, .5f));
        head.stroke({{-12, 18}, {0, 24}, {11, 22}}, .7f, mix(main, white, .45f).with(.7f));
        break;
    default: // folds and a pearled hem
        for (float x : {17.f, 20.f})
            head.stroke({{x, 14}, {x + 2, 0}, {x + 1 + s, -17}}, .7f, mix(a.d.second, dark, .3f).with(.5f));
        if (a.f.headwear) break;
        for (float x : {-16.f, -3.f, 3.f, 9.f})
            head.fill(oval({x, 13.4f - x * x * .008f}, 1, 1), {white, .3f, .5f, 1});
    }
}

static void hat(const Pen& head, const Body& a) {
    Paint main = a.d.main, second = a.d.second, trim = a.d.trim;
    float s = a.p.sway;
    if (a.f.weapon == Weapon::Staff) { // a pointed hat, its tip bent
        head.fill(curve({{-17, 12}, {-13, 26}, {-5, 38}, {6, 46}, {19 + s, 47}, {26 + s, 41}, {26 + s, 41},
                      {18 + s, 41}, {15, 34}, {19, 14}, {0, 9}}),
            main);
        head.fill(curve({{-17, 17}, {0, 14}, {19, 18}, {18, 23}, {0, 19}, {-16, 22}}), trim);
        head.fill(curve({{-31, 9}, {-18, 16}, {0, 14}, {20, 17}, {30, 14}, {24, 8}, {0, 5.5f}, {-22, 5}}), main);
    } else if (a.f.weapon == Weapon::Lance) { // an open helmet with a plume
        head.fill(curve({{2, 24}, {6, 35}, {18, 38}, {30 + s, 30}, {34 + s, 16}, {34 + s, 16}, {24, 20}, {14, 20}}),
            main);
        head.fill(curve({{-20, 5}, {-19, 17}, {-7, 26}, {8, 25}, {20, 16}, {22, 0}, {20, -13}, {20, -13}, {12, -14},
                      {12, -14}, {11, 0}, {6, 7}, {-8, 9}, {-20, 5}}),
            {steel, 1, .7f, 8});
        head.fill(curve({{-21, 8}, {-7, 12}, {8, 10}, {14, 2}, {11, -1}, {6, 6}, {-8, 8}, {-21, 4}}), trim);
    } else if (a.f.weapon == Weapon::Bow) { // a cap with a feather
        head.fill(curve({{8, 22}, {18, 34}, {30 + s, 38}, {30 + s, 38}, {28, 28}, {18, 18}}), {second, 1, .4f});
        head.fill(curve({{-27, 9}, {-27, 9}, {-15, 20}, {0, 28}, {14, 25}, {21, 13}, {21, 8}, {0, 11}, {-14, 10}}),
            main);
        head.fill(curve({{-20, 10.5f}, {0, 13.5f}, {21, 10}, {21, 14}, {0, 17.5f}, {-17, 14}}), trim);
    } else { // a veil under a circlet
        head.fill(curve({{-20, 10}, {-12, 23}, {3, 26}, {19, 18}, {24, 0}, {24 + s, -22}, {24 + s, -22}, {15, -20},
                      {14, 0}, {8, 13}, {-8, 14}}),
            {mix(second, white, .5f), 1, .4f});
        if (!a.f.headwear) {
            head.stroke({{-20, 9}, {-8, 13.5f}, {8, 13}, {16, 8}}, 2.4f, trim);
            head.fill(oval({-9, 13.5f}, 2.6f, 3.2f), {a.iris, .8f, .5f});
        }
    }
    if (a.near()) hatDetails(head, a, mix(a.iris, white, .35f));
}

// --- crowns and wreaths ---

static void crown(const Pen& p, const Body& a) {
    p.fill(curve({{-12, 0}, {-12, 8}, {0, 13}, {12, 8}, {12, 0}}), {0xa8283eu, .8f, .5f, 5}); // its lining
    p.fill({{-12.5f, -4}, {-16, 12}, {-7.5f, 4.5f}, {0, 16.5f}, {7.5f, 4.5f}, {16, 12}, {12.5f, -4}},
        {0xffcf5cu, 1, .8f, 5});
    for (Vec2 tip : {Vec2{-16, 13}, Vec2{0, 17.5f}, Vec2{16, 13}})
        p.fill(oval(tip, 2.3f, 2.3f), {0xfff0b8u, .8f, .7f, 2});
    p.fill(curve({{-13, -1}, {0, -3}, {13, -1}, {13, -1}, {12.5f, -5.5f}, {12.5f, -5.5f}, {0, -8}, {-12.5f, -5.5f},
               {-12.5f, -5.5f}, {-13, -1}}),
        {0xe8a23cu, 1, .8f, 3});
    for (float x : {-7.5f, 0.f, 7.5f})
        p.fill(oval({x, -5.4f + x * x * .02f}, 1.8f, 1.9f), {x == 0 ? 0xe8405au : 0x58b8ffu, .5f, .7f, 2});
    if (a.near()) p.stroke({{-11.5f, -2}, {0, -4}, {11.5f, -2}}, .7f, Paint(0xfff4c8u));
}

static void circlet(const Pen& p, const Body& a) {
    constexpr Vec2 ends[] = {{-20, -15}, {-9, -10.5f}, {7, -10}, {20, -16}};
    for (auto [thick, color] : {std::pair{5.4f, dark}, {3.4f, Paint(0xf6c050u)}})
        p.stroke({ends[0], ends[1], ends[2], ends[3]}, thick, color);
    p.fill(curve({{-14, -11}, {-8.5f, -1}, {-8.5f, -1}, {-3, -9.5f}, {-8.5f, -14}}), {0xffd468u, 1, .8f, 4});
    p.fill(oval({-8.5f, -9}, 2.4f, 3), {0x58b8ffu, .6f, .8f, 2});
    if (a.near()) p.stroke({{-19, -14}, {-9, -9.8f}, {7, -9.3f}, {19, -14.6f}}, .7f, Paint(0xfff4c8u));
}

static void wreath(const Pen& p, const Body& a) {
    constexpr int leaves = 10;
    for (int i = 0; i < leaves; ++i) { // from both ears to the forehead, each over the last one
        const bool far = i % 2;
        const float t = float(i / 2) / (leaves / 2 - 1), x = far ? -20 + 9 * t : 20 - 26 * t;
        const float y = -15 + 6 * std::sin((.25f + .75f * t) * 1.5708f);
        const Pen leaf = p.moved({x, y}, far ? -30 - 20 * t : 35 + 15 * t);
        const Paint green = i / 2 % 2 ? 0x5fae58u : 0x86c862u;
        leaf.fill(curve({{-2.6f, 0}, {0, 7.5f}, {0, 7.5f}, {2.6f, 0}, {0, -3.4f}}), {green, .9f, .6f, 3});
        if (a.near()) leaf.stroke({{0, -2}, {0, 5}}, .5f, mix(green, white, .5f));
    }
    for (Vec2 at : {Vec2{-15, -12}, Vec2{-8, -7}, Vec2{3, -8}, Vec2{14, -11}})
        p.fill(oval(at, 1.9f, 1.9f), {gold, .7f, .8f, 2});
}

void headwear(const Pen& head, const Body& a, Vec2 top, float wide) {
    static constexpr void (*all[])(const Pen&, const Body&) = {nullptr, crown, circlet, wreath};
    if (a.f.headwear) all[a.f.headwear](head.moved(top, 0, {wide / 40, wide / 40}), a);
}

// --- the whole figure, from back to front ---

static void cape(const Pen& hips, const Body& a) {
    float s = a.p.sway;
    hips.fill(curve({{-4, 23}, {9, 23}, {16, 8}, {20 + s * 1.4f, -13}, {20 + s * 1.4f, -13}, {8 + s, -16}, {-6, -13},
                  {-6, -13}}),
        mix(a.f.weapon == Weapon::Lance || a.f.uniform ? a.d.main : a.d.second, Paint(0x2a1c48u), .12f));
    if (!a.near()) return;
    hips.stroke({{15.4f, 7}, {19.4f + s * 1.4f, -12}}, 1.2f, a.d.trim); // a golden hem, folds
    hips.stroke({{19.4f + s * 1.4f, -12.2f}, {8 + s, -15}, {-5, -12}}, 1.2f, a.d.trim);
    hips.stroke({{11, 14}, {14 + s, 0}, {14 + s, -11}}, .8f, dark.with(.3f));
}

static void quiver(const Pen& hips, const Body& a) {
    Pen q = hips.moved({10, 16}, -32);
    for (float x : {-3.f, 0.f, 3.f})
        q.stroke({{x, 10}, {x * 1.3f, 18}}, 2.6f, x != 0 ? a.d.second : a.d.trim);
    q.fill(plank({0, -12}, {0, 11}, 4, 5), leather);
}

static void wings(const Pen& hips, const Body& a, Wings form) {
    for (float side : {-1.f, 1.f}) {
        const Pen w = hips.moved({2, 17}, side * (a.p.sway * 2 - 8), {side, 1});
        if (form == Wings::Bat) {
            w.fill(curve({{4, 0}, {16, 15}, {36, 22}, {36, 22}, {33, 12}, {38, 3}, {38, 3}, {29, 2}, {27, -8}, {27, -8},
                       {14, -4}}),
                {mix(a.d.main, Paint(0x30183cu), .55f), 1, .5f});
            continue;
        }
        const Paint plume = mix(white, a.d.second, .25f);
        for (float turn : {-26.f, -8.f, 10.f}) // the long feathers are below the short ones
            w.moved({8, 2}, turn)
                .fill(curve({{0, -3}, {14, -4}, {29, 0}, {29, 0}, {14, 5}, {0, 4}}), {plume, 1, .5f, 5});
        w.fill(curve({{2, -3}, {12, 0}, {22, 10}, {26, 19}, {26, 19}, {14, 15}, {4, 8}}), {white, 1, .5f, 5});
    }
}

static void tail(const Pen& hips, const Body& a, Tail form) {
    const float s = a.p.sway;
    const bool thin = form == Tail::Thin && a.f.kind == "imp";
    const Paint c = thin ? mix(a.d.main, dark, .45f) : mix(a.hair, dark, .1f);
    if (form == Tail::Bushy) {
        hips.fill(curve({{5, 1}, {16, -11}, {30 + s, -9}, {38 + 2 * s, 4}, {36 + 2 * s, 21}, {36 + 2 * s, 21},
                      {27 + s, 13}, {22 + s, 4}, {12, 5}}),
            {c, 1, .6f, 6});
        hips.fill(curve({{37.6f + 2 * s, 8}, {36 + 2 * s, 21}, {36 + 2 * s, 21}, {27.6f + s, 13.4f}, {32 + s, 12}}),
            {mix(c, white, .75f), 0, 0});
        return;
    }
    const float thick = thin ? 3.2f : form == Tail::Tufted ? 4 : 6.5f;
    for (float edge : {2.4f, 0.f})
        hips.stroke({{6, 0}, {18, -6}, {26 + s, 4}, {25 + 2 * s, 17}, {31 + 2 * s, 23}}, thick + edge,
            edge > 0 ? mix(c, dark, .7f) : c);
    if (form == Tail::Tufted)
        hips.fill(curve({{26 + 2 * s, 19}, {27 + 2 * s, 29}, {36 + 2 * s, 33}, {36 + 2 * s, 33}, {37 + 2 * s, 24},
                      {32 + 2 * s, 19}}),
            {mix(c, dark, .25f), 1, .5f, 4});
    if (thin) hips.fill({{27 + 2 * s, 20}, {29 + 2 * s, 32}, {37 + 2 * s, 23}}, c);
}

static void leg(const Pen& hips, const Body& a, int i) {
    float x = i ? 4.5f : -4;
    Vec2 foot{x - std::sin(a.p.legs[i] / 57.3f) * 17, -20 + a.p.lift[i] + a.p.drop};
    hips.fill(limb({x, 1}, foot + Vec2{0, 4}.turned(a.p.toes), 5.2f, 4.4f), mix(a.d.main, Paint(0x1a1a3au), .4f));
    hips.moved(foot, a.p.toes)
        .fill(curve({{5, 6.5f}, {-4, 6.5f}, {-9, 0}, {-8.5f, -4}, {-8.5f, -4}, {5, -4}, {5, -4}}),
            a.f.weapon == Weapon::Lance ? steel : leather);
}

static void robe(const Pen& hips, const Body& a) {
    float s = a.p.sway * .4f;
    bool pale = a.f.weapon == Weapon::Lantern;
    const Paint cloth = pale ? mix(a.d.second, white, .55f) : Paint(a.d.main);
    if (a.p.seated) { // the robe lies over the knees
        hips.fill(curve({{-8.5f, 22}, {-9.5f, 9}, {-16, 4}, {-21, -1}, {-21, -1}, {-20, -8}, {-20, -8}, {0, -9.5f},
                      {14, -9}, {14, -9}, {12, 0}, {9.5f, 10}, {9, 22}, {0, 25}}),
            cloth);
        hips.fill(curve({{-21.5f, 0}, {-21.5f, 0}, {-20.5f, -9}, {-20.5f, -9}, {-16.5f, -9}, {-16.5f, -9}, {-17, 2.5f},
                      {-17, 2.5f}}),
            {a.d.trim, .7f, .4f});
        hips.fill(curve({{-8, 21}, {-4, 8}, {2, 8}, {4, 22}}), {pale ? a.d.main : a.d.second, .7f, .3f});
        return;
    }
    hips.fill(curve({{-8.5f, 22}, {-9, 10}, {-13, -4}, {-15 + s, -16}, {-15 + s, -16}, {0, -18.5f}, {15 + 2 * s, -16},
                  {15 + 2 * s, -16}, {12, -2}, {9.5f, 10}, {9, 22}, {0, 25}}),
        cloth);
    hips.fill(curve({{-15 + s, -12.5f}, {0, -14.5f}, {15 + 2 * s, -12.5f}, {15.5f + 2 * s, -16}, {0, -18.5f},
                  {-15.5f + s, -16}}),
        {a.d.trim, .7f, .4f});
    hips.fill(curve({{-8, 21}, {-3, 8}, {-4, -13}, {-4, -13}, {2, -13}, {2, -13}, {2, 8}, {4, 22}}),
        {pale ? a.d.main : a.d.second, .7f, .3f});
}

static void stitches(const Pen& hips, const Body& a) { // of a robe
    float s = a.p.sway * .4f;
    for (int i = 0; i < 7; ++i) {
        float x = -12 + 4.f * float(i) + s;
        hips.fill(star({x, -11.2f + .012f * (x * x - 144)}, 1.5f, .6f, 4), {mix(a.d.trim, white, .45f), 0, 0});
    }
    for (float y : {14.f, -2.f, -8.f})
        hips.fill({{-1.2f, y + 1.8f}, {.2f, y}, {-1.2f, y - 1.8f}, {-2.6f, y}}, {a.d.trim, 0, 0});
    hips.fill(oval({-1, 19}, 2.6f, 2.8f), {gold, .5f, .9f, 2});
    hips.fill(oval({-1, 19}, 1.5f, 1.7f), {mix(a.iris, white, .35f), .3f, .9f, 2});
    hips.stroke({{-9.4f, 12}, {-11.6f, 0}, {-12.6f, -9}}, .7f, dark.with(.35f));
    hips.stroke({{8.6f, 6}, {10.6f, -3}, {12, -9}}, .7f, dark.with(.35f));
}

static void seams(const Pen& hips, const Body& a) { // of a tunic and the armour over it
    Paint hem = mix(a.d.main, white, .4f).with(.8f);
    hips.stroke({{-12, -5.4f}, {0, -7.2f}, {12, -5.4f}}, .8f, a.d.trim);
    hips.stroke({{-6, 1}, {-7, -5}}, .7f, dark.with(.35f));
    hips.stroke({{6, 1}, {7.4f, -5}}, .7f, dark.with(.35f));
    if (a.f.weapon == Weapon::Bow) { // laced
        for (float y : {11.f, 14.5f, 18.f}) {
            hips.stroke({{-3 - (y - 11) * .3f, y}, {-1 + (y - 11) * .3f + 2, y + 2.2f}}, .7f, hem);
            hips.stroke({{1 + (y - 11) * .3f, y}, {-3 - (y - 11) * .3f, y + 2.2f}}, .7f, hem);
        }
        return;
    }
    hips.stroke({{-1, 7.4f}, {-1.6f, 15}, {-1, 22}}, .9f, white.with(.75f)); // the ridge of the plate
    hips.stroke({{-8, 9.6f}, {0, 7.6f}, {7.4f, 9.6f}}, .7f, mix(steel, dark, .5f));
    rivets(hips, {{-7.6f, 19}, {-7.8f, 12.6f}, {7.6f, 19}, {7.8f, 12.6f}}, steel, .8f);
}

static void tunic(const Pen& hips, const Body& a) {
    int w = a.f.weapon;
    hips.fill(curve({{-9, 22}, {-10, 12}, {-8.5f, 5}, {-13, -7}, {-13, -7}, {0, -9}, {13, -7}, {13, -7}, {9, 5},
                  {10, 14}, {9, 22}, {0, 25}}),
        a.d.main);
    if (w == Weapon::Lance || w == Weapon::Sword) // a breastplate
        hips.fill(curve({{-9.5f, 21}, {-10, 13}, {-7, 8}, {0, 6}, {8, 8}, {10, 14}, {9, 21}, {0, 24}}),
            {w == Weapon::Lance ? steel : mix(steel, a.d.main, a.f.uniform ? .7f : .35f), 1, .7f});
    else
        hips.fill(curve({{-8, 23}, {-8, 23}, {-3, 8}, {-3, 8}, {4, 23}, {4, 23}}), {a.d.second, .7f, .3f});
}

static void belt(const Pen& hips, const Body& a) {
    bool plain = a.f.weapon == Weapon::Sword || a.f.weapon == Weapon::Bow;
    hips.fill(curve({{-9.5f, 5.5f}, {0, 4}, {9.5f, 5.5f}, {9.5f, 1.5f}, {0, 0}, {-9.5f, 1.5f}}),
        {plain ? leather : Paint(a.d.trim), .8f, .5f});
    hips.fill(oval({-3, 2.5f}, 2.6f, 2.4f), {a.d.trim, .8f, .6f});
}

static void beard(const Pen& head, const Body& a) {
    Paint c = mix(a.hair, dark, .08f);
    head.fill(curve({{-16, -5}, {-16, -5}, {-14, -16}, {-6, -26}, {4, -22}, {13, -12}, {16, 2}, {16, 2}, {9, -5},
                  {4, -13}, {-5, -15.5f}, {-12, -12}}),
        {c, 1, .5f});
}

static void ears(const Pen& head, const Body& a, Ears form) {
    if (form == Ears::Round) return;
    if (form == Ears::Pointed || form == Ears::Long) {
        const float far = form == Ears::Long ? 30 : 24;
        return head.fill(curve({{11, 2}, {18, 7}, {far, 9}, {far, 9}, {23, -2}, {13, -6}}), {a.skin, 1, .4f});
    }
    for (float x : {-11.f, 9.f}) {
        const Pen e = head.moved({x, 0});
        if (form == Ears::Horned) {
            e.fill(curve({{-4, 18}, {-6, 27}, {3, 35}, {3, 35}, {1.5f, 27}, {5, 18}}), {0xf4e0c8u, 1, .6f});
        } else if (form == Ears::Lion) {
            e.fill(oval({x < 0 ? -5.f : 5.f, 24}, 7, 7), {a.hair, 1, .5f, 5});
            e.fill(oval({x < 0 ? -5.f : 5.f, 24.5f}, 3.8f, 3.8f), {mix(a.skin, Paint(0xf08080u), .35f), 0, 0});
        } else {
            const float high = 38, out = x < 0 ? -5 : 5; // out: direction of the tips
            const float wide = form == Ears::Fox ? 9.5f : 8;
            const Path ear =
                curve({{-wide, 15}, {-wide, 15}, {out, high}, {out, high}, {wide, 15}, {wide, 15}, {0, 12}});
            e.fill(ear, a.hair);
            if (form == Ears::Fox) // dark tips
                e.inside(ear).fill(box({-12, high - 8}, {12, high}), {mix(a.hair, dark, .75f), 0, 0});
            e.fill({{-wide * .45f, 18}, {out * .8f, high - 8}, {wide * .5f, 18}},
                {mix(a.skin, Paint(0xf08080u), .35f), 0, 0});
        }
    }
}

static void headOf(const Pen& head, const Body& a) {
    const Folk& from = folkOf(a.f);
    bool folk = a.f.kind == "folk", furry = from.onTop(),
         hatted = a.f.weapon > Weapon::Sword && a.pick(13, 4) && !furry && !a.p.bare && !a.p.gown,
         wild = !a.lady && !hatted && !folk && (a.pick(15, 3) || from.ears == Ears::Lion);
    head.fill(
        curve({{-17, 6}, {-18, -4}, {-14, -13}, {-6, -18}, {4, -16}, {14, -9}, {17, 2}, {12, 14}, {0, 19}, {-12, 15}}),
        {a.skin, 1, .4f});
    face(head, a);
    const bool elven = from.ears == Ears::Pointed || from.ears == Ears::Long;
    if (!a.lady && !furry && !elven && (a.f.kind == "dwarf" || a.pick(17, folk ? 2 : 4) == 0)) beard(head, a);
    if (furry) ears(head, a, from.ears); // ears of beasts are above the hair
    hairFront(head, a, wild);
    if (a.p.eyes == Eyes::Open || a.p.eyes == Eyes::Winking) brows(head, a, .45f); // visible through the hair
    if (natureOf(a.f).glasses && !folk) glasses(head);
    if (!furry) ears(head, a, a.f.kind.empty() && a.pick(2, 9) == 0 ? Ears::Long : from.ears);
    const bool keeps = a.f.weapon == Weapon::Lance || a.f.weapon == Weapon::Lantern; // they stay on below a crown
    if (hatted && (keeps || !a.f.headwear)) {
        hat(head, a);
    } else if (!wild && !a.f.headwear && a.pick(14, 2)) { // a headband
        head.stroke({{-20, 6}, {-8, 11}, {8, 11}, {20, 5}}, 3, mix(Paint(a.d.trim), dark, .2f));
        head.fill(oval({-10, 10.5f}, 2.2f, 2.6f), {a.iris, .8f, .5f});
    }
    const bool between = furry && a.f.headwear == Headwear::Crown; // the crown sits between the ears
    headwear(head, a, between ? Vec2{-4, 22} : Vec2{-1, 21}, between ? 25 : 38);
}

static void shieldArm(const Pen& hips, const Body& a) {
    Pen shield = arm(hips, a, {8, 18}, 20 + a.p.back * .3f, 40, 0);
    auto form = [](float s) {
        return curve({{-11 * s, 12 * s}, {0, 15 * s}, {11 * s, 12 * s}, {11 * s, 12 * s}, {10 * s, -2 * s},
            {0, -15 * s}, {0, -15 * s}, {-10 * s, -2 * s}, {-11 * s, 12 * s}});
    };
    shield.fill(form(1), a.d.trim);
    shield.fill(form(.77f), {a.d.main, .5f, .6f});
    shield.fill({{0, 8}, {4.5f, 1}, {0, -6}, {-4.5f, 1}}, {a.d.second, .5f, .4f});
    if (a.near()) {
        rivets(shield, {{-9.4f, 10.4f}, {9.4f, 10.4f}, {-9, -1.5f}, {9, -1.5f}, {0, -13}}, a.d.trim);
        shield.fill({{0, 8}, {0, -6}, {-4.5f, 1}}, {white.with(.3f), 0, 0});
    }
}

static void person(const Body& a) {
    const Pose& p = a.p;
    int w = a.f.weapon;
    const Folk& from = folkOf(a.f);
    const bool plated = w == Weapon::Sword || w == Weapon::Lance;
    const Pen body = a.pen.moved({0, 0}, 0, from.body), hips = body.moved({-p.step, 25 - p.drop}, p.lean),
              head = hips.moved({-1, 26}, p.head).moved({0, 19}, 0, {1.1f / from.body.x, 1.1f / from.body.y});
    if (plated) cape(p.seated ? hips.moved({0, 8}, 0, {1, .65f}) : hips, a);
    if (w == Weapon::Bow) quiver(hips, a);
    if (from.wings != Wings::None && p.turn == 0) wings(hips, a, from.wings);
    if (from.tail != Tail::None) tail(hips, a, from.tail);
    hairBehind(head, a, a.lady ? 1 + int(a.pick(7, 4)) : a.pick(7, 4) == 0 ? 3 : 0);
    leg(hips, a, 0);
    const Pen held = arm(hips, a, {-7, 18}, p.front, p.elbows[0], p.weapon);
    weapon(held, a);
    fingers(held, a);
    leg(hips, a, 1);
    bool robed = w == Weapon::Staff || w == Weapon::Lantern;
    (robed ? robe : tunic)(hips, a);
    if (a.near() && !(robed && p.seated)) (robed ? stitches : seams)(hips, a);
    belt(hips, a);
    headOf(head, a);
    if (w == Weapon::Lance && p.hands == Hands::Armed && !a.f.tool)
        shieldArm(hips, a);
    else if (w == Weapon::Bow && p.power > .1f)
        arm(hips, a, {8, 18}, 60, 40 * p.power, 0);
    else
        arm(hips, a, {8, 18}, p.back, p.elbows[1], 0);
    if (plated)
        hips.fill(oval({8.5f, 19.5f}, 6, 5, -20), {w == Weapon::Lance ? steel : mix(steel, a.d.main, .3f), 1, .7f});
}

static constexpr Being all[] = {
    {"", person, -1, 67, 70, 92, true}, {"human", person, -1, 67, 70, 92, true}, {"elf", person, -1, 71, 70, 96, true},
    {"halfElf", person, -1, 67, 70, 92, true}, {"dwarf", person, -1, 56, 70, 81, true},
    {"giantkin", person, -1, 73, 72, 98, true}, {"winged", person, -1, 69, 70, 94, true},
    {"cat", person, -1, 73, 78, 100, true}, {"fox", person, -1, 74, 80, 103, true},
    {"wolfkin", person, -1, 76, 78, 103, true}, {"lion", person, -1, 72, 80, 101, true},
    {"imp", person, -1, 73, 78, 100, true}, {"dragonkin", person, -1, 76, 78, 103, true},
    {"folk", person, -1, 67, 70, 92}, // unarmed
};
std::span<const Being> people() { return all; }
bool isPerson(const Figure& f) { return std::ranges::count(all, f.kind, &Being::kind); }
