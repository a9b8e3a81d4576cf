#include "welfare/days/ActivePanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"
#include "welfare/days/DailyPanel.h"

void ActivePanel::onCreate() { descTxt->set(Cache->setting("act_active_desc")); }
void ActivePanel::show() { list->update(tasksOfToday()); }

void ActivePanel::onInfo(const Message& msg) {
    Data->of<WelfareData>().initActive(msg.data());
    show();
}

void ActivePanel::onReward(const Message& msg) {
    const int id = msg.data()["oldid"].number();
    if (auto* row = Cache->of<WelfareTables>().ActActiveList[id]) main->welfare->gather(row->res, list->node());
    Data->of<WelfareData>().updateActive(id);
    show();
}
