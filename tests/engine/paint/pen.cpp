// Gradients, light, and pens that paint only inside an outline.
#include "engine/paint/pen.h"
#include <gtest/gtest.h>

namespace {

class PenTest : public testing::Test {
protected:
    static constexpr int side = 200;
    Picture picture{side, side};
    Pen pen{picture, {side / 2, side / 2}, 1, 1};
    Path all = box({-100, -100}, {100, 100});
    Paint at(int x, int y) const { return picture.px[size_t(side / 2 - 1 - y) * side + size_t(side / 2 + x)]; }
};
const Paint red(0xff0000u), green(0x00ff00u), blue(0x0000ffu), grey(0x808080u);

TEST_F(PenTest, ColorsRunAlongALineInEvenSteps) {
    pen.area(all, along({-50, 0}, {50, 0}, {red, green, blue}));
    EXPECT_GT(at(-60, 40).r, .99f);
    EXPECT_GT(at(0, -40).g, .98f);
    EXPECT_NEAR(at(25, 0).b, .5f, .02f);
    EXPECT_GT(at(60, 0).b, .99f);
}

TEST_F(PenTest, ColorsAroundAPlaceLieFlatWhereThePenDoes) {
    pen.moved({0, 0}, 0, {1, .5f}).area(oval({0, 0}, 80, 80), outwards({0, 0}, 80, {red, blue}));
    EXPECT_NEAR(at(40, 0).b, .5f, .02f);
    EXPECT_NEAR(at(0, 20).b, .5f, .02f);
    EXPECT_EQ(at(0, 45).a, 0);
}

TEST_F(PenTest, LightOnlyBrightens) {
    pen.area(all, along({0, 0}, {1, 0}, {grey}));
    pen.light().glow({0, 0}, 50, blue);
    Paint once = at(0, 0);
    EXPECT_GT(once.b, .95f);
    EXPECT_NEAR(once.r, grey.r, .01f); // blue paint would have covered the red
    pen.light().glow({0, 0}, 50, red);
    EXPECT_GT(at(0, 0).r, .95f);
    EXPECT_GE(at(0, 0).b, once.b);
}

TEST_F(PenTest, PaintStaysWithinAllItsOutlines) {
    Pen left = pen.inside(box({-50, -50}, {0, 50}));
    left.inside(box({-100, 0}, {100, 100})).fill(all, red);
    EXPECT_GT(at(-20, 20).a, .99f);
    for (auto [x, y] : {std::pair{20, 20}, {-20, -20}, {-70, 20}, {-20, 70}})
        EXPECT_EQ(at(x, y).a, 0) << x << ", " << y;
}

TEST_F(PenTest, LargeCirclesHaveNoCorners) {
    pen.fill(oval({0, 0}, 90, 90), {red, 0, 0});
    float covered = 0;
    for (const Paint& p : picture.px)
        covered += p.a;
    EXPECT_NEAR(covered / (3.1415927f * 90 * 90), 1, .002f); // a circle with forty corners would miss twice as much
}
} // namespace
