#include "adventure/road/RoadEarnings.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"

void RoadEarnings::count(const ::main& site) {
    const auto& role = *Data->role;
    const int64_t now = role.now(), most = GameDay::length * site.team_exp_sec; // no more than a day's worth gathers
    const bool gathers = role.level >= 2 && Cache->RoleLevelupExpList[role.level + 1];
    if (!gathers) return void(countedAt_ = now); // on the first level not yet, on the last one no more
    if (!countedAt_) {
        auto& kept = Process::current().preferences();
        lies_ = kept.number(role.key("lying"));
        countedAt_ = kept.number(role.key("lying since"), int(now));
    }
    const int64_t gone = now - std::exchange(countedAt_, now);
    lies_ = std::max(lies_, std::min(lies_ + gone * site.team_exp_sec, most));
    if (std::exchange(site_, &site) != &site) keep();
}

void RoadEarnings::taken() {
    lies_ = 0;
    countedAt_ = Data->role->now();
    keep();
}

void RoadEarnings::keep() const {
    auto& kept = Process::current().preferences();
    kept.set(Data->role->key("lying"), int(lies_));
    kept.set(Data->role->key("lying since"), int(countedAt_));
}

int64_t RoadEarnings::promised() const { // the server counts from a slightly later moment
    constexpr int64_t seconds = 2;
    return site_ ? std::max<int64_t>(0, lies_ - seconds * site_->team_exp_sec) : 0;
}
