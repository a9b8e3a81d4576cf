#include "core/tools/DayHours.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "engine/system/Utf.h"
#include <algorithm>

DayHours::DayHours(std::string_view text) {
    for (auto& span : StringUtil::Split(text, ',')) {
        int hour = 0, minute = 0, endHour = 0, endMinute = 0;
        constexpr const char* form = "%2d%*[^0-9]%2d%*[^0-9]%2d%*[^0-9]%2d"; // with any characters between the numbers
        if (unitsOf(span) != 11 || std::sscanf(span.c_str(), form, &hour, &minute, &endHour, &endMinute) != 4) continue;
        int from = hour * 3600 + minute * 60, to = endHour * 3600 + endMinute * 60;
        if (to > from) spans_.push_back({from, to});
    }
    std::ranges::sort(spans_, {}, &Span::from);
}

std::optional<DayHours::Span> DayHours::running(int64_t now) const {
    int64_t today = GameDay::begin(now);
    for (auto& span : spans_)
        if (today + span.from <= now && now < today + span.to) return Span{today + span.from, today + span.to};
    return {};
}

std::optional<DayHours::Span> DayHours::next(int64_t now) const {
    int64_t today = GameDay::begin(now);
    for (int64_t start : {today, today + GameDay::length})
        for (auto& span : spans_)
            if (start + span.from > now) return Span{start + span.from, start + span.to};
    return {};
}
