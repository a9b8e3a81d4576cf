// Two camps at a river, where an order chooses its friends and its rivals. Friends are on the other side of a bridge,
// in the evening sun; between rivals the bridge is broken, and it is night.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;
// The river and horizon pictures take one of these as their number. Only the value 1 is compared,
// so other numbers, 0 included, give the friendly picture.
enum With { Rivals = 1, Friends }; // the number of a picture, as LandWarData::Relation

// Each list is a gradient from the top of its area downwards: sky from the upper edge to the
// horizon, meadow from the distance to the river, river from the far bank to ours. Meadow needs at
// least three colours, because [1] and [2] are also read on their own.
struct Tones {
    std::vector<Paint> sky, meadow, river;
    Paint hill, wood, bank, light;
};

// Both sets are static, so the reference that River keeps stays valid after the call.
const Tones& tonesOf(int with) {
    static const Tones friends{{0x4c5ca8u, 0xc888a8u, 0xffc088u, 0xffe4a8u}, {0xd8c870u, 0x98b860u, 0x5c9c5cu},
        {0xffd898u, 0x6cb0c0u, 0x3c80a8u}, 0xa088a0u, 0x5c8c60u, 0x3c7450u, 0xffb860u},
        rivals{{0x0c1238u, 0x28285cu, 0x70406cu, 0xc05858u}, {0x6c5c7cu, 0x445070u, 0x2c4060u},
            {0x5c6c98u, 0x2c3c68u, 0x18244cu}, 0x40305cu, 0x2c3858u, 0x283454u, 0xa0b4f0u};
    return with == Rivals ? rivals : friends;
}

// With size 1 the wall is 108 wide and the peak is 122 above the foot; size scales the whole tent
// about that foot.
struct Tent {
    Vec2 at; // its foot
    float size;
};
// Declared early because River::ourTents draws tents too, before the body further down.
void tent(const Pen& pen, const Tent& tent, Paint cloth, bool open);

// --- the land between the camps ---

struct River {
    // Only the pen and friends are given when a River is made. The other members are computed from
    // these two in the order they are declared, so p and friends must stay first.
    Pen p;
    bool friends;
    const Tones& tones = tonesOf(friends ? Friends : Rivals);
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    // Both are measured from the lower edge, so the river stays 92 wide and a higher window only
    // gets more meadow. y grows upwards, which makes far the larger number.
    float far = p.low().y + 296, near = p.low().y + 204; // the two banks
    static constexpr float bridge = 142;

    void meadow() const {
        p.area(box({low.x, far}, high), along({0, high.y - 150}, {0, far}, tones.meadow));
        const Paint trodden = mix(tones.meadow[1], friends ? Paint(0xffe8b0u) : Paint(0x8c7c90u), .5f);
        // The outline starts with two points just below the bank, goes up the left edge and comes
        // back down the right one. With both loops in the same direction the shape would cross
        // itself.
        Path way{{bridge + 46, far - 6}, {bridge - 46, far - 6}}; // to the bridge, between the tents
        for (float y = far; y < high.y; y += 20)
            way.push_back({wayAt(y) - wide(y), y});
        for (float y = high.y; y > far; y -= 20)
            way.push_back({wayAt(y) + wide(y), y});
        p.fill(way, {trodden, 0, .4f, 6});
        Luck next{4};
        int waves = 2;
        for (float y = far + 60; y < high.y - 120; y += 84) { // of the ground
            Path wave{{high.x, y - 70}, {low.x, y - 70}};
            for (float x = low.x; x <= high.x; x += 10)
                wave.push_back({x, kit::ridge(x, y, 12, unsigned(waves))});
            p.area(wave, white.with(friends ? .16f : .07f), white.with(0), y - 64, y + 8);
            ++waves;
        }
        for (int i = 0; i < kit::many(p, 150); ++i) {
            // Braces are evaluated from left to right, so x is drawn before y. An additional draw
            // from next anywhere in this loop changes the plants that follow.
            const Vec2 at{next(low.x, high.x), next(far + 6, high.y - 150)};
            // A plant that would fall on the path, or within 8 of it, is dropped and not placed
            // elsewhere, so fewer appear than kit::many gives.
            if (std::abs(at.x - wayAt(at.y)) < wide(at.y) + 8) continue;
            // Among friends each fourth plant is a flower: i = 0 is pink, 4 is cream, 8 is pink
            // again. Rivals get grass only.
            if (friends && i % 4 == 0)
                p.fill(oval(at, 3.4f, 3), {i % 8 ? 0xfff4d0u : 0xffa8a0u, .5f, .4f, 1});
            else
                kit::tuft(p, at, next(7, 14), mix(tones.meadow[1], tones.bank, next(.1f, .9f)));
        }
    }
    void trees() const { // where no camps are: beside them in a wide window, behind them in a high one
        constexpr float beside = 350, behind = 700;
        Luck next{31};
        // Rows go from the distance towards the river, so nearer trees cover the ones behind. Each
        // row starts at a random offset to keep the trees out of columns.
        for (float y = high.y - 150; y > far + 20; y -= 26)
            for (float x = low.x + next(0, 150); x < high.x; x += next(90, 230)) {
                // Keeps the place of the camps free: 350 to each side up to 700 above the bank,
                // and beyond that only the middle 150. At x = 200 there is no tree at far + 500,
                // but there can be one at far + 720.
                if (std::abs(x) < beside && (y < far + behind || std::abs(x) < 150)) continue;
                // Hides the member of the same name in this loop: here it is 0 at the top and 1 at
                // the bank, and makes trees grow from 60 to 130.
                const float near = kit::smooth(high.y, far, y);
                const kit::Growth growth = next(0, 1) < .5f ? kit::Fir : kit::Leaves;
                kit::tree(p, {x, y + next(-9, 9)}, 60 + 70 * near, growth,
                    mix(tones.wood, tones.meadow[2], next(.1f, .6f)), mix(tones.wood, tones.light, .6f));
            }
    }
    // Middle of the path: at the bridge, x = 142, on the bank, and around x = 0 from 190 above it,
    // with a swing of 7 to each side. The path, the plants and the gap between them use this same
    // line.
    float wayAt(float y) const { return bridge * (1 - kit::smooth(far, far + 190, y)) + 7 * std::sin(y * .017f); }
    // Half the width of the path: 43 at the bank, close to the 46 of its first two points, and 15
    // from 260 above it.
    float wide(float y) const { return 15 + 28 * (1 - kit::smooth(far, far + 260, y)); }

    void water() const {
        // Goes 30 below our bank line. ourSide() covers that part later, and its wavy edge dips by
        // at most 7, so no gap opens between water and land.
        p.area(box({low.x, near - 30}, {high.x, far}), along({0, far}, {0, near - 20}, tones.river));
        // The edge of the far bank. The wood mixed in here is the general colour, not tones.wood.
        p.fill(box({low.x, far - 12}, {high.x, far + 2}), {mix(tones.bank, wood, .5f), 1.2f, .5f, 5});
        Luck next{12};
        for (int i = 0; i < kit::many(p, 60); ++i) {
            // Glints end 18 below the far bank, clear of the strip that starts 12 below it.
            const Vec2 at{next(low.x, high.x), next(near, far - 18)};
            p.fill(oval(at, next(8, 30), 1.3f), {mix(white, tones.light, .5f).with(next(.15f, .6f)), 0, 0});
        }
    }
    // from and to are shares of the length, 0 at our end and 1 at the far end. A plank is drawn
    // when its middle lies between them.
    void boards(float from, float to) const { // a part of the bridge, which is wider on our side
        constexpr int planks = 11;
        const float top = far + 4, foot = near - 12;
        // From the far end to ours, so each nearer plank overlaps the one behind it. They are
        // about 10 apart and 12 high.
        for (int i = planks - 1; i >= 0; --i) {
            const float k = (float(i) + .5f) / planks;
            if (k < from || k > to) continue;
            // The sine lifts the middle of the bridge by 16, and half shrinks from 62 to 44 to
            // make the far end look distant.
            const float y = foot + (top - foot) * k + 16 * std::sin(k * 3.1416f), half = 62 - 18 * k;
            p.fill(slab({bridge - half, y - 6}, {bridge + half, y + 6}, 2),
                {mix(friends ? Paint(0xc89060u) : Paint(0x6c5c74u), white, .1f * float(i % 2)), 1.3f, .7f, 4});
        }
    }
    void post(Vec2 foot, float high) const {
        p.fill(plank(foot, foot + Vec2{0, high}, 8, 7), {friends ? Paint(0xa86c48u) : Paint(0x584c68u), 1.3f, .8f, 3});
    }
    void crossing() const {
        if (friends) {
            boards(0, 1);
        } else { // its middle is gone
            // Plank middles are at (i + .5) / 11. From .8 on these are i = 9 and 10 (.86 and .95),
            // and up to .2 they are i = 0 and 1 (.05 and .14), so two planks are left at each end
            // and seven are missing.
            boards(.8f, 1);
            boards(0, .2f);
        }
        // The four posts stand just outside the planks, 48 from the middle at the back and 68 at
        // the front. Rivals keep the posts, but get no ropes or lanterns.
        for (float side : {-1.f, 1.f}) {
            const Vec2 back{bridge + side * 48, far + 2}, front{bridge + side * 68, near - 14};
            post(back, 32);
            post(front, 46);
            if (!friends) continue;
            // The rope is tied at 28 and 40 above the feet of the posts. A straight one would pass
            // at 34 in the middle; 46 bends it upwards by 12, to follow the arch of the planks.
            const Vec2 rope = (back + front) * .5f + Vec2{0, 46};
            p.band({back + Vec2{0, 28}, rope, front + Vec2{0, 40}}, 3, {0xe8c890u, .8f, .4f, 2});
            p.light().glow(front + Vec2{0, 52}, 70, tones.light.with(.5f));
            kit::lantern(p, front + Vec2{0, 72}, 36);
        }
    }
    void ourSide() const {
        Path bank{{high.x, low.y}, {low.x, low.y}};
        for (float x = low.x; x <= high.x; x += 10)
            bank.push_back({x, near + 4 * std::sin(x * .03f) + 3 * std::sin(x * .011f)});
        p.fill(bank, {mix(tones.bank, white, .12f), 1.6f, .5f, 10});
        // Ends 14 below the bank line, under the lowest dip of the wavy edge, so the shading does
        // not spill onto the water.
        p.area(box(low, {high.x, near - 14}), tones.bank, mix(tones.bank, Paint(0x0c1434u), .6f), low.y, near - 14);
        kit::grass(p, {low.x, near - 16}, {high.x, near - 16}, 12, mix(tones.bank, white, .1f));
        p.area({{bridge - 60, near - 6}, {bridge + 60, near - 6}, {bridge + 90, near - 80}, {bridge - 96, near - 80}},
            mix(tones.bank, Paint(0xffe0a0u), .35f), tones.bank.with(0), near - 80, near);
    }
    void fire(Vec2 at) const { // friends sit down here
        p.moved(at, 0, {1, .4f}).light().glow({0, 0}, 210, Paint(0xffa040u, .9f));
        p.light().glow(at + Vec2{0, 30}, 110, Paint(0xff9030u, .5f));
        for (float x : {-78.f, 48.f}) // logs to sit on
            p.fill(limb(at + Vec2{x, -22}, at + Vec2{x + 28, -28}, 11, 11), {0x8c5c40u, 1.3f, .8f, 6});
        // Nine stones, .698 or a ninth of a full turn apart, on a flattened ring because the
        // ground is seen at a slant.
        for (int i = 0; i < 9; ++i) {
            const float a = float(i) * .698f;
            p.fill(oval(at + Vec2{std::cos(a) * 36, std::sin(a) * 12 - 2}, 9, 7), {0xa89890u, 1.1f, .8f, 4});
        }
        for (float a : {-.5f, .5f})
            p.fill(limb(at + Vec2{-24, a * 13}, at + Vec2{24, -a * 13}, 7, 6), {0x6a4434u, 1, .7f, 5});
        // One flame shape, scaled about a point near its foot. The calls below must go from large
        // to small, or the bigger flame would hide the smaller ones; the first, at 1.06, remains
        // visible as a dark rim.
        auto blaze = [&](float size, Paint c) {
            p.moved(at + Vec2{0, 2}, 0, {size, size})
                .fill(curve({{0, -4}, {-19, 4}, {-22, 22}, {-13, 40}, {-14, 54}, {-14, 54}, {-2, 44}, {4, 76}, {4, 76},
                          {13, 54}, {12, 42}, {21, 46}, {21, 46}, {24, 22}, {18, 3}}),
                    {c, 0, .3f, 8});
        };
        blaze(1.06f, 0xa83420u);
        blaze(1, 0xff7c30u);
        blaze(.72f, 0xffb840u);
        blaze(.42f, 0xfff0b0u);
    }
    void stakes() const { // towards the rivals
        kit::sideBySide(p, 640, [&](const Pen& in, int piece) {
            for (float x = -312; x < 320; x += 26) {
                // Only piece 0 holds the bridge. There the six stakes from x = 78 to 208 are left
                // out, as they are less than 74 from its middle at 142.
                if (!piece && std::abs(x - bridge) < 74) continue;
                const float lean = 5 * std::sin(x * 1.7f), y = near - 18;
                in.fill({{x - 7, y}, {x - 6 + lean, y + 40}, {x + lean, y + 56}, {x + 6 + lean, y + 40}, {x + 7, y}},
                    {0x5c4c6cu, 1.2f, .8f, 5});
            }
            in.fill(slab({-322, near + 2}, {piece ? 322 : bridge - 68, near + 10}, 3), {0x48405cu, 1.1f, .7f, 3});
        });
    }
    void ourTents() const { // beside the usual window
        kit::sideBySide(p, 640, [&](const Pen& in, int piece) {
            // Piece 0 is the usual window and stays without these tents.
            if (!piece) return;
            for (float x : {-210.f, -40.f, 150.f})
                tent(in, {{x, low.y + 80 + 16 * std::sin(x)}, 1 + .1f * std::sin(x * 2)}, 0x4878e0u, true);
        });
    }
    void watch(Vec2 at) const { // torches, and a stand with swords
        for (float x : {-58.f, 58.f}) {
            kit::pool(p.light(), at + Vec2{x, -8}, 190, Paint(0xff9040u, .5f));
            kit::flame(p, at + Vec2{x, -10}, 112, kit::Torch);
        }
        // The swords come before the posts and the bar of the stand, which are drawn across them.
        for (float x : {-22.f, 0.f, 22.f})
            kit::sword(p, at + Vec2{x, 22}, 74, 180);
        for (float x : {-38.f, 38.f})
            p.fill(plank(at + Vec2{x, -14}, at + Vec2{x, 34}, 6, 5), {0x8c5c48u, 1.2f, .8f, 3});
        p.fill(slab(at + Vec2{-44, 10}, at + Vec2{44, 19}, 3), {0xa87450u, 1.2f, .8f, 3});
    }
};

void river(const Thing& t) {
    // Any number but Rivals gives friends, the same choice as in tonesOf().
    const River all{t.pen, t.number != Rivals};
    // The order matters: water covers the lower edge of the meadow, our bank covers the lower edge
    // of the water, and the bridge comes after both so that its ends lie on land. Stakes, tents
    // and the fire or torches stand on our bank and follow it.
    all.meadow();
    all.trees();
    all.water();
    all.ourSide();
    all.crossing();
    if (!all.friends) all.stakes();
    all.ourTents();
    if (all.friends)
        all.fire({238, all.low.y + 74});
    else
        all.watch({226, all.low.y + 76});
}

void horizon(const Thing& t) { // the tents come out from behind its trees
    const Pen& p = t.pen;
    const Tones& tones = tonesOf(t.number);
    // Wider at the sides and the top only. The lower edge is kept, since foot and the trees are
    // measured from it.
    const Vec2 low = p.low() - Vec2{9, 0}, high = p.high() + Vec2{9, 9};
    const float foot = low.y + 16;
    p.area(box({low.x, foot}, high), along({0, high.y}, {0, foot + 20}, tones.sky));
    if (t.number == Rivals) {
        kit::stars(p, foot + 70, 60);
        kit::sun(p, {70, foot + 84}, 26, kit::moonlight);
    } else {
        kit::sun(p, {70, foot + 52}, 34, kit::daylight);
        kit::cloud(p, {-60, foot + 96}, 130, white.with(.7f));
    }
    Path far{{high.x, foot}, {low.x, foot}};
    for (float x = low.x; x <= high.x; x += 10)
        far.push_back({x, kit::ridge(x, foot + 40, 16, 5)});
    p.area(far, tones.hill, mix(tones.hill, tones.wood, .5f), foot, foot + 50);
    Luck next{7};
    // Trees stand 4 to 12 above the lower edge, below the 16 where sky and hills begin, so they
    // hide that line. The row starts before the left edge and runs past the right one to leave no
    // bare corner.
    for (float x = low.x - 10; x < high.x + 20; x += next(15, 26))
        kit::tree(p, {x, low.y + next(4, 12)}, next(40, 62), kit::Fir, mix(tones.wood, tones.hill, next(0, .3f)),
            mix(tones.wood, tones.light, .5f));
}

void reeds(const Thing& t) { // on the other bank, before the tents
    const Tones& tones = tonesOf(t.number);
    const float foot = -t.half.y + 3;
    Luck next{17};
    for (float x = -t.half.x - 10; x < t.half.x + 10; x += next(3, 8)) {
        // Leaves the end of the bridge free. Its back posts are 48 from the middle, so 18 remain
        // on each side. This works only while this picture and the river have the same middle.
        if (std::abs(x - River::bridge) < 66) continue;
        const float high = next(16, 34), lean = next(-6, 6);
        t.pen.fill({{x - 3, foot}, {x + lean, foot + high}, {x + 3, foot}},
            {mix(tones.bank, tones.meadow[1], next(0, .9f)), .9f, .5f, 3});
        // Only the highest reeds, from 31 up in a range of 16 to 34, get a brown head.
        if (high < 31) continue;
        t.pen.fill(slab({x + lean - 3, foot + high - 6}, {x + lean + 3, foot + high + 9}, 3), {0x8a5a3au, .9f, .7f, 3});
    }
}

// --- a camp ---

void tent(const Pen& pen, const Tent& tent, Paint cloth, bool open) {
    // From here on the foot of the tent is 0, 0 and lengths are those of a tent of size 1.
    const Pen p = pen.moved(tent.at, 0, {tent.size, tent.size});
    constexpr float w = 54, wall = 46, peak = 122;
    const Paint pale(0xfff0d8u);
    kit::pool(p, {0, 0}, 150, dark.with(.45f));
    // Six strips of 18 with alternating shades, slightly narrower at the top.
    for (int i = 0; i < 6; ++i) {
        const float a = -w + float(i) * w / 3, b = a + w / 3;
        p.fill({{a, 0}, {a * .94f, wall}, {b * .94f, wall}, {b, 0}},
            {mix(pale, cloth, i % 2 ? .12f : .3f), .9f, .5f, 8});
    }
    const Path entrance = curve({{-17, 0}, {-17, 0}, {-9, 26}, {0, 44}, {0, 44}, {9, 26}, {17, 0}, {17, 0}});
    // An open tent is lit from inside and throws light on the ground; a shut one shows only a thin
    // line of light between its cloths.
    if (open) {
        p.area(entrance, along({0, 40}, {0, 0}, {0xa85030u, 0xffc060u, 0xfff0b0u}));
        p.light().glow({0, 14}, 46, Paint(0xffa040u, .5f));
    } else {
        p.fill(entrance, {mix(cloth, dark, .5f), 1.2f, .5f, 5});
        p.stroke({{0, 2}, {0, 40}}, 2, Paint(0xffb060u, .7f));
    }
    // Drawn before the roof, which hides the lower end of the pole.
    p.fill(plank({0, peak - 6}, {0, peak + 16}, 2.4f, 2), {wood, .9f, .6f});
    p.fill(curve({{1, peak + 16}, {1, peak + 16}, {12, peak + 17}, {26, peak + 11}, {26, peak + 11}, {12, peak + 6},
               {1, peak + 4}, {1, peak + 4}}),
        {gold, 1, .7f, 4});
    // Reaches 9 beyond the wall on each side, and its lower edge covers the top of the wall and of
    // the entrance.
    const Path roof = curve({{-w - 9, wall - 2}, {-w - 9, wall - 2}, {-w * .56f, 78}, {0, peak}, {0, peak},
        {w * .56f, 78}, {w + 9, wall - 2}, {w + 9, wall - 2}, {0, wall - 8}});
    p.fill(roof, {cloth, 1.5f, .9f, 18});
    // Keeps the seams within the roof.
    const Pen in = p.inside(roof);
    for (float x : {-.62f, -.2f, .2f, .62f})
        in.stroke({{x * w, wall - 8}, {x * w * .56f, 78}, {0, peak}}, 1.6f, mix(cloth, dark, .5f).with(.5f));
    // Eight scallops of 15.75 each span the roof from -63 to 63 and cover its lower edge.
    for (int i = 0; i < 8; ++i) { // its hem
        const float a = -w - 9 + float(i) * (w + 9) / 4, b = a + (w + 9) / 4;
        p.fill(curve({{a, wall + 1}, {a, wall + 1}, {(a + b) / 2, wall - 13}, {b, wall + 1}, {b, wall + 1}}),
            {i % 2 ? pale : mix(cloth, white, .2f), .9f, .6f, 4});
    }
}

void spear(const Pen& p, Vec2 foot, float lean) { // stuck in the ground
    const Vec2 top = foot + Vec2{lean, 74};
    p.fill(plank(foot, top, 3.4f, 3), {0xa87450u, 1, .7f, 2});
    p.fill({top + Vec2{-5, -1}, top + Vec2{lean * .2f, 20}, top + Vec2{5, -1}}, {0xd8e0f0u, 1.1f, .8f, 3});
}

// --- what stands beside small camps ---

void wheel(const Pen& p, Vec2 at, float r) {
    p.fill(oval(at, r, r), {0x8a5a3au, 1.2f, .8f, 4}, oval(at, r - 4, r - 4));
    // Each stroke runs through the hub from rim to rim, so three of them, a sixth of a turn apart,
    // make six spokes.
    for (float a : {.4f, 1.45f, 2.5f})
        p.stroke({at - Vec2{std::cos(a), std::sin(a)} * (r - 3), at + Vec2{std::cos(a), std::sin(a)} * (r - 3)}, 2,
            0x8a5a3au);
}

void cart(const Pen& p) { // with hay
    // The hay comes first, so that the cart hides its lower half.
    p.fill(kit::leafy({0, 32}, 30, 17, 5, 11), {0xf0cc68u, 1.2f, .8f, 7});
    p.fill({{-30, 30}, {30, 30}, {24, 14}, {-24, 14}}, {0xb87c4cu, 1.2f, .8f, 4});
    p.fill(plank({-26, 16}, {-46, 3}, 4, 4), {0x8a5a3au, 1, .7f, 2});
    wheel(p, {6, 11}, 13);
}

void washing(const Pen& p) {
    for (float x : {-36.f, 36.f})
        p.fill(plank({x, 0}, {x, 56}, 5, 4), {0xa87450u, 1.1f, .8f, 3});
    p.band({{-36, 52}, {0, 46}, {36, 52}}, 2, {0xfff0d0u, .6f, .2f, 1});
    constexpr unsigned cloths[] = {0xfff4e8u, 0xf08878u, 0x88c4e8u};
    for (int i = 0; i < 3; ++i) {
        const float x = -22 + 22 * float(i);
        p.fill(curve({{x - 9, 49}, {x - 9, 49}, {x + 9, 49}, {x + 9, 49}, {x + 11, 22}, {x + 11, 22}, {x, 25},
                   {x - 8, 20}, {x - 8, 20}}),
            {cloths[i], 1.1f, .7f, 5});
    }
}

void kettle(const Pen& p) { // over a small fire
    p.light().glow({0, 12}, 44, Paint(0xffa040u, .7f));
    // Each puff of steam is higher, wider and fainter than the last, from .4 down to .16.
    for (int i = 0; i < 5; ++i)
        p.glow({4 * std::sin(float(i)), 56 + 9 * float(i)}, 9 + 2 * float(i), white.with(.4f - .06f * float(i)));
    p.fill(curve({{-11, 2}, {-9, 12}, {0, 22}, {0, 22}, {9, 12}, {11, 2}}), {0xffa838u, 1, .4f, 4});
    // The third leg starts 4 higher than the others and so seems to stand behind the fire. The
    // kettle is drawn after the legs and the flames, and hangs in front of both.
    for (float x : {-24.f, 24.f, 0.f})
        p.fill(plank({x, x == 0 ? 4.f : 0.f}, {0, 56}, 3.4f, 3), {0x8a5a3au, 1, .7f, 2});
    p.fill(curve({{-17, 34}, {-17, 34}, {-15, 18}, {0, 13}, {15, 18}, {17, 34}, {17, 34}}), {0x4c4c68u, 1.2f, .9f, 6});
    p.fill(slab({-19, 31}, {19, 36}, 2), {0x70708cu, 1, .8f, 2});
}

void tower(const Pen& p) { // a guard's light is on it
    for (float x : {-19.f, 19.f})
        p.fill(plank({x, 0}, {x * .8f, 92}, 6, 5), {0x7c5c60u, 1.2f, .8f, 3});
    for (float y : {14.f, 40.f})
        p.stroke({{-17, y}, {17, y + 22}}, 3, 0x5c4450u);
    p.light().glow({0, 84}, 56, Paint(0xffa848u, .7f));
    kit::lantern(p, {0, 98}, 28);
    p.fill(slab({-25, 62}, {25, 76}, 2), {0x8c6868u, 1.2f, .8f, 3});
    p.fill({{-29, 94}, {0, 116}, {29, 94}}, {0x5c4c78u, 1.2f, .8f, 6});
}

void strawMan(const Pen& p) { // for practice with the sword
    p.fill(plank({0, 0}, {0, 40}, 5, 5), {0x8a5a3au, 1.1f, .7f, 2});
    p.fill(limb({-24, 44}, {24, 44}, 5, 5), {0xd8b468u, 1.1f, .8f, 4});
    p.fill(slab({-12, 20}, {12, 52}, 7), {0xd8b468u, 1.2f, .8f, 6});
    p.fill(oval({0, 63}, 12, 12), {0xe4c478u, 1.2f, .8f, 6});
    p.stroke({{-11, 40}, {11, 34}}, 3, 0xa04848u);
    kit::sword(p, {13, 54}, 44, 118);
}

void drum(const Pen& p) {
    p.fill(slab({-22, 2}, {22, 36}, 8), {0xb04048u, 1.3f, .9f, 8});
    for (float x : {-14.f, 0.f, 14.f})
        p.stroke({{x - 6, 5}, {x, 32}, {x + 6, 5}}, 2, gold);
    p.fill(oval({0, 36}, 22, 8), {0xf0e0c8u, 1.2f, .6f, 4});
    for (float side : {-1.f, 1.f})
        p.fill(limb({side * 3, 38}, {side * 22, 54}, 2.4f, 3.4f), {0xa87450u, 1, .7f, 2});
}

// --- a camp with its sign ---

void sign(const Pen& p, float half, float high, bool rival) {
    p.moved({2, -3}).fill(slab({-half, 3}, {half, high}, 9), {dark.with(.4f), 0, 0});
    p.fill(slab({-half, 3}, {half, high}, 9), {rival ? 0x7c7ca8u : 0xe0a860u, 1.4f, .8f, 4});
    const Path board = slab({-half + 4, 7}, {half - 4, high - 4}, 6);
    p.fill(board, {rival ? 0x2a2c50u : 0x7c4c38u, .9f, .5f, 9});
    // The lines of the grain run the full width of the sign and are cut off at the edge of the
    // inner board.
    const Pen in = p.inside(board);
    for (float y : {.36f, .68f})
        in.stroke({{-half, high * y}, {half, high * y}}, 1.6f, dark.with(.25f));
}

// The number has four digits: 1 for a rival, whose tent is shut; the colour of the badge; the strength beside ours; and
// how many people, or spears, are seen.
void camp(const Thing& t) {
    // Chosen by the tens digit, with 3 for anything higher. The big tent in the middle is last in
    // each list, so it is drawn over those beside it.
    static const std::vector<Tent> tents[] = {{{{0, 6}, 1}}, {{{0, 6}, .92f}}, {{{-74, 14}, .7f}, {{0, 6}, 1.04f}},
        {{{-86, 16}, .82f}, {{86, 16}, .82f}, {{0, 6}, 1.1f}}};
    // Both lists need three entries, because the colour modulo 3 is the index into either.
    constexpr void (*ofFriends[])(const Pen&) = {cart, washing, kettle};
    constexpr void (*ofRivals[])(const Pen&) = {tower, strawMan, drum};
    constexpr float signHigh = 62;
    // 1324 is a rival with colour 3, tents[2] with its two tents, and 4 places for spears. A
    // negative number counts as 0, and colours 8 and 9 become 7.
    const int number = std::max(t.number, 0), color = std::min(number / 100 % 10, 7), people = number % 10;
    const bool rival = number >= 1000;
    const Paint cloth = orderCloth(color);
    // Puts the ground 54 above the lower edge. The middle tent, with its foot at 6, then stands at
    // 60, just behind the upper edge of the sign at 62.
    const Pen p = t.pen.moved({0, signHigh - 8 - t.half.y});
    auto& all = tents[std::min(number / 10 % 10, 3)];
    // Only where there is room: the thing stands around x = -106, and a fourth person would be at
    // -86. A second tent would be in its way as well.
    if (all.size() == 1 && people <= 3) (rival ? ofRivals : ofFriends)[color % 3](p.moved({-106, 8}));
    for (auto& one : all)
        tent(p, one, cloth, !rival);
    for (int i = 0; i < people; ++i) { // from the entrance outwards, on both sides
        // The places are 56, -56, 86, -86, 116 and so on.
        const float side = i % 2 ? -1.f : 1.f, x = (56 + 30 * float(i / 2)) * side;
        if (!rival) {
            // A crowd of one, from a point to the same point. Adding i gives each person of the
            // camp a different number.
            kit::crowd(p, {x, 6}, {x, 6}, 58, 1, unsigned(number + i), cloth);
            continue;
        }
        // Both spears lean outwards, away from the tent, and the shield is drawn over them.
        spear(p, {x - 9, 6}, side * 4);
        spear(p, {x + 9, 5}, side * 7);
        kit::shield(p, {x, 22}, 34, cloth);
    }
    // Drawn last, to cover the feet of the camp, and with t.pen because it is measured from the
    // lower edge and not from the ground.
    sign(t.pen.moved({0, -t.half.y}), t.half.x - 6, signHigh, rival);
}

void glove(const Thing& t) { // it lies where it was thrown
    const Pen p = t.pen.moved({0, 0}, -24);
    const Paint skin(0xd8dcf0u);
    // Uses t.pen and not p, so the shadow is not turned with the glove.
    kit::pool(t.pen, {0, -30}, 90, dark.with(.5f));
    // The fingers spread a little towards their tips, and the two in the middle are longest: the
    // tips are at 29.8, 32.8, 32.2 and 29.2. The palm comes later and hides their roots, then the
    // cuff and its gold band cover the lower end of the palm.
    for (int i = 0; i < 4; ++i)
        p.fill(limb({-15 + 10 * float(i), 4}, {-19 + 12 * float(i), 34 - 3 * std::abs(float(i) - 1.4f)}, 6.4f, 5.4f),
            {skin, 1.8f, .8f, 5});
    p.fill(limb({18, -8}, {34, 8}, 7, 5.6f), {skin, 1.8f, .8f, 5});
    p.fill(slab({-22, -16}, {21, 12}, 8), {skin, 2, .9f, 9});
    p.fill({{-20, -12}, {19, -12}, {30, -42}, {-31, -42}}, {0xd84048u, 2, .9f, 8});
    p.fill(slab({-24, -17}, {23, -9}, 3), {gold, 1.6f, .9f, 4});
}

// What t.number means depends on the picture: river, horizon and reeds take a value of With, camp
// takes its four digits, and glove ignores it.
constexpr Kind things[] = {{"envoyRiver", river, Kind::Endless}, {"envoyHorizon", horizon, Kind::Layer},
    {"envoyReeds", reeds, Kind::Layer}, {"envoyCamp", camp, Kind::Layer}, {"envoyGlove", glove}};
} // namespace

// The only name visible outside this namespace. The table it hands over is static and lasts as
// long as the program.
FeatureArt EnvoyArt() { return {.things = things}; }
