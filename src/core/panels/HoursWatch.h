// Calls when one of the hours of a day begins or ends, also while its panel is hidden.
//   Field<HoursWatch> hours{this, ""};
//   hours->watch(DayHours(row.time), {this, &MealPanel::refresh});
//   if (hours->running()) …
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/tools/DayHours.h"

class HoursWatch : public BaseBehaviour {
public:
    void watch(DayHours hours, Handler<> changed); // the first call comes with the next change
    std::optional<DayHours::Span> running() const;
    std::optional<DayHours::Span> next() const;

private:
    void look();
    DayHours hours_;
    Handler<> changed_;
    int64_t began_ = 0; // 0: none runs
};
