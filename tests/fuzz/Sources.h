// The practice side reads its answers from the sources beside the program, the client its assets. Without them the game
// would get the blame.
#pragma once
#include "practice/Practice.h"
#include <cstdio>
#include <filesystem>

inline bool hasSources() {
    const PracticeOptions beside;
    for (auto& folder : {beside.folder, beside.assets}) {
        if (std::filesystem::exists(folder)) continue;
        fprintf(stderr, "This program needs the folder %s: start it where it was built.\n", folder.c_str());
        return false;
    }
    return true;
}
