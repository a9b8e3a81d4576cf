// The free dice of the board come back one by one.
#pragma once
#include "practice/Deed.h"

namespace practice {
int64_t freeDice(Deed& d);
}
