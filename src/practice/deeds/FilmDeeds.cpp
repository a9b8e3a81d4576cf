// The fight in the middle of the opening story: whoever has just come wins it in a few blows.
#include "practice/Deed.h"

Deeds FilmDeeds() {
    return {
        {"Role.firstCombat",
            [](Deed& d) {
                const int64_t weak = d.own().power / 3;
                d.fight(Fight::First, weak, "juren_stone");
            }},
    };
}
