// The device's time, and random numbers. Tests and reproducible pictures can replace both.
#pragma once
#include <cstdint>
#include <ctime>
#include <functional>
#include <optional>
#include <random>

std::tm dateAt(double unixTime, int zone); // zone: seconds east of UTC

class Clock {
public:
    Clock();
    // Unix seconds. They go on evenly from what the device's clock said at first, also when that is set or the device
    // sleeps.
    std::function<double()> source;
    std::optional<int> zone; // seconds east of UTC; empty: the device's time zone with daylight saving
    double unix() const { return source(); }
    int offset(double unixTime) const; // local time minus UTC at that moment, in seconds
    std::tm local(double unixTime) const { return dateAt(unixTime, offset(unixTime)); }
    double fromLocal(std::tm time) const; // the opposite; days and hours may be out of range
};

class Chance {
public:
    Chance() : source_(std::random_device{}()) {}
    void seed(uint32_t value) { source_.seed(value); }
    int between(int low, int high) { return std::uniform_int_distribution(low, high)(source_); } // both inclusive
    // Returns a random element.
    template <class List> auto& of(List& list) { return list[size_t(between(0, int(std::size(list)) - 1))]; }
    float part() { return std::uniform_real_distribution<float>(0, 1)(source_); }

private:
    std::mt19937 source_;
};
