// The hours of a day at which something is renewed, as settings list them: "12,18,0". They are those of the game
// (GameDay), like all hours that players read.
//   int next = nextHour(Cache->setting("friendship_expire_time"));     // like 18; 24: midnight; 0: none is left today
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"

inline int hourOfDay() {
    constexpr int late = 1; // seconds; the server's clock may be slightly behind
    const int64_t now = Services::Data->role->now() - late;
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
