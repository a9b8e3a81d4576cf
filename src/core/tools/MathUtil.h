// Small sums that panels share.
#pragma once
#include <algorithm>
#include <vector>

struct MathUtil {
    // mind the order
    template <class T> static T range(T value, T max, T min) { return value > max ? max : value < min ? min : value; }

    // The first element greater than value, such as the next hour of refreshing; 0 when there is none. Sorts the list.
    template <class T> static T nearest(T value, std::vector<T>& arr) {
        std::ranges::sort(arr);
        auto at = std::ranges::upper_bound(arr, value);
        return at == arr.end() ? T{} : *at;
    }
};
