// Positions in the picture of the daily panel. The painter and the panel share them.
#pragma once

struct Morning {
    // middle of the quilt, and the seam between its two rows of patches
    static constexpr float middle = -212, seam = -236;
    static constexpr float sunrise = 352;                                         // height of the sun
    static constexpr float placeOf(float points) { return -310 + 5.6f * points; } // position on the window sill
    // half the width of the quilt, which is wider at the bottom
    static constexpr float half(float y) { return 240 + (18 - y) * .185f; }
};
