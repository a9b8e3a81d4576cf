// Compares the processor time of our code with that of the plain library call: both alternate in one run; the result is
// the median of 21 pairs.
#pragma once
#include <algorithm>
#include <array>
#include <cstdio>
#include <ctime>

inline double processorTime() { // milliseconds
    timespec t{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &t);
    return double(t.tv_sec) * 1e3 + double(t.tv_nsec) / 1e6;
}

template <class F> double timeOf(F&& work) {
    double before = processorTime();
    work();
    return processorTime() - before;
}

// most: the allowed ratio; 0: any.
template <class Ours, class Bare> void compare(const char* what, Ours&& ours, Bare&& bare, double most = 0) {
    std::array<double, 21> ratios{}, times{};
    // Warm up first.
    ours();
    bare();
    for (size_t i = 0; i < ratios.size(); ++i) {
        times[i] = timeOf(ours);
        ratios[i] = times[i] / timeOf(bare);
    }
    std::ranges::sort(ratios);
    std::ranges::sort(times);
    std::printf("%-32s %6.2f times the library (%.2f to %.2f), %.3f ms", what, ratios[10], ratios[2], ratios[18],
        times[10]);
    most > 0 ? std::printf("; may be %g: %s\n", most, ratios[10] <= most ? "kept" : "MISSED") : std::puts("");
}

// Compares a large amount with a small one; both functions return the time that they took. Allowed is twice the time.
template <class Large, class Small> void compareSizes(const char* what, Large&& large, Small&& small) {
    small(); // to warm up
    std::array<double, 21> ratios{};
    for (auto& ratio : ratios)
        ratio = large() / small();
    std::ranges::sort(ratios);
    std::printf("%-32s %6.2f times as much (%.2f to %.2f); may be 2: %s\n", what, ratios[10], ratios[2], ratios[18],
        ratios[10] <= 2 ? "kept" : "MISSED");
}
