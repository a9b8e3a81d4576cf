// The game's days change at midnight in China, whatever the device's time zone is.
//   GameDay::begin(role.reg_time) + 7 * GameDay::length     // a week after the day on which the player registered
#pragma once
#include <cstdint>

struct GameDay {
    static constexpr int64_t length = 86400, zone = 8 * 3600; // seconds
    static constexpr int64_t begin(int64_t moment) { return moment - passed(moment); }
    static constexpr int64_t passed(int64_t moment) { // seconds since the day began, also before 1970
        const int64_t rest = (moment + zone) % length;
        return rest < 0 ? rest + length : rest;
    }
    // 1 is Monday. The first day of 1970 was a Thursday.
    static constexpr int weekday(int64_t moment) { return int((begin(moment) + zone) / length + 3) % 7 + 1; }
    // Noon of a day of something that began at "start"; day 1 is its first day. Noon, because as a date it is the same
    // day even on devices in distant time zones.
    static constexpr int64_t noon(int64_t start, int day) { return begin(start) + (day - 1) * length + length / 2; }
};
