// Texts about a rune, the same on all its cards.
#pragma once
#include "worldwar/runes/WorldWarRuneData.h"

struct RuneTexts {
    static std::string name(const RuneInfo& rune);     // in the colour of its quality
    static std::string grown(const RuneInfo& rune);    // with its evolution, such as 烈焰符文·日+2
    static std::string enchants(const RuneInfo& rune); // such as 2/4
    static std::vector<std::string> properties(const RuneInfo& rune);
    static std::string enchant(const WorldWarRuneData::RunePro& property);
    static std::string evolution(int level);         // the effect of this evolution
    static std::string wearer(const RuneInfo& rune); // the hero's name; empty: nobody wears it
};
