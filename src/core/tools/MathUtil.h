// Small calculations that panels share.
#pragma once
#include <algorithm>
#include <vector>

struct MathUtil {
    // Keeps the value within its limits. The upper limit comes first.
    template <class T> static T range(T value, T max, T min) { return value > max ? max : value < min ? min : value; }

    // The smallest element greater than value, such as the next hour at which a shop is renewed; 0 if there is none.
    // Sorts the list.
    template <class T> static T nearest(T value, std::vector<T>& arr) {
        std::ranges::sort(arr);
        auto at = std::ranges::upper_bound(arr, value);
        return at == arr.end() ? T{} : *at;
    }
};
