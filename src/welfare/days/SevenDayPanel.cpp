#include "welfare/days/SevenDayPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareTables.h"

void SevenDayPanel::onCreate() { descTxt->set(unescaped(Cache->setting("act_seven_day"))); }

void SevenDayPanel::show() {
    auto& welfare = Data->of<WelfareData>();
    std::vector<Task> days;
    for (auto& row : Cache->of<WelfareTables>().ActSevenDayList) {
        Handler<const Message&> taken{this,
            [day = row.day](const Message&) { Data->of<WelfareData>().update7DayInfo(day); }};
        days.push_back({
            .title = tr("SevenDayItem.titleTxt", row.day),
            .res = row.res,
            .state = welfare.checkGet(row.day)          ? ClaimButton::Claimed
                     : welfare.day7Info.days >= row.day ? ClaimButton::Open
                                                        : ClaimButton::NotYet,
            .claim = {CMD.Act7Day_reward, {{"day", row.day}}, taken},
        });
    }
    std::ranges::reverse(days); // the table begins with the last day
    list->order = TaskList::AsGiven;
    list->update(days);
}
