// What a deed counts for quests and for the tasks of events.
#include "data/records/Menus.h"
#include "practice/Deed.h"

using namespace practice;

int Deed::chainOf(int quest) const {
    for (auto* row = design.QuestInfoList[quest]; row && row->prev_quest_id; row = design.QuestInfoList[quest])
        quest = row->prev_quest_id;
    return quest;
}

Thing* Deed::openQuest(int id) {
    for (auto& [name, quest] : list("Quest.getinfo"))
        if (!quest.gone && chainOf(toNumber(name)) == chainOf(id)) return &quest;
    return nullptr;
}

void Deed::quest(int id, int times) { // also counts what was done before the quest opened
    Thing* open = openQuest(id);
    int64_t until = std::max(record("quests").number(std::to_string(chainOf(id))), open ? open->number("num") : 0);
    counted_[chainOf(id)].times += times;
    reach(id, until + times);
}

void Deed::questAt(int id, int64_t reached) {
    counted_[chainOf(id)].reached = reached;
    reach(id, reached);
}

void Deed::reach(int id, int64_t reached) {
    brings_.insert("quest");
    record("quests").set(std::to_string(chainOf(id)), reached);
    Thing* open = openQuest(id);
    if (!open || open->number("state")) return;
    int64_t aim = open->number("max");
    open->set("num", std::min(reached, aim));
    open->set("state", reached >= aim ? 1 : 0);
}

int64_t Deed::counted(int quest, int64_t num) const {
    auto found = counted_.find(chainOf(quest));
    return found == counted_.end() ? num : std::max(num + found->second.times, found->second.reached);
}

bool Deed::moveTasks(Things& tasks, const std::function<int(int id)>& questOf) {
    bool moved = false;
    for (auto& [id, task] : tasks) {
        if (task.gone) continue;
        const int64_t before = task.number("num"), max = task.number("max");
        const int64_t all = counted(questOf(toNumber(id)), std::max(before, task.number("all")));
        const int64_t now = std::max(before, std::min(max, all));
        if (all > max) task.set("all", all); // the next task of the chain starts from this number
        task.set("num", now);
        moved |= now != before;
    }
    return moved;
}
