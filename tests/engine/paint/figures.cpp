// Movements of figures: all stay inside their picture, and only some end.
#include "engine/Process.h"
#include "engine/paint/people/figure.h"
#include <gtest/gtest.h>

// The size of the picture is that in Canvas.cpp, relative to a person's height.
TEST(Figures, StayWithinTheirPicture) {
    constexpr float high = 50, feet = 90;
    constexpr int w = 120, h = 100;
    const Figure bearer{.weapon = Weapon::Staff, .seed = 5}, knight{.weapon = Weapon::Lance, .seed = 9},
        wolf{.kind = "wolf", .seed = 3},
        giant{.kind = "giantkin", .nature = "merry", .weapon = Weapon::Sword, .seed = 5},
        winged{.kind = "winged", .nature = "proud", .weapon = Weapon::Bow, .seed = 9};
    for (std::string action : {"stand", "muse", "walk", "charge", "cheer", "wave", "point", "throw", "work", "haul",
             "carry", "eat", "sit", "lie", "sleep", "wake", "hang", "tiptoe", "statue", "stir", "awaken"}) {
        for (Figure f : {bearer, knight, wolf, giant, winged}) {
            for (int tool : {Tool::None, Tool::Banner, Tool::Rod}) {
                f.tool = tool;
                for (int frame = 0; frame < figureFrames; ++frame) {
                    Picture p(w, h);
                    paintFigure(p, f, action, frame, {w / 2, feet}, high);
                    float edge = 0, inside = 0;
                    for (int y = 0; y < h; ++y)
                        for (int x = 0; x < w; ++x)
                            (x % (w - 1) && y % (h - 1) ? inside : edge) += p.px[size_t(y * w + x)].a;
                    EXPECT_GT(inside, 300) << action;
                    EXPECT_EQ(edge, 0) << action << " of " << f.kind << f.weapon << " with tool " << tool;
                }
            }
        }
    }
}

TEST(Figures, StandAgainAfterWhatEnds) {
    struct Case {
        const char* action;
        bool goesOn;
    };
    for (auto& c : {Case{"throw", false}, {"attack", false}, {"cheer", true}, {"sleep", true}, {"dead", true}}) {
        SCOPED_TRACE(c.action);
        Process process;
        auto& hero = process.root().child("hero").add<Animation>();
        hero.show("saber");
        hero.play(c.action);
        process.step(3);
        EXPECT_EQ(hero.action, c.goesOn ? c.action : "stand");
    }
}
