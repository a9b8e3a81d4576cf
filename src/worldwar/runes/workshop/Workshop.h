// The rules of the rune workshop that the client reckons for itself: how long a rune takes, and what an hourglass
// saves. Both depend on what has been researched.
#pragma once
#include <string>

struct Workshop {
    static constexpr int fireScience = 19, placesScience = 20;
    static int makingTime(int type);  // seconds: of the plain recipe (1) and of the fine one (2)
    static int hurryMinutes();        // that one hourglass takes off
    static std::string opensPlaces(); // the name of that science
};
