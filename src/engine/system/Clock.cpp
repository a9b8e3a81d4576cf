#include "engine/system/Clock.h"
#include <cmath>

static double seconds(clockid_t of) {
    timespec t{};
    clock_gettime(of, &t);
    return double(t.tv_sec) + double(t.tv_nsec) / 1e9;
}

Clock::Clock()
    : source(
          [atBoot = seconds(CLOCK_REALTIME) - seconds(CLOCK_BOOTTIME)] { return atBoot + seconds(CLOCK_BOOTTIME); }) {
    tzset();
}

// Numbers from outside may be no date: then it is the nearest one whose year has up to four digits.
static time_t dated(double unixTime) {
    constexpr double first = -62135596800, last = 253402300799;
    return unixTime > first ? time_t(std::floor(std::min(unixTime, last))) : time_t(first);
}

int Clock::offset(double unixTime) const {
    if (zone) return *zone;
    const time_t t = dated(unixTime);
    std::tm tm{};
    localtime_r(&t, &tm);
    return int(tm.tm_gmtoff);
}

std::tm dateAt(double unixTime, int zone) {
    const time_t t = dated(unixTime) + zone;
    std::tm tm{};
    gmtime_r(&t, &tm);
    return tm;
}

double Clock::fromLocal(std::tm time) const {
    double asUtc = double(timegm(&time));
    return asUtc - offset(asUtc - offset(asUtc)); // the second look is needed around changes of daylight saving
}
