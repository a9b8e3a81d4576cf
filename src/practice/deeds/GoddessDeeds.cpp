// The goddesses of the player's faction, its prayer, its boss hunt and the daily gift of a grade of glory.
#include "data/Prices.h"
#include "factions/goddess/GoddessTables.h"
#include "practice/wars/Faction.h"
#include <algorithm>

namespace {

GoddessTables& tables(Deed& d) { return d.design.of<GoddessTables>(); }
Thing& own(Deed& d) { return d.record("goddess"); }

void belong(Deed& d) {
    if (!d.role.number("league_id")) d.refuse("请先加入一个阵营");
}

void tellState(Deed& d) {
    for (auto* name : {"pray_num", "gift_level", "boss_id", "boss_max", "killer", "donate_max", "donate_role_max"})
        d.data[name] = own(d)[name].value();
}

// --- goddesses: each faction has its own ---

std::string ofFaction(Deed& d) { return "faction" + std::to_string(d.role.number("league_id")); }

std::pair<int, int> levelAndExp(Json goddess) { return {goddess[0].number(), goddess[1].number()}; }

JsonObject goddesses(Deed& d) { // by id
    JsonObject all;
    for (auto& [id, one] : own(d)[ofFaction(d)].members()) {
        const auto [level, exp] = levelAndExp(one);
        all[id] = JsonObject{{"id", toNumber(id)}, {"level", level}, {"exp", exp}, {"effect", JsonObject()}};
    }
    return all;
}

void note(Deed& d, const std::string& did, int64_t points) { // writes in the chronicle, and counts today's points
    writeInFaction(d, d.role.text("role_name"), did);
    d.record("faction").add("today", points);
}

void donate(Deed& d) {
    belong(d);
    const std::string id = std::to_string(d.request["id"].number());
    auto* gift = tables(d).LeagueDonateList[d.request["type"].number()];
    Json told = own(d)[ofFaction(d)][id];
    if (!gift || !told.isArray()) d.refuse("item_not_exist");
    auto [level, exp] = levelAndExp(told);
    auto& steps = tables(d).LeagueGodnessLevelList;
    if (!steps[level + 1]) d.refuse("她已经到了最高的等级");

    const auto price = ResInfo::str2info(gift->req).value_or(ResInfo());
    const bool coins = price.key == "coin";
    if (coins && price.num > std::min(own(d).number("donate_role_max"), own(d).number("donate_max")))
        d.refuse("今天捐不了这么多金币了");
    d.pay(gift->req);
    d.bring(gift->res);
    for (exp += gift->add_exp; steps[level + 1] && exp >= steps[level + 1]->exp; ++level)
        exp -= steps[level + 1]->exp;
    if (!steps[level + 1]) exp = 0;
    if (coins) {
        own(d).add("donate_role_max", -price.num);
        own(d).add("donate_max", -price.num);
    }
    own(d).part(ofFaction(d))[id] = boost::json::array{level, exp};
    own(d).set("gives", 0);
    const std::string name = tables(d).LeagueGodnessInfoList[toNumber(id)]->name;
    note(d, "向" + name + "女神捐献了" + std::to_string(price.num) + (coins ? "金币" : "钻石"), gift->add_exp);

    d.data = {{"id", toNumber(id)}, {"level", level}, {"exp", exp}, {"coin", coins ? price.num : 0},
        {"effect", JsonObject()}};
    for (auto* name : {"donate_max", "donate_role_max"})
        d.data[name] = own(d)[name].value();
}

// --- the prayer ---

int timesOf(int luck) { // luck: 0 to 99
    struct Row {
        int below, times;
    };
    for (auto row : {Row{40, 1}, {68, 2}, {84, 3}, {95, 5}})
        if (luck < row.below) return row.times;
    return 10;
}

void pray(Deed& d) {
    belong(d);
    const int left = int(own(d).number("pray_num"));
    auto* gift = tables(d).LeagueGiftList[int(own(d).number("gift_level"))];
    if (!gift) d.refuse("item_not_exist");
    if (left < 1) d.take("league_medal", priceOf(tables(d).LeagueGiftPayList, 1 - left, &league_gift_pay::req));
    const int times = timesOf(d.chance(100));
    d.bring(gift->res, times);
    own(d).add("pray_num", -1);
    own(d).set("prays", left > 1 ? 1 : 0);
    tellState(d);
    d.data["crit"] = times;
}

// --- the hunt ---

int64_t moraleOn(const league_boss& floor) { // each percent of its bonus is one of the player's power
    int64_t morale = 100;
    for (auto& [value, percent] : pairsOf<std::string, int>(floor.add_effect))
        morale += percent;
    return morale;
}

bool fightBoss(Deed& d, const league_boss& boss) {
    const int num = int(std::clamp<int64_t>(d.fighting(), 2, 9));
    auto guards = practice::monsters(d.design, num, boss.cpi, boss.model, unsigned(d.chance(1 << 30)));
    guards.name = boss.name;
    if (!guards.fighters.empty()) guards.fighters[0].name = boss.name; // it leads them
    return d.fight(Fight::Guest, guards, moraleOn(boss)).won;
}

int nextFloor(Deed& d) { return std::max(1, int(own(d).number("boss_id"))); }

void hunt(Deed& d) {
    belong(d);
    const int floor = nextFloor(d);
    auto* boss = tables(d).LeagueBossList[floor];
    if (!boss) d.refuse("塔顶已经空了");
    const bool alone = d.request["auto"].number() == 1; // no fight is shown
    if (alone && d.role.number("level") < d.design.number("league_boss_auto_level")) d.refuse("等级不足");
    const bool won = alone ? d.role.number("cpi") * moraleOn(*boss) / 100 >= boss->cpi : fightBoss(d, *boss);
    own(d).set("hunts", 0);
    if (won) {
        alone ? d.bring(boss->give_res) : d.give(boss->give_res);
        own(d).set("boss_id", floor + 1);
        d.quest(Deed::monstersQuest);
    }
    if (won && floor > own(d).number("boss_max")) {
        own(d).set("boss_max", floor);
        own(d).set("killer", d.role["role_name"].value());
        own(d).part("killers")[d.role.text("league_id")] = d.role["role_name"].value();
        note(d, "登上了第" + std::to_string(floor) + "层", 0);
    }
    tellState(d);
    d.data["auto"] = alone ? 1 : 0;
    d.data["succ"] = won ? 1 : 0;
}

void takeGlory(Deed& d) {
    if (d.role.number("glory_get") != 1) d.refuse("今天已经领取过了");
    d.give(practice::giftOfGlory(d));
    d.role.set("glory_get", 0);
}

void begin(Deed& d) { // each day
    const int bossWaits = tables(d).LeagueBossList[nextFloor(d)] != nullptr;
    own(d).set({{"pray_num", 2}, {"donate_max", 8600000}, {"donate_role_max", 2000000}, {"prays", 1},
        {"hunts", bossWaits}, {"gives", 1}});
    if (d.role.number("glory")) d.role.set("glory_get", 1);
}

void light(Deed& d) {
    const bool belongs = d.role.number("league_id");
    for (auto [door, waits] : {std::pair("league_pray", "prays"), {"league_boss", "hunts"}, {"league_donate", "gives"}})
        d.light(door, belongs && own(d).number(waits));
}

} // namespace

Deeds GoddessDeeds() {
    return {
        {"day", begin},
        {"doors", light},
        {"League.getGoddess", [](Deed& d) { d.data["list"] = goddesses(d); }},
        {"League.donate", donate},
        {"League.pray", pray},
        {"League.boss", hunt},
        {"League.gloryDaily", takeGlory},
    };
}
