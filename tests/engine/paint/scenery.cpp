// Looks of scenes: the tail of a speech balloon points in the direction of its name.
#include "engine/paint/paint.h"
#include <gtest/gtest.h>

TEST(Scenery, TailsOfBalloonsPointToTheHour) {
    constexpr int rim = 12, w = 120, h = 60;
    struct Tail {
        const char* look;
        int x0, y0, x1, y1; // the part of the rim where the tail is; y downwards
    };
    for (auto& tail : {
             Tail{"speech:12", w / 3, 0, w * 2 / 3 + 2 * rim, rim - 3},
             Tail{"speech:1", w / 2 + rim, 0, w + rim, rim - 3},
             Tail{"speech:3", w + rim + 3, rim, w + 2 * rim, h + rim},
             Tail{"speech:6", w / 3, h + rim + 6, w * 2 / 3 + 2 * rim, h + 2 * rim},
             Tail{"speech:7", rim, h + rim + 6, w / 2 + rim, h + 2 * rim},
             Tail{"speech:9", 0, rim, rim - 3, h + rim},
         }) {
        Picture picture(w + 2 * rim, h + 2 * rim);
        paintLook(picture, tail.look, 1);
        float there = 0, elsewhere = 0;
        for (int y = 0; y < picture.h; ++y) {
            for (int x = 0; x < picture.w; ++x) {
                bool outside = x < rim - 3 || y < rim - 3 || x >= w + rim + 3 || y >= h + rim + 6; // of the balloon
                if (!outside) continue;
                bool meant = x >= tail.x0 && x < tail.x1 && y >= tail.y0 && y < tail.y1;
                (meant ? there : elsewhere) += picture.px[size_t(y) * size_t(picture.w) + size_t(x)].a;
            }
        }
        EXPECT_GT(there, 10) << tail.look;
        EXPECT_LT(elsewhere, 1) << tail.look;
    }
}
