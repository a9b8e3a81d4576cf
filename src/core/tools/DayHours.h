// The hours of a day at which something is open, as design tables write them: "12:30-13:00,18:00-19:00". They mean the
// clock of the land where the game is played.
//
//   DayHours meals(row.time);
//   if (auto meal = meals.running(now)) cdTxt->show(meal->to);          // now: Unix seconds, Data->role->now()
//   else if (auto later = meals.next(now)) nextTxt->set(DayHours::clock(later->from));
//
// To be called when they begin and end: core/panels/HoursWatch.h.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class DayHours {
public:
    struct Span { // Unix seconds; "to" no longer belongs to it
        int64_t from = 0, to = 0;
    };
    DayHours() = default;
    explicit DayHours(std::string_view text); // what is no span of a day is left out
    std::optional<Span> running(int64_t now) const;
    std::optional<Span> next(int64_t now) const; // the first that is still to begin, today or tomorrow
    static std::string clock(int64_t moment);    // 12:30
    static int weekday(int64_t moment);          // 0: Sunday

private:
    std::vector<Span> spans_; // seconds of the day
};
