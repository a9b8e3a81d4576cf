#include "practice/Calendar.h"
#include "core/tools/GameDay.h"
#include <algorithm>
#include <chrono>

using namespace practice;

static constexpr int64_t day = GameDay::length, week = 7 * day;

Calendar::Calendar(const JsonValue& table, double shown)
    : events(Json(table).as<std::vector<Event>>()), shown_(int64_t(shown)) {}

static const Event none;

const Event& Calendar::event(std::string_view name) const {
    auto event = std::ranges::find(events, name, &Event::name);
    return event == events.end() ? none : *event;
}

// "time": 0 is the first one since the year 2025 began.
static int64_t startOf(const Event& event, int time) {
    constexpr int firstYear = 2025;
    if (!event.month)
        return Calendar::firstWeek + (event.week - 1 + time * std::max(1, event.every)) * week + (event.day - 1) * day;
    const auto month = std::chrono::year(firstYear + time) / event.month;
    return std::chrono::sys_days(month / event.day).time_since_epoch().count() * day - GameDay::zone;
}

static int lastTime(const Event& event, double now) {
    int time = 0;
    while (double(startOf(event, time + 1)) <= now)
        ++time;
    return time;
}

static Hours hoursFrom(int64_t start, const Event& event) {
    const int64_t end = start + event.days * day;
    return {start, end - 1, end + event.claim * day - 1};
}

Hours Calendar::hours(const Event& event, double now) const {
    return hoursFrom(shown_ ? GameDay::begin(shown_) - (event.shown - 1) * day : startOf(event, lastTime(event, now)),
        event);
}

Hours Calendar::next(std::string_view name, double now) const {
    const Event& one = event(name);
    const Hours last = hours(one, now);
    return now <= double(last.close) ? last : hoursFrom(startOf(one, lastTime(one, now) + 1), one);
}
