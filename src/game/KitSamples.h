// One example for each thing of the kit, for the page that shows them all and for its test.
//   ./run --pictures DIR --only SampleKitPanel
#pragma once
#include "engine/paint/kit.h"

struct KitSample {
    const char* name;
    void (*paint)(const Pen&, float size); // around 0, 0
};
std::span<const KitSample> kitSamples();
