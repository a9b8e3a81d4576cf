// A golden ticket is opened in the bag, and brings what a summoning for diamonds does.
#pragma once
#include "practice/Deed.h"

namespace practice {
void countSummons(Deed& d, int heroes);   // for the quests; called wherever heroes are summoned
void openGoldenTickets(Deed& d, int num); // the tickets have left the bag already
} // namespace practice
