#include "core/login/StartWatch.h"
#include <ctime>

static double work() { // Processor time of this thread since the process began, in milliseconds.
    timespec t{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t);
    return double(t.tv_sec) * 1e3 + double(t.tv_nsec) / 1e6;
}

void StartWatch::reach(std::string_view scene) {
    if (spent > 0) return;
    double now = work();
    parts_.emplace_back(now - since_, std::exchange(scene_, scene));
    since_ = now;
}

void StartWatch::ready() {
    if (spent > 0) return;
    reach("");
    spent = since_;
    std::ranges::sort(parts_, std::greater());
    std::string text = "the login screen is ready after " + shown(std::round(spent)) + " ms of work:";
    for (size_t i = 0; i < std::min<size_t>(parts_.size(), 3); ++i)
        text += " " + parts_[i].second + " " + shown(std::round(parts_[i].first)) + " ms";
    process().log.info(text);
}
