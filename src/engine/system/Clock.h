// What the device says of time and chance. Both can be replaced, for tests and for pictures that stay the same.
#pragma once
#include <cstdint>
#include <ctime>
#include <functional>
#include <optional>
#include <random>

class Clock {
public:
    Clock();
    std::function<double()> source; // Unix seconds
    std::optional<int> zone;        // seconds east of UTC; empty: the device's, with its daylight saving
    double unix() const { return source(); }
    int offset(double unixTime) const;    // of local time at that moment, in seconds
    std::tm local(double unixTime) const; // the date and time of day that the player's device shows
    double fromLocal(std::tm time) const; // and back; days and hours may run over
};

class Chance {
public:
    Chance() : source_(std::random_device{}()) {}
    void seed(uint32_t value) { source_.seed(value); }
    int between(int low, int high) { return std::uniform_int_distribution(low, high)(source_); } // both included
    // one of them
    template <class List> auto& of(List& list) { return list[size_t(between(0, int(std::size(list)) - 1))]; }
    float part() { return std::uniform_real_distribution<float>(0, 1)(source_); }

private:
    std::mt19937 source_;
};
