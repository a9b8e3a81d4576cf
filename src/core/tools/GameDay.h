// The game's days change at midnight in China, whatever the device's time zone is, and all hours and dates that players
// read are told as there. All moments are Unix seconds, and any number is taken.
//   GameDay::begin(role.reg_time) + 7 * GameDay::length     // a week after the day on which the player registered
//   GameDay::text(event.end)                                // like 3月7日
#pragma once
#include <cstdint>
#include <string>

struct GameDay {
    static constexpr int64_t length = 86400, zone = 8 * 3600; // seconds
    static constexpr int64_t begin(int64_t moment) { return moment - (moment % length + zone + length) % length; }
    // The same for a day of something that began at "start"; day 1 is its first day.
    static constexpr int64_t begin(int64_t start, int day) { return begin(start) + (day - 1) * length; }
    static int weekday(int64_t moment); // 0: Sunday
    // The date and time there, in the form of StringUtil::dateText.
    static std::string text(int64_t moment, std::string_view form = "M月d日");
    static std::string clock(int64_t moment) { return text(moment, "HH:mm"); }
    static std::string full(int64_t moment) { return text(moment, "yyyy-MM-dd HH:mm:ss"); }
};
