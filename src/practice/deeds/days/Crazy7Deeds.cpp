// The newcomer week, whose tasks fill while the player plays elsewhere.
#include "core/tools/GameDay.h"
#include "practice/Letters.h"
#include "welfare/WelfareTables.h"

namespace {

WelfareTables& tables(Deed& d) { return d.design.of<WelfareTables>(); }

// "tasks": progress by id; "claimed": tasks with their reward; "sales": days with their bargain. "begun": the first
// midnight, for pictures.
struct Week {
    explicit Week(Deed& d) : d(d), own(d.record("crazy7")) {}
    int64_t begun() const { return own["begun"] ? own.number("begun") : GameDay::begin(d.role.number("reg_time")); }
    int64_t end() const { return begun() + d.design.number("act_seven_real_deadline") * GameDay::length; }
    int today() const { return int((d.today() - begun()) / GameDay::length) + 1; }
    bool isOver() const { return d.today() >= end(); }           // its door is closed
    std::vector<const act_seven_new*> rowsOf(int wanted) const { // the last one is the bargain
        std::vector<const act_seven_new*> rows;
        for (auto& row : tables(d).ActSevenNewList)
            if (row.open_day == wanted) rows.insert(rows.begin(), &row);
        return rows;
    }
    bool marked(const char* list, int id) const { return own[list].has(std::to_string(id)); }
    void mark(const char* list, int id, JsonValue value = 1) { own.part(list)[std::to_string(id)] = std::move(value); }
    int num(const act_seven_new& row) const { return own["tasks"][std::to_string(row.id)].number(); }
    int done(const act_seven_new& row) { // what the player has counts whenever it was reached, also if they lose it
        constexpr int level = 101, formation = 201, equipment = 401;
        const int64_t has = row.achievement_id == level       ? d.role.number("level")
                            : row.achievement_id == formation ? d.fighting()
                            : row.achievement_id == equipment ? d.wearing()
                                                              : 0;
        if (has > num(row)) mark("tasks", row.id, has);
        return num(row);
    }
    int stateOf(const act_seven_new& row) { return marked("claimed", row.id) ? 2 : done(row) >= aimOf(row) ? 1 : 0; }
    static int aimOf(const act_seven_new& row) { return std::max(1, numberIn(row.title)); }
    Deed& d;
    Thing& own;
};

void tellWeek(Deed& d) {
    Week week(d);
    const int now = week.today(), shown = d.request["day"] ? std::min(d.request["day"].number(), now) : now;
    boost::json::array list, sales, waiting;
    for (int one = 1; one <= std::min(now, 7); ++one) {
        auto rows = week.rowsOf(one);
        if (rows.empty()) continue;
        rows.pop_back();
        bool waits = false;
        for (auto* row : rows) {
            waits |= week.stateOf(*row) == 1;
            if (one == shown)
                list.push_back({{"id", row->id}, {"num", std::min(week.done(*row), Week::aimOf(*row))},
                    {"max", Week::aimOf(*row)}, {"state", week.stateOf(*row)}});
        }
        if (waits) waiting.push_back(one);
        if (!week.marked("sales", one)) sales.push_back(one);
    }
    d.data = {{"reg", d.role.number("reg_time")}, {"day", shown}, {"item", 0},
        {"done", week.marked("sales", shown) ? 2 : 0}, {"list", std::move(list)}, {"item_tips", std::move(sales)},
        {"task_tips", std::move(waiting)}};
}

void light(Deed& d) {
    Week week(d);
    bool waits = false;
    for (int day = 1; day <= std::min(week.today(), 7); ++day)
        for (auto* row : week.rowsOf(day))
            waits |= row->goods.empty() && week.stateOf(*row) == 1;
    d.light("act_crazy7", !week.isOver() && waits);
}

void claimTask(Deed& d) {
    Week week(d);
    auto* row = tables(d).ActSevenNewList[d.request["id"].number()];
    if (!row || row->open_day > week.today() || week.stateOf(*row) != 1) d.refuse("任务还没有完成");
    week.mark("claimed", row->id);
    d.bring(row->reward);
}

void buySale(Deed& d) {
    Week week(d);
    auto* row = tables(d).ActSevenNewList[d.request["id"].number()];
    if (!row || row->goods.empty() || row->open_day > week.today()) d.refuse("item_not_exist");
    if (week.marked("sales", row->open_day)) d.refuse("num_limit");
    d.take("gold", row->sale_price);
    week.mark("sales", row->open_day);
    d.give(row->goods);
}

void count(Deed& d) { // tasks of all open days
    Week week(d);
    for (int one = 1; one <= std::min(week.today(), 7); ++one) {
        for (auto* row : week.rowsOf(one)) {
            const int64_t before = week.num(*row), now = d.counted(row->achievement_id, before);
            if (!row->achievement_id || now == before || before >= Week::aimOf(*row)) continue;
            week.mark("tasks", row->id, now);
            if (now >= Week::aimOf(*row)) d.light("act_crazy7", 1);
        }
    }
}

void begin(Deed& d) { // only pictures show the middle of the week
    if (d.calendar().allOpen()) return;
    d.record("crazy7").all = {{"tasks", JsonObject()}, {"claimed", JsonObject()}, {"sales", JsonObject()}};
    auto& quests = d.list("Quest.getinfo"); // a grown role has done something today
    for (Week week(d); auto* row : week.rowsOf(1))
        if (auto quest = quests.find(std::to_string(row->achievement_id)); quest != quests.end())
            week.mark("tasks", row->id, quest->second.number("num"));
}

// --- some tasks ask for a payment ---

bool asksToPay(const act_seven_new& row) { return row.menu == "RechargePanel"; }

void paid(Deed& d) {
    Week week(d);
    if (week.isOver()) return;
    for (int one = 1; one <= std::min(week.today(), 7); ++one)
        for (auto* row : week.rowsOf(one))
            if (asksToPay(*row) && !week.num(*row)) week.mark("tasks", row->id);
}

void sendLeft(Deed& d) { // what nobody has fetched until the week was over
    Week week(d);
    if (!practice::justPassed(d, week.end())) return;
    std::string left;
    for (auto& row : tables(d).ActSevenNewList) {
        if (!row.goods.empty() || week.stateOf(row) != 1) continue;
        week.mark("claimed", row.id);
        left += ";" + row.reward;
    }
    if (left.empty()) return;
    practice::post(d, {"七日黎明的礼物", "这一周过去了，你的那一份还在这里。", ResInfo::together(left),
                          week.end() + practice::morning});
}

} // namespace

Deeds Crazy7Deeds() {
    return {
        {"begin", begin},
        {"paid", paid},
        {"day", sendLeft},
        {"doors", light},
        {"quest", count},
        {"ActCrazy7.getinfo", tellWeek},
        {"ActCrazy7.reward", claimTask},
        {"ActCrazy7.buy", buySale},
    };
}
