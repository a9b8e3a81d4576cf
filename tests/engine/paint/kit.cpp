// Everything painted by the kit is visible and has valid colours, from icons to whole scenes.
#include "game/KitSamples.h"
#include <gtest/gtest.h>

TEST(Kit, PaintsColorsAtAnySize) {
    for (int size : {12, 320}) {
        for (auto& thing : kitSamples()) {
            Picture picture(size, size);
            thing.paint(Pen(picture, {float(size) / 2, float(size) / 2}, 1, 1), float(size));
            float covered = 0;
            for (const Paint& p : picture.px) {
                covered += p.a;
                for (float part : {p.r, p.g, p.b, p.a})
                    ASSERT_TRUE(part >= -.001f && part <= 1.001f) << thing.name << " at " << size << ": " << part;
            }
            EXPECT_GT(covered, .001f * float(size * size)) << thing.name << " at " << size;
        }
    }
}
