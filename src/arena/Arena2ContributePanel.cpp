#include "arena/Arena2ContributePanel.h"
#include "arena/Arena2Panel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"

static std::string firstGifts(const std::string& res) {
    constexpr size_t most = 5;
    auto gifts = StringUtil::Split(res, ';');
    if (gifts.size() > most) gifts.resize(most);
    return StringUtil::join(gifts, ";");
}

static Task taskOf(const ArenaData::ContributeList& goal, const ArenaData& model) {
    Task task{
        .title = goal.desc,
        .res = firstGifts(goal.res),
        .state = ClaimButton::State(goal.state),
        .claim = {Services::CMD.Arena_achievementres, {{"id", goal.id}}},
    };
    constexpr int place = 1;
    if (goal.type == place) {
        bool there = model.rank > 0 && model.rank <= goal.value;
        task.text = model.rank > 0
                        ? tr("Arena2ContributePanel.place", StringUtil::ofNeeded(model.rank, goal.value, there))
                        : tr("RankBadge.none");
    } else {
        const int glory = goal.state ? goal.value : model.glory.get();
        task.text = tr("Arena2ContributePanel.glory", StringUtil::ofNeeded(glory, goal.value, glory >= goal.value));
    }
    return task;
}

void Arena2ContributePanel::show(std::vector<ArenaData::ContributeList> goals) {
    auto& arena = Data->of<ArenaData>();
    std::ranges::sort(goals, {}, &ArenaData::ContributeList::id);
    std::vector<Task> tasks;
    for (auto& goal : goals)
        tasks.push_back(taskOf(goal, arena));
    scrollView->fill(tasks);
    setActive(true);
}

void Arena2ContributePanel::onDisable() { // what still waits lights the button that leads here
    auto waits = [](auto& goal) { return goal.getBtn->state() == ClaimButton::Open; };
    Data->role->arena_tips = scrollView->find(waits) ? 1 : 0;
    panel_->tipNum->show(Data->role->arena_tips);
}
