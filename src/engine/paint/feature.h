// Pictures used by a single feature. Their painters are in a file of that feature. The build finds it by its name and
// compiles it like the painters here:
//
//     // src/heroes/HeroesArt.cpp
//     #include "engine/paint/feature.h"
//     #include "engine/paint/kit.h"
//     static void terrace(const Thing& t) { kit::stars(t.pen, 200, 60); … }
//     static constexpr Kind things[] = {{"terrace", terrace, Kind::Endless}};
//     FeatureArt HeroesArt() { return {.things = things}; }
//
// Which names are painted this way, in which colour, and how known heroes look is in the feature's file of assets/art
// (engine/draw/Art.h); their places on a screen are in assets/layouts. If a second feature needs a painter, move it to
// the kit.
#pragma once
#include "engine/paint/people/body.h"
#include "engine/paint/things.h"

struct FeatureArt {
    std::span<const Kind> things = {};
    std::span<const Being> beings = {}; // figures that are not built like people
};
std::vector<FeatureArt> featureArt(); // of all features
