// A pane that is dragged, thrown and moved by code.
#include "engine/widgets/Pane.h"
#include "engine/Process.h"
#include "engine/flow/Audit.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>

namespace {

struct Land : testing::Test {
    Process p;
    Pane& land = p.root().child("land").add<Pane>();
    Node& castle = land.ground().child("castle");
    int moves = 0, entered = 0;
    std::vector<Vec2> tapped;
    void SetUp() override {
        land.node().size = {600, 1000};
        land.node().moveTo({10, 0});
        land.area = {3000, 3000};
        land.onMove = {&land, [this] { ++moves; }};
        land.onClick = {&land, [this](Vec2 place) { tapped.push_back(place); }};
        castle.size = {100, 100};
        castle.moveTo({200, 100});
        castle.add<Button>().onClick = {&land, [this] { ++entered; }};
    }
    void tap(Vec2 at) {
        p.touches().rest();
        p.touches().press(at);
        p.touches().release(at);
    }
    void swipe(Vec2 from, Vec2 to) { // in ten frames
        p.touches().press(from);
        for (int i = 1; i <= 10; ++i) {
            p.touches().drag(from + (to - from) * (float(i) / 10));
            p.frame();
        }
    }
};

TEST_F(Land, SticksToTheFingerAndGlidesOn) {
    const Vec2 there{210, 100};
    swipe(there, {60, 180}); // starts on the castle
    EXPECT_EQ(castle.onCanvas(), (Vec2{60, 180}));
    EXPECT_EQ(land.place(), (Vec2{150, -80}));
    EXPECT_EQ(moves, 10);
    p.touches().release({60, 180});
    p.step(.2);
    EXPECT_LT(castle.onCanvas().x, 0);
    EXPECT_GT(castle.onCanvas().y, 220);
    tap(castle.onCanvas()); // only stops the movement
    Vec2 stopped = land.place();
    p.step(1);
    EXPECT_EQ(land.place(), stopped);
    EXPECT_EQ(entered, 0);
    EXPECT_TRUE(tapped.empty());
}

TEST_F(Land, GivesATapToWhatLiesOnItOrToItself) {
    land.show({200, 100});
    tap({10, 0});
    EXPECT_EQ(entered, 1);
    EXPECT_TRUE(tapped.empty());
    tap({-90, 300});
    EXPECT_EQ(entered, 1);
    EXPECT_EQ(tapped, std::vector<Vec2>({{100, 400}}));
}

TEST_F(Land, ComesBackSoftlyFromBeyondItsEdges) {
    const Vec2 corner{1200, 1000};
    land.show({9999, 9999});
    EXPECT_EQ(land.place(), corner);
    swipe({100, 100}, {-200, 100});
    EXPECT_NEAR(land.place().x, corner.x + 100, 1); // beyond the edge it moves a third of the way
    p.step(.5);                                     // the finger stays still
    p.touches().release({-200, 100});
    p.step(.1);
    EXPECT_GT(land.place().x, corner.x + 10);
    p.step(.5);
    EXPECT_EQ(land.place(), corner);
}

TEST_F(Land, IsLedToAPlaceUnlessAFingerTakesIt) {
    int arrived = 0;
    Handler<> there{&land, [&] { ++arrived; }};
    land.glide({300, 0}, there);
    p.step(.25);
    EXPECT_NEAR(land.place().x, 150, 15);
    p.step(.3);
    EXPECT_EQ(land.place(), (Vec2{300, 0}));
    EXPECT_EQ(arrived, 1);
    land.glide({0, 0}, there);
    p.step(.25);
    swipe({0, 0}, {0, 50});
    p.touches().release({0, 50});
    p.step(1);
    EXPECT_GT(land.place().x, 100);
    EXPECT_EQ(arrived, 1);
}

struct MapPanel : Component {
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Pane> land{this, "land"};
    Field<Button> closeBtn{this, "closeBtn"}, homeBtn{this, "homeBtn"};
};

TEST_F(Land, HasItsPlaceInAWindowWithoutALayoutFile) {
    p.texts = [](std::string_view) { return "地图"; };
    auto& map = p.root().child("MapPanel").add<MapPanel>();
    map.land->area = {1000, 1000};
    map.land->show({1000, 1000});
    Vec2 window = map.land->node().size;
    EXPECT_GT(window.x, 500);
    EXPECT_GT(window.y, 200);
    EXPECT_EQ(map.land->place(), Vec2({500, 500}) - window * .5f);
    EXPECT_EQ(audit(map.node()), std::vector<std::string>());
}

} // namespace
