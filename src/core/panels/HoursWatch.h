// Tells when an event with fixed hours begins or ends, also while the panel is hidden.
//   Field<HoursWatch> war{this, ""};
//   war->watch(DayHours(Cache->setting("union_war_time")), {this, &KnightPanel::showWar});
//   if (war->running()) …
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/tools/DayHours.h"

class HoursWatch : public BaseBehaviour {
public:
    void watch(DayHours hours, Handler<> changed); // "changed" is called at every begin and end from now on
    std::optional<DayHours::Span> running() const;
    std::optional<DayHours::Span> next() const;

private:
    void look();
    DayHours hours_;
    Handler<> changed_;
    int64_t began_ = 0; // when the current span began; 0: none is running
};
