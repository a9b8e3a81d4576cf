// The days of the game change at midnight where it is played, wherever the phone is.
//   role.reg_time of somebody who came in the evening: GameDay::begin(role.reg_time) + 7 * GameDay::length, a week
//   later
#pragma once
#include <cstdint>

struct GameDay {
    static constexpr int64_t length = 86400, zone = 8 * 3600; // seconds
    static constexpr int64_t begin(int64_t moment) { return moment - (moment + zone) % length; }
    // The noon of a day, counted from 1, of what began at that moment. Written as a date it is the same day on phones
    // far away.
    static constexpr int64_t noon(int64_t start, int day) { return begin(start) + (day - 1) * length + length / 2; }
};
