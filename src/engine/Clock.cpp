#include "engine/Clock.h"
#include <chrono>

Clock::Clock() : source([] { return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count(); }) {}

int Clock::offset(double unixTime) const {
    if (fixed_) return zone;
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
    return asUtc - offset(asUtc - offset(asUtc));
}
