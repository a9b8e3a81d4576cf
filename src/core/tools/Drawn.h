// One of a list by chance; whoever stands last is only drawn when alone. The wars draw hits, fighters and stars so.
//   auto& effect = drawn(process().chance, effects); // of at least one
#pragma once
#include "engine/system/Clock.h"
#include <algorithm>

template <class List> auto& drawn(Chance& chance, List& list) {
    return list[size_t(chance.between(0, std::max(int(std::size(list)) - 2, 0)))];
}
