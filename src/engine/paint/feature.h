// What only one feature shows. Its painters stand in a file of that feature, which the build collects by its name and
// compiles like the painters here:
//
//     // src/heroes/HeroesArt.cpp
//     #include "engine/paint/feature.h"
//     #include "engine/paint/kit.h"
//     static void terrace(const Thing& t) { kit::stars(t.pen, 200, 60); … }
//     static constexpr Kind things[] = {{"terrace", terrace, Kind::Whole}};
//     FeatureArt HeroesArt() { return {.things = things}; }
//
// Which pictures are painted so, in which colour, and how known heroes look stands in the feature's file of assets/art
// (engine/draw/Art.h); where they stand on a screen in that of assets/layouts. What a second feature wants moves into
// the kit.
#pragma once
#include "engine/paint/people/body.h"
#include "engine/paint/things.h"

struct FeatureArt {
    std::span<const Kind> things = {};
    std::span<const Being> beings = {}; // figures that are not put together like people
};
std::vector<FeatureArt> featureArt(); // of all features
