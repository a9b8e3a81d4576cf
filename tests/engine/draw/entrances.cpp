// How windows appear and vanish on the screen.
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/widgets/Widgets.h"
#include <gtest/gtest.h>
#include <thread>

namespace {

struct LetterPanel : Component {
    Field<Label> contentTxt{this, "contentTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
};

struct Entrance : testing::Test {
    Process p{{.window = true}};
    Canvas& canvas = p.picture();
    int rests = 0;
    using Seen = Pixels::Colors;
    Seen next() {
        p.frame();
        canvas.frame();
        return canvas.snapshot().argb;
    }
    Seen rest() {                                                 // waits until everything is painted and nothing moves
        canvas.prepare({{"night", {600, float(900 + ++rests)}}}); // the largest picture is painted last
        for (int i = 0; i < 60 || canvas.preparing(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            next();
        }
        return next();
    }
    static uint32_t corner(const Seen& seen) { return seen[640 * 20 + 20]; }
};

TEST_F(Entrance, OnlyThePictureOfAWindowTakesItsTime) {
    Seen before = rest();
    Node& window = p.root().child("");
    window.add<LetterPanel>();
    Seen whole = rest(); // now its pictures are painted
    window.setActive(false);
    EXPECT_FALSE(p.tap("LetterPanel/closeBtn"));
    EXPECT_NE(next(), before); // still fading
    EXPECT_EQ(rest(), before);
    window.setActive(true);
    Seen first = next();
    EXPECT_NE(first, whole);
    p.step(.2);
    next();
    p.step(.05);
    next();
    EXPECT_EQ(rest(), whole);
    EXPECT_TRUE(p.tap("LetterPanel/closeBtn"));
    EXPECT_FALSE(window.active());
    window.setActive(true);
    EXPECT_TRUE(p.tap("LetterPanel/closeBtn")); // before it was visible
}

TEST_F(Entrance, WhatLiesBelowIsNotTouchedInsteadOfAWindowThatHasJustClosedByItself) {
    Node& window = p.root().child("");
    window.add<LetterPanel>();
    rest();
    window.setActive(false);
    next();
    EXPECT_FALSE(canvas.ready(p.root()));
    rest();
    EXPECT_TRUE(canvas.ready(p.root()));
    window.setActive(true);
    rest();
    EXPECT_TRUE(p.tap("LetterPanel/closeBtn"));
    EXPECT_FALSE(canvas.ready(p.root())) << "the player still sees it";
    next();
    EXPECT_TRUE(canvas.ready(p.root())) << "the player has closed it";
}

// While a slow frame lasts, the finger taps on what it still sees.
TEST_F(Entrance, APageHearsNothingBeforeThePlayerHasSeenIt) {
    rest();
    Node& hall = p.root().child("hall");
    hall.page = true;
    EXPECT_FALSE(canvas.ready(hall));
    next();
    EXPECT_FALSE(canvas.ready(hall)) << "it has only just been drawn";
    next();
    EXPECT_TRUE(canvas.ready(hall));
}

TEST_F(Entrance, TwoWindowsAreNoDarkerThanOne) {
    Seen light = rest();
    p.root().child("").add<LetterPanel>();
    Seen one = rest();
    p.root().child("").add<LetterPanel>().node().depth = 1;
    for (int i = 0; i < 20; ++i)
        EXPECT_NEAR(int(corner(next()) & 255), int(corner(one) & 255), 3);
    EXPECT_EQ(corner(rest()), corner(one));
    EXPECT_NE(corner(one), corner(light));
}

TEST_F(Entrance, AfterASlowFrameTheOldPictureFadesWithoutAFlash) {
    Node& window = p.root().child("");
    window.add<LetterPanel>();
    canvas.prepare({{"titleDawn"}}, {});
    Seen dark = rest(), now = dark;
    window.destroyNow();
    Node& bright = p.root().child("");
    bright.page = true;
    bright.size = Process::canvas;
    bright.add<Texture>().set("titleDawn");
    p.step(.05);
    now = next();
    EXPECT_NE(now, dark);
    EXPECT_NEAR(int(corner(now) & 255), int(corner(dark) & 255), 20); // 14; a flash is 42
}

} // namespace
