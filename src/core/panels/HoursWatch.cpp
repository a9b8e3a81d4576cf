#include "core/panels/HoursWatch.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"

std::optional<DayHours::Span> HoursWatch::running() const { return hours_.running(Data->role->now()); }
std::optional<DayHours::Span> HoursWatch::next() const { return hours_.next(Data->role->now()); }

void HoursWatch::watch(DayHours hours, Handler<> changed) {
    hours_ = std::move(hours);
    changed_ = std::move(changed);
    began_ = running().value_or(DayHours::Span()).from;
    cancelInvoke(&HoursWatch::look);
    invoke(1, &HoursWatch::look, 1);
}

void HoursWatch::look() {
    int64_t now = running().value_or(DayHours::Span()).from;
    if (std::exchange(began_, now) != now) changed_();
}
