// Where things lie in the morning of each day. Painter and panel both keep to it.
#pragma once

struct Morning {
    static constexpr float middle = -212, seam = -236; // of the quilt; between its two rows of patches
    static constexpr float sunrise = 352;              // how high the sun stands
    static constexpr float placeOf(float points) { return -310 + 5.6f * points; } // along the sill
    static constexpr float half(float y) { return 240 + (18 - y) * .185f; }       // the quilt, wider where it is nearer
};
