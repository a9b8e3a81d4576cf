// Measures what players wait for: the processor time of the thread that shows the frames. What other programs do
// meanwhile counts little, so a limit that is missed here is missed elsewhere, too.
//
//   compare("a frame of the road", [&] { game.frame(); }, copy, 4); // at most four times as long as "copy"
#pragma once
#include <algorithm>
#include <array>
#include <cstdio>
#include <ctime>

enum Threads { OfFrames, All }; // All: also those that paint, as what is seen for the first time waits for its pictures

inline double processorTime(Threads threads = OfFrames) { // milliseconds
    timespec t{};
    clock_gettime(threads == All ? CLOCK_PROCESS_CPUTIME_ID : CLOCK_THREAD_CPUTIME_ID, &t);
    return double(t.tv_sec) * 1e3 + double(t.tv_nsec) / 1e6;
}

template <class F> double timeOf(F&& work, Threads threads = OfFrames) {
    double before = processorTime(threads);
    work();
    return processorTime(threads) - before;
}

// Compares our code with the plain library call: both alternate in one run; the result is the median of 21 pairs.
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

// Compares a window that shows thousands of things with one that shows a few; both functions return the time that they
// took. The player must not notice the difference: a quarter of a frame is allowed.
template <class Many, class Few> void compareSizes(const char* what, Many&& many, Few&& few) {
    constexpr double most = 1000. / 60 / 4;
    few(); // to warm up
    std::array<double, 21> more{}, times{};
    for (size_t i = 0; i < more.size(); ++i) {
        times[i] = many();
        more[i] = times[i] - few();
    }
    std::ranges::sort(more);
    std::ranges::sort(times);
    std::printf("%-32s %6.2f ms, %.2f more than a few (%.2f to %.2f); may be %.1f more: %s\n", what, times[10],
        more[10], more[2], more[18], most, more[10] <= most ? "kept" : "MISSED");
}
