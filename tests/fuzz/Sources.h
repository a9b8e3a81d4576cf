// The practice side reads its answers from the sources beside the program. Without them the game would get the blame.
#pragma once
#include "practice/Practice.h"
#include <cstdio>
#include <filesystem>

inline bool hasSources() {
    const std::string folder = PracticeOptions().folder;
    if (std::filesystem::exists(folder)) return true;
    fprintf(stderr, "This program needs the folder %s: start it where it was built.\n", folder.c_str());
    return false;
}
