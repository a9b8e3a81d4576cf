#include "events/EventTables.h"
#include "core/tools/StringUtil.h"

std::string act_meal::span() const {
    int from = -1, last = -1, end = 0;
    const bool two = std::sscanf(time.c_str(), "%2d-%2d%n", &from, &last, &end) == 2 && size_t(end) == time.size();
    if (type != AtHours || !two || from < 0 || last < from || last > 23) return "";
    auto full = [](int hour) { return StringUtil::leadingZero(uint32_t(hour), 2) + ":00"; };
    return full(from) + "-" + full(last + 1); // the last hour is included
}
