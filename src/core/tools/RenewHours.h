// The hours of a day at which something new comes, as settings list them: "12,18,0". They mean the clock of the device.
//   int next = nextHour(Cache->setting("friendship_expire_time"));     // 18; 24 is midnight; 0: none comes today
#pragma once
#include "core/tools/StringUtil.h"
#include "engine/Process.h"

inline int hourOfDay() {
    Clock& clock = Process::current().clock;
    return clock.local(clock.unix()).tm_hour;
}

inline int nextHour(std::string_view hours) {
    int now = hourOfDay(), next = 0;
    for (auto& text : StringUtil::Split(hours, ',')) {
        int one = toNumber(text);
        if (one == 0) one = 24;
        if (one > now && (next == 0 || one < next)) next = one;
    }
    return next;
}
