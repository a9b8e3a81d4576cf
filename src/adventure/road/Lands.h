// Colours and plants of the landscapes, indexed by the number in the names of their layers. The road and the ground of
// fights there are painted with them.
#pragma once
#include "engine/paint/kit.h"

namespace road {
enum Extra { Fields, Water, Rocks, Snow, Woods, Ruins };

struct Land {
    Extra extra;
    kit::Growth growth; // kind of most trees
    Paint haze, hazeLit, behind, before, light;
    Paint verge, vergeLow, road, roadLow, edge, stones, front, frontLit;
};

inline const Land landscapes[] = {
    {Fields, kit::Leaves, 0x4a8a8cu, 0xa8d0c0u, 0x3f8478u, 0x2f6c62u, 0xdcf0b0u, 0x8cc07cu, 0x3f7a6cu, 0xd2bea8u,
        0x847a94u, 0x6f7890u, 0x6a6284u, 0x17384cu, 0x2f6a62u},
    {Water, kit::Leaves, 0x4a7ca4u, 0xa4d0e4u, 0x3c7c8cu, 0x2a6274u, 0xc8f0f0u, 0x7cb8a0u, 0x346c7cu, 0xdccca8u,
        0x8c8298u, 0x8a8a9cu, 0x76709cu, 0x163654u, 0x2c6478u},
    {Rocks, kit::Fir, 0x6a6a9cu, 0xc8b4d0u, 0x5c5c88u, 0x44446cu, 0xe8c8b8u, 0x8c8ca4u, 0x4c4c70u, 0xb0a4b0u, 0x605a7cu,
        0x56547cu, 0x4c4870u, 0x24244cu, 0x4c4c7cu},
    {Snow, kit::Fir, 0x7ca0c8u, 0xd8e8f8u, 0x5c8cb0u, 0x3c6890u, 0xffffffu, 0xe4f0fcu, 0x8cacd0u, 0xd0dcf0u, 0x7c90b8u,
        0x88a0c8u, 0x8094bcu, 0x2c4c7cu, 0x88acd4u},
    {Woods, kit::Fir, 0x3f7888u, 0xa8d0c0u, 0x2f6674u, 0x1f4c5eu, 0xdcf0c8u, 0x7cb886u, 0x3f7a6cu, 0xcbbcb4u, 0x7f7898u,
        0x6f7890u, 0x6a6284u, 0x17384cu, 0x2f6a62u},
    {Ruins, kit::Leaves, 0x7c80b0u, 0xd4c8dcu, 0x6a6e9cu, 0x52588cu, 0xecdce4u, 0x8ca48cu, 0x54687cu, 0xc4b4b8u,
        0x78708cu, 0x6c688cu, 0x5c5880u, 0x24284cu, 0x4c5480u},
};
} // namespace road
