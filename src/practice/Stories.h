// Each hero who joins has a story to tell. A dot at the quests says so.
#pragma once
#include "practice/Deed.h"

namespace practice {
void tellOfStory(Deed& d, int hero); // does nothing if the player has heard it already
}
