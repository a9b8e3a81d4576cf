#include "engine/system/Clock.h"
#include <chrono>
#include <cmath>

Clock::Clock()
    : source(
          [] { return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count(); }) {
    tzset();
}

int Clock::offset(double unixTime) const {
    if (zone) return *zone;
    auto t = time_t(std::floor(unixTime));
    std::tm tm{};
    localtime_r(&t, &tm);
    return int(tm.tm_gmtoff);
}

std::tm Clock::local(double unixTime) const {
    auto t = time_t(std::floor(unixTime)) + offset(unixTime);
    std::tm tm{};
    gmtime_r(&t, &tm);
    return tm;
}

double Clock::fromLocal(std::tm time) const {
    double asUtc = double(timegm(&time));
    return asUtc - offset(asUtc - offset(asUtc)); // the second look is needed around changes of daylight saving
}
