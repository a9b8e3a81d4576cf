#include "core/tools/DayHours.h"
#include "core/tools/StringUtil.h"
#include <algorithm>

static constexpr int64_t day = 86400, zone = 8 * 3600; // where the game is played

static int64_t midnightBefore(int64_t moment) { return moment - (moment + zone) % day; }

static int secondOf(std::string_view time) { // "09:30"; -1: it is none
    int hour = 0, minute = 0;
    char colon = 0, more = 0;
    return std::sscanf(std::string(time).c_str(), "%2d%c%2d%c", &hour, &colon, &minute, &more) == 3 && colon == ':'
               ? hour * 3600 + minute * 60
               : -1;
}

DayHours::DayHours(std::string_view text) {
    for (auto& span : StringUtil::Split(text, ',')) {
        if (span.size() != 11) continue;
        int from = secondOf(span.substr(0, 5)), to = secondOf(span.substr(6));
        if (from >= 0 && to > from) spans_.push_back({from, to});
    }
    std::ranges::sort(spans_, {}, &Span::from);
}

std::optional<DayHours::Span> DayHours::running(int64_t now) const {
    int64_t today = midnightBefore(now);
    for (auto& span : spans_)
        if (today + span.from <= now && now < today + span.to) return Span{today + span.from, today + span.to};
    return {};
}

std::optional<DayHours::Span> DayHours::next(int64_t now) const {
    int64_t today = midnightBefore(now);
    for (int64_t start : {today, today + day})
        for (auto& span : spans_)
            if (start + span.from > now) return Span{start + span.from, start + span.to};
    return {};
}

std::string DayHours::clock(int64_t moment) {
    int64_t minute = (moment + zone) % day / 60;
    return StringUtil::leadingZero(uint32_t(minute / 60), 2) + ":" + StringUtil::leadingZero(uint32_t(minute % 60), 2);
}

int DayHours::weekday(int64_t moment) { return int((moment + zone) / day + 4) % 7; }
