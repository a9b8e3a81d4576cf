// Painting needs large blocks of memory for a short time. Freed blocks are kept for later, as getting new memory from
// the system takes longer than painting.
#pragma once

void keepMemory();     // from now on
void giveBackMemory(); // returns unused memory to the system
