// Quests: a claimed one gives way to the next of its chain, and with the level new chains begin. Other deeds count for
// them: d.quest(901).
#include "data/records/Menus.h"
#include "practice/Deed.h"

static constexpr const char* quests = "Quest.getinfo";

static int64_t aimOf(const quest_info& quest) { return std::max(1, numberIn(quest.desc)); }

static Thing open(const quest_info& quest, int64_t reached) {
    int64_t aim = aimOf(quest);
    Thing made;
    made.all = {{"id", quest.id}, {"num", std::min(reached, aim)}, {"max", aim}, {"state", reached >= aim ? 1 : 0}};
    return made;
}

static void claim(Deed& d) {
    int id = d.request["id"].number();
    auto& all = d.list(quests);
    auto quest = all.find(std::to_string(id));
    auto* row = d.design.QuestInfoList[id];
    if (!row || quest == all.end() || quest->second.gone) d.refuse("这个任务已经完成了");
    if (!quest->second.number("state")) d.refuse("任务还没有完成");
    d.give(row->res);
    quest->second.gone = true;
    d.data = {{"id", id}, {"nextid", 0}};
    const std::string chain = std::to_string(d.chainOf(id));
    int64_t reached = std::max(d.record("quests").number(chain), quest->second.number("num"));
    for (auto& next : d.design.QuestInfoList) {
        if (next.prev_quest_id == id) {
            Thing& made = all[std::to_string(next.id)] = open(next, reached);
            d.data = made.all;
            d.data["id"] = id;
            d.data["nextid"] = next.id;
        }
    }
}

static void begin(Deed& d, int64_t after, int64_t level) { // the chains that open with the levels in between
    for (auto& row : d.design.QuestInfoList)
        if (!row.prev_quest_id && row.level_min > after && row.level_min <= level)
            d.list(quests).try_emplace(std::to_string(row.id),
                open(row, d.record("quests").number(std::to_string(row.id))));
    d.questAt(101, level);
}

static void goOn(Deed& d) { // earlier programs had no quests for the highest levels
    constexpr int levels = 101;
    const int64_t level = d.role.number("level");
    const quest_info* next = nullptr;
    for (auto& row : d.design.QuestInfoList) {
        if (d.chainOf(row.id) != levels) continue;
        if (d.list(quests).contains(std::to_string(row.id))) return;
        if (aimOf(row) > level && (!next || aimOf(row) < aimOf(*next))) next = &row;
    }
    if (next) d.list(quests)[std::to_string(next->id)] = open(*next, level);
}

static void renew(Deed& d) { // daily ones
    constexpr int daily = 2;
    for (auto& row : d.design.QuestInfoList) {
        if (row.type != daily || row.level_min > d.role.number("level")) continue;
        d.record("quests").all.erase(std::to_string(d.chainOf(row.id)));
        d.list(quests)[std::to_string(row.id)] = open(row, 0);
    }
}

Deeds QuestDeeds() {
    return {
        {"begin",
            [](Deed& d) {
                if (d.role.text("start") == "new") begin(d, 1, d.role.number("level"));
            }},
        {"enter", goOn},
        {"day", renew},
        {"level", [](Deed& d) { begin(d, d.role.number("level") - 1, d.role.number("level")); }},
        {"Quest.done", claim},
    };
}
