#include "practice/Calendar.h"
#include "core/tools/GameDay.h"
#include <algorithm>
#include <ctime>

using namespace practice;

static constexpr int64_t day = GameDay::length, week = 7 * day;
static constexpr int64_t first = 1735488000; // Monday, 30 December 2024: the first week begins

std::string practice::dateOf(int64_t moment) {
    const std::time_t there = moment + GameDay::zone;
    const std::tm date = *std::gmtime(&there);
    return std::to_string(date.tm_mon + 1) + "月" + std::to_string(date.tm_mday) + "日";
}

Calendar::Calendar(const JsonValue& table, double shown)
    : events(Json(table).as<std::vector<Event>>()), shown_(int64_t(shown)) {}

Hours Calendar::hours(const Event& event, double now) const {
    const int64_t ends = event.days * day, closes = ends + event.claim * day, every = std::max(1, event.every) * week;
    int64_t start = GameDay::begin(shown_) - (event.shown - 1) * day;
    if (!shown_) {
        start = first + (event.week - 1) * week + (event.day - 1) * day;
        while (double(start + closes) <= now)
            start += every;
    }
    return {start, start + ends - 1, start + closes - 1};
}

Hours Calendar::hours(std::string_view name, double now) const {
    auto event = std::ranges::find(events, name, &Event::name);
    return event == events.end() ? Hours() : hours(*event, now);
}

std::string Calendar::news(double since, double now) const {
    std::string all;
    for (auto& event : events)
        if (const Hours of = hours(event, now); !event.title.empty() && of.runs(now) && double(of.start) > since)
            all += event.title + "，到" + dateOf(of.end) + "\n";
    return all;
}

int64_t Calendar::newest(double now) const {
    int64_t last = 0;
    for (auto& event : events)
        if (const Hours of = hours(event, now); !event.title.empty() && of.runs(now)) last = std::max(last, of.start);
    return last;
}
