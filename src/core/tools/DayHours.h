// The hours of a day at which something is open, as design tables write them: "12:30-13:00,18:00-19:00". They are in
// the time zone of the game (GameDay), not in that of the device.
//
//   DayHours meals(row.time);
//   if (auto meal = meals.running(now)) cdTxt->show(meal->to);          // now: Unix seconds, Data->role->now()
//   else if (auto later = meals.next(now)) nextTxt->set(GameDay::clock(later->from));
//
// core/panels/HoursWatch.h calls a handler whenever they begin and end.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class DayHours {
public:
    struct Span { // Unix seconds; "to" is the first second after the span
        int64_t from = 0, to = 0;
    };
    DayHours() = default;
    explicit DayHours(std::string_view text); // parts that are not a span of a day are left out
    std::optional<Span> running(int64_t now) const;
    std::optional<Span> next(int64_t now) const; // the first span that has not begun yet, today or tomorrow

private:
    std::vector<Span> spans_; // seconds since midnight
};
