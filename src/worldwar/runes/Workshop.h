// The rules of the rune workshop that the client reckons for itself: how long a rune takes, and what an hourglass
// saves.
#pragma once

struct Workshop {
    static int makingTime(int type); // seconds: of the plain recipe (1) and of the fine one (2)
    static int hurryMinutes();       // that one hourglass takes off
};
