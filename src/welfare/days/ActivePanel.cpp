#include "welfare/days/ActivePanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"
#include "welfare/days/DailyPanel.h"

void MillSack::onCreate() {
    itself->onClick = {this, [this] { (goBtn->isActive() ? goBtn : getBtn)->tap(); }};
}

void MillSack::show(const Task& task) {
    const bool full = task.state == ClaimButton::Open;
    itself->calm = !full; // it leads away
    constexpr int most = 100;
    const int64_t max = std::max<int64_t>(task.max, 1), num = full ? max : std::clamp<int64_t>(task.num, 0, max);
    sack->set("millSack" + std::to_string(most * num / max));
    light->setActive(full);
    countTxt->set(std::to_string(num) + "/" + std::to_string(max));
    countTxt->letters = full ? "green" : "white";
    descTxt->setActive(false); // the sack shows the progress
    gifts->show(task.res);
}

void ActivePanel::onCreate() {
    descTxt->set(Cache->setting("act_active_desc"));
    list->dress = {this, [](TaskItem& row, const Task& task) { row.node().need<MillSack>().show(task); }};
    process().tween(wheel->node(), Motion::Turn, 0.f, -360.f, 16).with(Ease::Linear).looping(Play::Loop);
    for (size_t i = 0; i < rest.size(); ++i)
        rest[i].set("millRest" + std::to_string(i));
    const Vec2 door = porter->rest(), away{-process().canvasSize().x / 2 - 60, door.y};
    constexpr float pace = 46; // units a second
    process()
        .tween(*porter, Motion::Place, door, away, (door.x - away.x) / pace)
        .with(Ease::Linear)
        .looping(Play::Loop);
}

void ActivePanel::show() {
    list->setActive(true);
    list->update(tasksOfToday());
    for (size_t i = 0; i < rest.size(); ++i)
        rest[i].setActive(list->Length() > 0 && size_t(list->Length()) <= rest.size() + i);
}

void ActivePanel::onReward(const Message& msg) {
    const int id = msg.data()["oldid"].number();
    if (auto* row = Cache->of<WelfareTables>().ActActiveList[id]) main->welfare->gather(row->res, list->node());
    Data->of<WelfareData>().updateActive(id);
    show();
}
