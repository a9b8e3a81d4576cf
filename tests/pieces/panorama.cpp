// The landscape behind walking heroes, in windows of any width.
#include "pieces/Panorama.h"
#include "engine/Process.h"
#include <gtest/gtest.h>

TEST(Panorama, LeavesNoGapWhileTheWindowChanges) {
    Process p;
    Node& land = p.root().child("land");
    auto& far = land.add<Panorama>();
    far.speed = 900;
    far.show("hills", {1280, 512});
    for (int width : {640, 2020, 2720, 900}) {
        p.fitCanvas(width, 1136);
        for (int frame = 0; frame < 100; ++frame) {
            p.frame();
            const float half = p.canvasSize().x / 2;
            float seen = -half; // covered from the left edge up to here
            for (auto& one : land.children())
                if (one->rest().x - one->size.x / 2 <= seen) seen = one->rest().x + one->size.x / 2;
            ASSERT_GE(seen, half) << "frame " << frame << " in a window " << width << " wide";
        }
    }
}
