// When the events, offers, festivals and contests of the game take place: calendar.json is the table. The date alone
// decides, so nobody keeps anything about it. What follows for a role stands in Events.h.
//
//   if (!d.hours("mgirl_type").runs(d.now())) d.refuse("挑战已经结束了");
//   {"end_time": "$Calendar.mgirl_type.end"} // in a reply file
#pragma once
#include "engine/system/Json.h"
#include <string>
#include <vector>

namespace practice {

struct Event { // a row of the table, which explains them
    std::string name, title, commands, record;
    int every = 8, week = 1, month = 0, day = 1, days = 7, claim = 0, shown = 1;
    std::vector<int> door;
};
BOOST_DESCRIBE_STRUCT(Event, (), (name, title, commands, record, every, week, month, day, days, claim, shown, door))

struct Hours { // Unix time; "end" and "close" are the last seconds of their days
    int64_t start = 0, end = 0, close = 0;
    bool runs(double now) const { return double(start) <= now && now < double(end + 1); }
    bool open(double now) const { return double(start) <= now && now < double(close + 1); } // can still be claimed
    double passed(double now) const { return (now - double(start)) / double(end - start); } // 0 to 1 while it runs
};
BOOST_DESCRIBE_STRUCT(Hours, (), (start, end, close))

class Calendar {
public:
    // Monday, 30 December 2024. A device whose clock tells an earlier date has forgotten the right one.
    static constexpr int64_t firstWeek = 1735488000;
    // "shown": a moment at which everything is open, for tests and pictures; 0: all come and go by the date.
    Calendar(const JsonValue& table, double shown);
    const std::vector<Event> events;
    bool allOpen() const { return shown_; }
    const Event& event(std::string_view name) const;
    // Of the last time that it began, which may be over: so it is seen by whoever still looks at it.
    Hours hours(const Event& event, double now) const;
    Hours hours(std::string_view name, double now) const { return hours(event(name), now); }
    Hours next(std::string_view name, double now) const; // of the next time, unless it is open now

private:
    const int64_t shown_;
};

} // namespace practice
