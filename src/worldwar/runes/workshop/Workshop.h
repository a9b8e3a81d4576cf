// Rules of the rune workshop that the client calculates itself: the time to make a rune, and the minutes that an
// hourglass saves. Both depend on research.
#pragma once
#include <string>

struct Workshop {
    static constexpr int fireScience = 19, placesScience = 20;
    static int makingTime(int type);  // seconds; type: 1 the plain recipe, 2 the fine one
    static int hurryMinutes();        // minutes that one hourglass saves
    static std::string opensPlaces(); // name of the science that opens places
};
