// When the events, offers, festivals and contests of the game take place: calendar.json is the table. The date alone
// decides, so nobody keeps anything about it.
//
//   if (!d.hours("mgirl_type").runs(d.now())) d.refuse("活动已经结束了");
//   {"end_time": "$Calendar.mgirl_type.end"} // in a reply file
#pragma once
#include "engine/system/Json.h"
#include <string>
#include <vector>

namespace practice {

struct Event { // a row of the table, which explains them
    std::string name, title, commands, record;
    int every = 8, week = 1, day = 1, days = 7, claim = 0, shown = 1;
    std::vector<int> door;
};
BOOST_DESCRIBE_STRUCT(Event, (), (name, title, commands, record, every, week, day, days, claim, shown, door))

struct Hours { // Unix time; "end" and "close" are the last seconds of their days
    int64_t start = 0, end = 0, close = 0;
    bool runs(double now) const { return double(start) <= now && now < double(end + 1); }
    bool open(double now) const { return double(start) <= now && now < double(close + 1); } // can still be claimed
};
BOOST_DESCRIBE_STRUCT(Hours, (), (start, end, close))

class Calendar {
public:
    // "shown": a moment at which everything is open, for tests and pictures; 0: all come and go by the date.
    Calendar(const JsonValue& table, double shown);
    const std::vector<Event> events;
    bool always() const { return shown_; }
    // Those of the one that is open then, or else of the next one.
    Hours hours(const Event& event, double now) const;
    Hours hours(std::string_view name, double now) const;
    // Names those that run and have begun since then, a line for each with its last day.
    std::string news(double since, double now) const;
    int64_t newest(double now) const; // when the last of them has begun

private:
    const int64_t shown_;
};

std::string dateOf(int64_t moment); // "3月7日", where the game is played

} // namespace practice
