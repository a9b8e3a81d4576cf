// Whatever the kit paints is seen, and every pixel of it is a colour, from an icon to a whole scene.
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
