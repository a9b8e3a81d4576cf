#include "events/TargetPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/GameDay.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "events/ActivityData.h"
#include "events/EventTables.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "pieces/ItemBox.h"

static const act_target_gift* rowOf(int target) { return Services::Cache->of<EventTables>().ActTargetGiftList[target]; }

void TargetPanel::onCreate() {
    descTxt->set(Cache->setting("act_target_gift_desc"));
    timeTxt->set(tr("TargetPanel.timeTxt", Cache->setting("act_target_gift_expire")));
}

void TargetPanel::onInfo(const Message& msg) {
    auto& events = Data->of<ActivityData>();
    auto& targets = events.targetInfo.getList;
    events.initTarget(msg.data());
    for (auto& target : targets)
        if (!rowOf(target.id))
            process().log.error("act_target_gift has no row for the target " + std::to_string(target.id));
    cdTxt->show(events.targetInfo.end_time);
    cdTxt->fixed |= Label::Ink;
    list->fill(andElsewhere(tasks(), "TargetPanel"));
}

void TargetPanel::onUpdate() {
    cdTxt->color = cdTxt->left() < GameDay::length ? Color{255, 96, 84} : Color{242, 238, 228};
}

std::vector<Task> TargetPanel::tasks() {
    std::vector<Task> all;
    for (auto& target : Data->of<ActivityData>().targetInfo.getList) {
        auto* row = rowOf(target.id);
        if (!row) continue;
        const bool reached = target.num >= target.max, leads = main->town->indexPanel->checkLevelOpen(row->guide_menu);
        all.push_back({
            .title = row->title,
            .num = target.num,
            .max = target.max,
            .res = row->res,
            .state = reached ? ClaimButton::Open : ClaimButton::NotYet,
            .claim = {CMD.ActTarget_reward, {{"id", target.id}}, {this, &TargetPanel::onReward}},
            .menu = leads ? row->guide_menu : "",
        });
    }
    return all;
}

void TargetPanel::onReward(const Message& msg) { // the message also has the next target
    Json next = msg.data();
    const int old = next["oldid"].number();
    if (auto* row = rowOf(old)) main->role->flyHome(row->res, list->node());
    Data->of<ActivityData>().updateTarget({next["id"].number(), next["num"].number(), next["max"].number()}, old);
    list->update(andElsewhere(tasks(), "TargetPanel"));
}
