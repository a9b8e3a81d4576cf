// The rate at which resources of the world war are exchanged, from a setting such as "4:1": four of one buy one of the
// other. "2.5:1" is two and a half.
#pragma once
#include "data/Record.h"
#include <algorithm>
#include <cmath>

struct ExchangeRate {
    int64_t give = 1, get = 1;
    static ExchangeRate read(std::string_view text) {
        constexpr double parts = 1000; // whole numbers keep the exchange exact
        const auto [give, get] = pairOf<double, double>(text);
        return {std::llround(give * parts), std::llround(get * parts)};
    }
    bool valid() const { return give > 0 && get > 0; }
    int64_t priceOf(int64_t num) const { return (num * give + get - 1) / get; }
    int64_t mostFor(int64_t held) const { return held * get / give; }
};
