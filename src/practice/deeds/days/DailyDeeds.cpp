// Daily matters: the modes and how often each can be played, the tasks with their points and chests, and diamonds for
// coming.
#include "data/records/Menus.h"
#include "practice/Dice.h"
#include "social/friends/FirendFightData.h"
#include "welfare/WelfareTables.h"

namespace {
constexpr const char* tasks = "ActActive.getinfo";

WelfareTables& tables(Deed& d) { return d.design.of<WelfareTables>(); }

// --- the modes ---

int64_t fightsLeft(Deed& d, const char* mode, int64_t all) {
    return std::max<int64_t>(0, all - d.record(mode).number("fight_num"));
}

void tellModes(Deed& d) {
    int64_t searches = 0;
    for (const std::string maze : {"1", "2", "3"})
        if (d.role.number("level") >= d.design.MenusList["MazePanel" + maze]->level)
            searches += std::max<int64_t>(0, d.role.number("maze" + maze));
    const auto ladderCards = int64_t(d.record("ladder")["cards"].size());
    d.data = {
        {"rich", practice::freeDice(d)},
        {"maze", searches},
        {"friendwar", fightsLeft(d, "friendwar", FirendFightData::fights)},
        {"friendwar_max", int(FirendFightData::fights)},
        {"leaguewar", d.record("factionwar").number("num")}, // not through FactionWar, as that would begin a round
        {"leaguewar_open", 1}, // the next round is never far, and the map of the war tells when it begins
        {"arena", fightsLeft(d, "arena", d.design.number("arena_free_num"))},
        {"arena_open", 1},
        {"ladder_card", ladderCards},
        {"ladder_open", 1},
    };
}

// --- the tasks ---

boost::json::array& chests(Deed& d) { return d.record("daily").rows("box"); }

void tellTasks(Deed& d) {
    d.data["box"] = chests(d);
    d.data["point"] = d.record("daily").number("point");
}

void open(Deed& d, int64_t after, int64_t level) { // some tasks open with the levels in between
    for (auto& row : tables(d).ActActiveList) {
        if (row.level_limit <= after || row.level_limit > level) continue;
        Thing& task = d.list(tasks)[std::to_string(row.id)];
        task.gone = false;
        task.all = {{"id", row.id}, {"num", 0}, {"max", std::max(1, numberIn(row.title))}};
    }
}

void renew(Deed& d) {
    d.record("daily").set({{"point", 0}, {"box", boost::json::array()}});
    open(d, 0, d.role.number("level"));
}

void claimTask(Deed& d) {
    auto& all = d.list(tasks);
    auto task = all.find(d.request["id"].text());
    auto* row = tables(d).ActActiveList[d.request["id"].number()];
    if (!row || task == all.end() || task->second.gone) d.refuse("already_got");
    if (task->second.number("num") < task->second.number("max")) d.refuse("任务还没有完成");
    task->second.gone = true;
    Thing& own = d.record("daily");
    own.set("point", std::min<int64_t>(100, own.number("point") + row->active_point));
    d.bring(row->res);
    d.data = {{"oldid", row->id}, {"point", own.number("point")}};
}

void openChest(Deed& d) {
    auto* row = tables(d).ActActiveBoxList[d.request["id"].number()];
    auto& opened = chests(d);
    if (!row || d.record("daily").number("point") < row->active_point) d.refuse("活跃度还不够");
    if (std::ranges::find(opened, JsonValue(row->id)) != opened.end()) d.refuse("already_got");
    opened.push_back(row->id);
    d.bring(row->reward);
    d.data["id"] = row->id;
}

// --- diamonds for coming ---

void tellDays(Deed& d) {
    Thing& own = d.record("comings");
    d.data = {{"vip", d.role.number("vip")}, {"days", own.number("days")}, {"list", own["list"].members()}};
}

enum { Free = 1, Card = 2 }; // the two rewards of a day

bool hasCard(Deed& d) { return d.role.number("vip") >= d.design.number("so_many_gold_special"); }

void claimDay(Deed& d) {
    Thing& own = d.record("comings");
    const int day = d.request["day"].number(), type = d.request["type"].number();
    const so_many_gold* row = nullptr;
    for (auto& one : tables(d).SoManyGoldList)
        if (one.day == day) row = &one;
    const std::string name = std::to_string(day);
    const int before = own["list"][name].number();
    if (!row || day > own.number("days") || (type != Free && type != Card) || before & type) d.refuse("already_got");
    if (type == Card && !hasCard(d)) d.refuse("还没有这张卡");
    own.part("list")[name] = std::to_string(before | type);
    d.bring(type == Free ? row->normal_reward : row->super_reward);
}

// --- the lights of the doors ---

bool taskWaits(Deed& d) {
    for (auto& [id, task] : d.list(tasks))
        if (!task.gone && task.number("num") >= task.number("max")) return true;
    auto& opened = chests(d);
    for (auto& row : tables(d).ActActiveBoxList)
        if (d.record("daily").number("point") >= row.active_point &&
            std::ranges::find(opened, JsonValue(row.id)) == opened.end())
            return true;
    return false;
}

bool dayWaits(Deed& d) {
    Thing& own = d.record("comings");
    const int all = hasCard(d) ? Free | Card : Free;
    for (auto& row : tables(d).SoManyGoldList)
        if (row.day <= own.number("days") && (own["list"][std::to_string(row.day)].number() & all) != all) return true;
    return false;
}

void comeAgain(Deed& d) { // only days on which one comes; who has fetched everything finds a new cave
    Thing& own = d.record("comings");
    const int all = tables(d).SoManyGoldList.Count();
    if (own.number("days") >= all && !dayWaits(d)) own.set({{"days", 0}, {"list", JsonObject()}});
    own.set("days", std::min<int64_t>(all, own.number("days") + 1));
}

void light(Deed& d) {
    d.light("act_active", taskWaits(d));
    d.light("act_manygold", dayWaits(d));
}

} // namespace

Deeds DailyDeeds() {
    return {
        {"begin",
            [](Deed& d) {
                if (d.role.text("start") == "new") renew(d);
            }},
        {"day",
            [](Deed& d) {
                renew(d);
                comeAgain(d);
            }},
        {"doors", light},
        {"level", [](Deed& d) { open(d, d.role.number("level") - 1, d.role.number("level")); }},
        {"quest",
            [](Deed& d) {
                if (d.countTasks(d.list(tasks), tables(d).ActActiveList)) d.light("act_active", taskWaits(d));
            }},
        {"Role.quick", tellModes},
        {"ActActive.getinfo", tellTasks},
        {"ActActive.reward", claimTask},
        {"ActActive.box", openChest},
        {"ActManyGold.getinfo", tellDays},
        {"ActManyGold.reward", claimDay},
    };
}
