// The hours of a day at which something is renewed, as settings list them: "12,18,0". They are in the device's time
// zone.
//   int next = nextHour(Cache->setting("friendship_expire_time"));     // like 18; 24: midnight; 0: none is left today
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
