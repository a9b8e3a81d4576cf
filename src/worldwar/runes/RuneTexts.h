// What players read of a rune, alike on all its cards.
#pragma once
#include "worldwar/runes/WorldWarRuneData.h"

struct RuneTexts {
    static std::string name(const RuneInfo& rune);     // in the colour of its quality
    static std::string grown(const RuneInfo& rune);    // with its evolution: 烈焰符文·日+2
    static std::string enchants(const RuneInfo& rune); // 2/4
    static std::vector<std::string> properties(const RuneInfo& rune);
    static std::string enchant(const WorldWarRuneData::RunePro& property);
    static std::string evolution(int level);         // what that brings
    static std::string wearer(const RuneInfo& rune); // a name; empty: nobody wears it
};
