// A random element of a list. The last element is never chosen, unless it is the only one: the wars choose hits,
// fighters and stars in this way.
//   auto& effect = drawn(process().chance, effects); // the list must not be empty
#pragma once
#include "engine/system/Clock.h"
#include <algorithm>

template <class List> auto& drawn(Chance& chance, List& list) {
    return list[size_t(chance.between(0, std::max(int(std::size(list)) - 2, 0)))];
}
