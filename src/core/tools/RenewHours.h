// The hours of a day at which something is renewed, as settings list them: "12,18,0". They are those of the game
// (GameDay), like all hours that players read.
//   int next = nextHour(Cache->setting("friendship_expire_time"));     // like 18; 24: midnight; 0: none is left today
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"

// Until when the server has surely renewed what was due: its clock may be slightly behind.
inline int64_t renewedUntil() { return Services::Data->role->now() - 1; }

inline int hourOfDay() {
    const int64_t now = renewedUntil();
    return int(now - GameDay::begin(now)) / 3600;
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
