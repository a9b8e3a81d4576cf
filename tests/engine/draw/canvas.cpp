// What the canvas shows, and that it redraws only what has changed.
#include "engine/draw/Canvas.h"
#include "engine/Process.h"
#include <gtest/gtest.h>

namespace {

struct Stage {
    Process process;
    Canvas& canvas = process.picture();
    explicit Stage(int width = 320, int height = 568) : process({.width = width, .height = height}) {} // half size
    Node& add(Node& under, Vec2 size, Vec2 at) {
        Node& n = under.child("n");
        n.size = size;
        n.moveTo(at);
        return n;
    }
    template <class T = Sprite> T& put(Node& under, Vec2 size, Vec2 at, const std::string& name = "a") {
        T& t = add(under, size, at).add<T>();
        t.set(name);
        return t;
    }
    Pixels picture() {
        canvas.frame();
        return canvas.snapshot();
    }
    Pixels afresh() {
        canvas.spoil();
        return picture();
    }
};

int differing(const Pixels& a, const Pixels& b) {
    int n = 0;
    for (size_t i = 0; i < a.argb.size(); ++i)
        n += a.argb[i] != b.argb[i];
    return n;
}

TEST(Canvas, WritesNamesWhileTheyAreWanted) {
    Stage s;
    s.put(s.process.root(), {200, 100}, {});
    Pixels plain = s.picture();
    s.canvas.names = true;
    EXPECT_GT(differing(plain, s.picture()), 0);
    s.canvas.names = false;
    EXPECT_EQ(differing(plain, s.picture()), 0);
}

TEST(Canvas, DrawsOnlyWhatChangedAndNothingElse) {
    Stage s;
    Node& root = s.process.root();
    s.put(root, Process::canvas, {}, "backdrop");
    Node& box = s.add(root, {400, 600}, {30, 20});
    box.clip = true;
    box.dress.look = "card";
    box.dress.fixed = true;
    std::vector<Node*> all;
    for (int i = 0; i < 40; ++i) {
        Node& n = i % 3 ? box : root;
        all.push_back(
            i % 4
                ? &s.put(n, {60, 40}, {float(i % 7 * 40 - 120), float(i * 15 - 300)}, "item" + std::to_string(i)).node()
                : &s.put<Label>(n, {90, 30}, {float(i % 5 * 40 - 120), float(i * 15 - 300)}, "骑士" + std::to_string(i))
                      .node());
    }
    EXPECT_TRUE(s.canvas.frame());
    EXPECT_FALSE(s.canvas.frame());
    all[0]->setActive(false);
    all[0]->setActive(true);
    all[1]->shift = {};
    EXPECT_FALSE(s.canvas.frame());
    Chance chance;
    chance.seed(5);
    for (int i = 0; i < 200; ++i) { // after any change, the redrawn parts must fit to the old ones
        Node& n = *all[size_t(chance.between(0, 39))];
        switch (chance.between(0, 8)) {
        case 0: n.shift = {float(chance.between(-50, 50)), float(chance.between(-50, 50))}; break;
        case 1: n.alpha = chance.part(); break;
        case 2: n.turn = float(chance.between(0, 3) * 31); break;
        case 3: n.scale = {chance.part() * 2 - 1, chance.part() + .1f}; break;
        case 4: n.tint = {uint8_t(chance.between(0, 255)), 200, 100}; break;
        case 5: n.depth = chance.between(-2, 2); break;
        case 6: n.layer = chance.between(-1, 2); break;
        case 7: n.setActive(!n.active()); break;
        case 8:
            n.scale = {1, 1};
            n.turn = 0;
            break;
        }
        if (i % 5) continue;
        Pixels part = s.picture();
        ASSERT_EQ(differing(part, s.afresh()), 0) << i;
    }
}

// A picture that doesn't change costs no more than a plain copy, and looks the same.
TEST(Canvas, KeepsPicturesAsTheyAreShown) {
    const std::pair<const char*, void (*)(Node&)> cases[] = {
        {"plain", [](Node&) {}},
        {"faded", [](Node& n) { n.alpha = .4f; }},
        {"coloured", [](Node& n) { n.tint = {255, 120, 60}; }},
        {"turned", [](Node& n) { n.turn = 30; }},
        {"smaller and mirrored",
            [](Node& n) {
                n.scale = {-.7f, .7f};
                n.alpha = .8f;
            }},
        {"upside down", [](Node& n) { n.scale = {1, -1}; }},
    };
    for (auto& [what, change] : cases) {
        Stage s;
        s.put(s.process.root(), Process::canvas, {}, "town");
        Node& n = s.put(s.process.root(), {300, 200}, {40, 60}, "saber").node();
        change(n);
        Pixels moving = s.picture();
        size_t kept = s.canvas.kept();
        s.process.step(.3);
        Pixels still = s.picture();
        EXPECT_EQ(s.canvas.kept() == kept, std::string_view(what) == "plain") << what;
        int worst = 0;
        for (size_t i = 0; i < still.argb.size(); ++i)
            for (int shift : {0, 8, 16})
                worst =
                    std::max(worst, std::abs(int(still.argb[i] >> shift & 255) - int(moving.argb[i] >> shift & 255)));
        EXPECT_LE(worst, 3) << what;
        n.moveTo({50, 60}); // moving it must not paint or store it again
        kept = s.canvas.kept();
        EXPECT_GT(differing(still, s.picture()), 0) << what;
        EXPECT_EQ(s.canvas.kept(), kept) << what;
    }
}

Box changed(const Pixels& a, const Pixels& b) { // the smallest area that contains all differences
    Box all;
    for (int y = 0; y < a.h; ++y)
        for (int x = 0; x < a.w; ++x)
            if (a.at(x, y) != b.at(x, y)) all = all.w ? all.with({x, y, 1, 1}) : Box{x, y, 1, 1};
    return all;
}

TEST(Canvas, PutsEverythingWhereItsParentsTurnScaleAndClipIt) {
    struct Case {
        const char* what;
        void (*change)(Node& outer, Node& inner);
        Box seen; // area of a picture of 40 x 20 pixels, 50 to the right of the middle
    };
    const Case cases[] = {
        {"plain", [](Node&, Node&) {}, {190, 274, 40, 20}},
        {"turned around its parent", [](Node& o, Node&) { o.turn = 90; }, {150, 214, 20, 40}},
        {"turned itself", [](Node&, Node& i) { i.turn = 90; }, {200, 264, 20, 40}},
        {"mirrored", [](Node& o, Node&) { o.scale = {-1, 1}; }, {90, 274, 40, 20}},
        {"half as large", [](Node& o, Node&) { o.scale = {.5f, .5f}; }, {175, 279, 20, 10}},
        {"clipped",
            [](Node& o, Node&) {
                o.clip = true;
                o.size = {86, 200};
            },
            {}},
        {"half clipped",
            [](Node& o, Node&) {
                o.clip = true;
                o.size = {206, 200};
            },
            {190, 274, 20, 20}},
        {"clipped while mirrored and half as large",
            [](Node& o, Node&) {
                o.clip = true;
                o.size = {206, 200};
                o.scale = {-.5f, .5f};
            },
            {135, 279, 10, 10}},
        {"invisible", [](Node& o, Node&) { o.alpha = 0; }, {}},
    };
    for (auto& c : cases) {
        Stage s;
        Node& outer = s.add(s.process.root(), {0, 0}, {});
        Node& inner = s.put(outer, {80, 40}, {100, 0}).node();
        inner.setActive(false);
        Pixels before = s.picture();
        inner.setActive(true);
        c.change(outer, inner);
        Box b = changed(before, s.picture());
        EXPECT_TRUE(std::abs(b.x - c.seen.x) <= 1 && std::abs(b.y - c.seen.y) <= 1 && std::abs(b.w - c.seen.w) <= 2 &&
                    std::abs(b.h - c.seen.h) <= 2)
            << c.what << ": " << b.x << ' ' << b.y << ' ' << b.w << ' ' << b.h;
    }
}

TEST(Canvas, FiguresStrikeAsFarToTheRightAsToTheLeft) {
    Stage s;
    Pixels empty = s.picture();
    auto& hero = s.add(s.process.root(), {200, 200}, {}).add<Animation>();
    hero.show("saber");
    hero.play("attack");
    s.process.step(.3);
    auto reach = [&] { // distances from the middle to the left and to the right
        Pixels now = s.afresh();
        int left = now.w, right = 0;
        for (int y = 0; y < now.h; ++y) {
            for (int x = 0; x < now.w; ++x) {
                if (now.at(x, y) == empty.at(x, y)) continue;
                left = std::min(left, x);
                right = std::max(right, x);
            }
        }
        return std::pair(now.w / 2 - left, right + 1 - now.w / 2);
    };
    auto [ahead, behind] = reach();
    EXPECT_GT(ahead, behind + 10);
    hero.node().scale = {-1, 1};
    auto [back, front] = reach();
    EXPECT_NEAR(front, ahead, 2);
    EXPECT_NEAR(back, behind, 2);
}

// Its size comes from a number sent by the server.
TEST(Canvas, WhatIsTooLargeToPaintCostsOnlyItself) {
    Stage s;
    s.put(s.process.root(), {1e5f, 1e5f}, {});
    auto& giant = s.add(s.process.root(), {1e5f, 1e5f}, {}).add<Animation>();
    giant.show("saber");
    s.put(s.process.root(), {80, 80}, {});
    s.picture();
    EXPECT_FALSE(s.process.log.errors().empty());
}

TEST(Canvas, ColoursWhatLiesInside) {
    Stage s;
    Node& outer = s.add(s.process.root(), {0, 0}, {});
    auto& sprite = s.put(outer, {80, 80}, {});
    auto middle = [&] { return s.picture().at(160, 290); };
    auto red = [](uint32_t c) { return int(c >> 16 & 255); };
    auto blue = [](uint32_t c) { return int(c & 255); };
    uint32_t plain = middle();
    outer.tint = {255, 255, 0};
    EXPECT_EQ(red(middle()), red(plain));
    EXPECT_EQ(blue(middle()), 0);
    outer.tint = {};
    sprite.grey = true;
    EXPECT_EQ(red(middle()), blue(middle()));
    outer.tint.a = 0;
    uint32_t ground = middle();
    outer.tint.a = 255;
    outer.alpha = .5f;
    EXPECT_NE(middle(), ground);
}

TEST(Canvas, FillsWindowsOfAnyShape) {
    for (auto [w, h] : {std::pair{800, 568}, {320, 900}}) {
        Stage s(w, h);
        Pixels bare = s.picture();
        s.put(s.process.root(), Process::canvas, {}, "backdrop");
        Pixels filled = s.picture();
        EXPECT_EQ(changed(bare, filled), (Box{0, 0, w, h}));
        // The picture continues beyond the edge of the canvas.
        int x = w > 320 ? 240 : 100, y = h > 568 ? 166 : 100, dx = w > 320, dy = h > 568;
        for (int shift : {0, 8, 16})
            EXPECT_NEAR(int(filled.at(x, y) >> shift & 255), int(filled.at(x - dx, y - dy) >> shift & 255), 12);
        Node& shade = s.add(s.process.root(), s.process.canvasSize(), {});
        shade.dress.look = "shade";
        shade.dress.fixed = true;
        EXPECT_EQ(changed(filled, s.picture()), (Box{0, 0, w, h}));
        EXPECT_EQ(s.canvas.place(s.canvas.pixel({-300, 500})), (Vec2{-300, 500}));
    }
}

TEST(Canvas, TheTownGoesOnOverTheWholeWindow) {
    Stage s(1010, 568);
    s.put(s.process.root(), Process::canvas, {}, "town");
    const Pixels town = s.picture();
    auto outlines = [&](int from) { // how much is to be seen there
        int n = 0;
        for (int y = 0; y < town.h / 2; ++y)
            for (int x = from; x < from + 160; ++x)
                n += std::abs(int(town.at(x, y) & 255) - int(town.at(x + 1, y) & 255)) > 16;
        return n;
    };
    const int middle = outlines(425);
    EXPECT_GT(outlines(0), middle / 2);
    EXPECT_GT(outlines(849), middle / 2);
}

struct Rgb {
    int r, g, b;
};
Rgb at(const Pixels& p, int x, int y) {
    uint32_t c = p.at(x, y);
    return {int(c >> 16 & 255), int(c >> 8 & 255), int(c & 255)};
}

TEST(Canvas, LightNeverDarkens) {
    Stage s;
    s.put(s.process.root(), Process::canvas, {}, "town");
    Pixels before = s.picture();
    auto& rays = s.put(s.process.root(), {500, 500}, {}, "rays");
    auto darker = [&](const Pixels& now) {
        int n = 0;
        for (size_t i = 0; i < now.argb.size(); ++i)
            for (int shift : {0, 8, 16})
                n += int(now.argb[i] >> shift & 255) < int(before.argb[i] >> shift & 255);
        return n;
    };
    EXPECT_GT(darker(s.picture()), 0);
    rays.light = true;
    for (float turn : {0.f, 20.f}) {
        rays.node().turn = turn;
        Pixels now = s.picture();
        EXPECT_EQ(darker(now), 0);
        EXPECT_GT(differing(now, before), 5000);
        s.process.step(.3); // also as a settled picture it only adds light
        EXPECT_EQ(darker(s.picture()), 0);
    }
}

TEST(Canvas, WhatIsStruckTurnsWhiteInItsOwnShape) {
    Stage s;
    Pixels empty = s.picture();
    auto& hero = s.add(s.process.root(), {300, 300}, {}).add<Animation>();
    hero.show("saber");
    Pixels before = s.picture();
    hero.node().flash = 1;
    Pixels struck = s.picture();
    int white = 0;
    for (size_t i = 0; i < struck.argb.size(); ++i) {
        if (before.argb[i] == empty.argb[i]) // transparent pixels stay almost unchanged
            ASSERT_NEAR(int(struck.argb[i] & 255), int(empty.argb[i] & 255), 12);
        white += struck.argb[i] == 0xffffffff;
    }
    EXPECT_GT(white, 1000);
    hero.node().flash = 0;
    EXPECT_EQ(differing(s.picture(), before), 0);
}

TEST(Canvas, ASilhouetteShowsNothingButTheShape) {
    Stage s;
    Pixels empty = s.picture();
    auto& hero = s.add(s.process.root(), {300, 300}, {}).add<Animation>();
    hero.show("saber");
    Pixels before = s.picture();
    hero.node().silhouette = {40, 30, 70};
    Pixels hidden = s.picture();
    int inside = 0;
    for (size_t i = 0; i < hidden.argb.size(); ++i) {
        const uint32_t now = hidden.argb[i];
        if (before.argb[i] == empty.argb[i]) continue;
        for (int shift : {0, 8, 16}) { // between the background and that colour, as edges are soft
            const int ground = int(empty.argb[i] >> shift & 255), own = 0x281e46 >> shift & 255;
            ASSERT_GE(int(now >> shift & 255), std::min(ground, own) - 2);
            ASSERT_LE(int(now >> shift & 255), std::max(ground, own) + 2);
        }
        inside += (now & 0xffffff) == 0x281e46;
    }
    EXPECT_GT(inside, 1000);
    s.process.tween(hero.node(), Motion::Silhouette, Color{40, 30, 70}, Color{40, 30, 70, 0}, .2f);
    s.process.step(1); // the silhouette has gone, and the figure moves
    EXPECT_GT(differing(s.picture(), hidden), 1000);
    EXPECT_EQ(hero.node().silhouette.a, 0);
}

TEST(Canvas, OnePictureFadesIntoAnother) {
    Stage s;
    auto& view = s.put(s.process.root(), {300, 300}, {}, "town");
    Pixels town = s.picture();
    view.set("sword");
    Pixels sword = s.picture();
    view.set("town");
    view.fadeTo("sword", .4f);
    EXPECT_EQ(differing(s.picture(), town), 0);
    s.process.step(.1);
    Pixels between = s.picture();
    EXPECT_GT(differing(between, town), 1000);
    EXPECT_GT(differing(between, sword), 1000);
    s.process.step(.4);
    EXPECT_EQ(differing(s.picture(), sword), 0);
}

TEST(Canvas, OutlinesCutWhatIsInside) {
    struct Case {
        Outline outline;
        bool corners[4]; // upper left, upper right, lower left, lower right: is it visible there?
    };
    for (auto& c : {Case{Outline::Box, {1, 1, 1, 1}}, {Outline::Round, {0, 0, 0, 0}}, {Outline::Ring, {0, 0, 0, 0}},
             {Outline::Arch, {0, 0, 1, 1}}, {Outline::Strip, {0, 1, 1, 0}}}) {
        Stage s;
        Pixels before = s.picture();
        Node& frame = s.add(s.process.root(), {206, 206}, {});
        frame.clip = true;
        frame.outline = c.outline;
        s.put(frame, {400, 400}, {20, 30}, "town"); // from 110 to 210 and from 234 to 334 of the screen
        Pixels now = s.picture();
        auto seen = [&](int x, int y) { return now.at(x, y) != before.at(x, y); };
        EXPECT_TRUE(seen(160, 284));
        EXPECT_FALSE(seen(105, 284));
        for (int i = 0; i < 4; ++i)
            EXPECT_EQ(seen(i % 2 ? 207 : 112, i / 2 ? 331 : 236), c.corners[i]) << int(c.outline) << ' ' << i;
    }
}

TEST(Canvas, BarsTellSeveralValues) {
    struct Case {
        const char* what;
        void (*set)(Gauge&);
        char seen[5]; // at 1, 3, 5, 7 and 9 tenths of its length: green, white, red or nothing
    };
    const Case cases[] = {
        {"held", [](Gauge& p) { p.held = .6f; }, {'g', 'g', 'g', ' ', ' '}},
        {"lost",
            [](Gauge& p) {
                p.held = .4f;
                p.lost = .4f;
            },
            {'g', 'g', 'w', 'w', ' '}},
        {"from the right",
            [](Gauge& p) {
                p.held = .4f;
                p.way = Gauge::Left;
            },
            {' ', ' ', ' ', 'g', 'g'}},
        {"two sides",
            [](Gauge& p) {
                p.held = .4f;
                p.sides = true;
            },
            {'g', 'g', 'r', 'r', 'r'}},
    };
    auto kind = [](Rgb c) {
        if (c.r > 200 && c.g > 200 && c.b > 200) return 'w';
        return c.g > c.r + 30 ? 'g' : c.r > c.g + 60 ? 'r' : ' ';
    };
    for (bool up : {false, true}) {
        for (auto& c : cases) {
            Stage s;
            auto& bar = s.add(s.process.root(), up ? Vec2{40, 400} : Vec2{400, 40}, {}).add<Gauge>();
            c.set(bar);
            if (up && bar.way == Gauge::Left) continue;
            if (up) bar.way = Gauge::Up;
            Pixels p = s.picture();
            for (int i = 0; i < 5; ++i) {
                int along = 20 + i * 40; // of 200 pixels
                EXPECT_EQ(kind(up ? at(p, 160, 384 - along) : at(p, 60 + along, 284)), c.seen[i])
                    << c.what << ' ' << i << (up ? " upwards" : "");
            }
        }
    }
}

} // namespace
