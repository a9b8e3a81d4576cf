// Painting takes large pieces of memory, each for a moment. What was used once is kept for the next piece, as fresh
// memory costs more time than the painting itself.
#pragma once

void keepMemory();     // from now on
void giveBackMemory(); // what is free at the moment
