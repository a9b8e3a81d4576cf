// The arena: whoever wins takes the better place, and every evening the places are rewarded and the shop is full again.
#include "arena/ArenaTables.h"
#include "data/Prices.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "practice/Presence.h"
#include <algorithm>

namespace {
using boost::json::array;

std::string me(Deed& d) { return d.role.text("uid"); }
Thing& arena(Deed& d) { return d.record("arena"); }
ArenaTables& tables(Deed& d) { return d.design.of<ArenaTables>(); }

std::vector<std::string> ranking(Deed& d, const char* when = "ranking") { // "before": as it was at the last evening
    std::vector<std::string> all;
    for (Json one : arena(d)[when])
        all.push_back(one.text());
    return all;
}

int placeOf(const std::vector<std::string>& all, std::string_view uid) { // 0: none
    auto at = std::ranges::find(all, uid);
    return at == all.end() ? 0 : int(at - all.begin()) + 1;
}

// The server's own players have no card.
JsonObject person(Deed& d, const std::string& uid) {
    if (uid.starts_with("npc")) {
        static constexpr const char *names[] = {"木桩教官", "陪练学徒", "看门老兵"},
                                    *models[] = {"gelei", "aide", "bulomu"};
        size_t i = size_t(uid.back() - '1') % std::size(names);
        JsonValue one{{"uid", uid}, {"role_name", names[i]}, {"mod", models[i]}, {"level", 20}, {"quality", 2},
            {"cpi", 9000 + 4000 * i}, {"npc", 1}};
        practice::riseFor(one, d.days());
        return one.as_object();
    }
    return d.person(uid, {"role_name", "mod", "level", "quality", "cpi", "league_id", "short_name", "icon_ex"});
}

practice::Army armyOf(Deed& d, const std::string& uid) {
    if (!uid.starts_with("npc")) return d.player(uid);
    JsonObject one = person(d, uid);
    auto army = practice::strangers(d.design, 4, Json(one["level"]).number(), Json(one["role_name"]).text(),
        Json(one["mod"]).text(), unsigned(uid.back()));
    army.power = Json(one["cpi"]).big();
    return army;
}

// --- opponents ---

// Chooses five rivals near the player, most of them above; the best first.
void choose(Deed& d) {
    constexpr int many = 5, reach = 9;
    auto all = ranking(d);
    int own = placeOf(all, me(d)), from = own ? std::max(1, own - reach) : int(all.size()) - reach + 1;
    std::vector<int> places;
    for (int place = std::max(1, from); place <= int(all.size()) && int(places.size()) < reach; ++place)
        if (place != own) places.push_back(place);
    while (int(places.size()) > many)
        places.erase(places.begin() + d.chance(int(places.size())));
    array list;
    for (int place : places)
        list.push_back(boost::json::string(all[size_t(place - 1)]));
    arena(d).set("rivals", std::move(list));
}

// Everybody rises at a pace of their own: the others line up by their power around the player's place.
void lineUp(Deed& d) {
    arena(d).set("before", arena(d)["ranking"].value());
    array& all = arena(d).rows("ranking");
    const int own = placeOf(ranking(d), me(d));
    if (own) all.erase(all.begin() + own - 1);
    std::ranges::stable_sort(all, std::greater(),
        [&](const JsonValue& uid) { return Json(person(d, Json(uid).text())["cpi"]).big(); });
    if (own) all.insert(all.begin() + own - 1, JsonValue(me(d)));
    if (arena(d)["rivals"]) choose(d);
}

// What waits to be claimed: the reward of the last evening, and of those before it for which nobody came.
std::string unclaimed(Deed& d) {
    const Json told = arena(d)["reward"];
    const int tier = std::max(1, told["id"].number()), place = told["rank"].number();
    if (!place || told["done"].number()) return "";
    std::string res = told["earlier"].text();
    for (auto& row : tables(d).ArenaRankRewardList)
        if (row.arena_rank == tier && row.start_rank <= place && place <= row.end_rank) res += ";" + row.res;
    if (told["luckly"].number()) res += ";" + d.design.setting("arena_lucky_reward");
    return ResInfo::together(res);
}

void endEvening(Deed& d, int place) {
    auto& a = arena(d);
    const int64_t luck = a.number("luck"), tier = a.number("id");
    const std::string earlier = unclaimed(d);
    const int evenings = earlier.empty() ? 1 : std::max(1, a["reward"]["evenings"].number()) + 1;
    a.set("reward", JsonObject{{"id", tier}, {"rank", place}, {"luckly", int(place && place % 10 == luck)}, {"done", 0},
                        {"evenings", evenings}, {"earlier", earlier}});
    a.set("oldluck", luck);
    a.set("luck", d.chance(10));
    auto* next = d.design.ArenaInfoList[int(tier) + 1];
    if (place && next && d.role.number("cpi") >= next->cpi_limit && place <= next->num_limit) a.set("id", tier + 1);
}

void settle(Deed& d) {
    constexpr int64_t week = 7; // evenings for which the place of somebody who is away is rewarded
    const int64_t evenings = d.struck("arena_balance_time");
    if (!evenings) return;
    auto& a = arena(d);
    const int place = placeOf(ranking(d), me(d));
    lineUp(d);
    for (int64_t i = 0; i < std::min(evenings, week); ++i)
        endEvening(d, place);
    for (auto* member : {"fight_num", "box_num"})
        a.set(member, 0);
    a.set("bought", JsonObject());
}

void tell(Deed& d) {
    auto& a = arena(d);
    if (!a["rivals"]) choose(d);
    auto all = ranking(d);
    array list;
    for (Json one : a["rivals"]) {
        JsonObject rival = person(d, one.text());
        rival["rank"] = placeOf(all, one.text());
        list.push_back(std::move(rival));
    }
    d.data = {{"list", std::move(list)}, {"rank", placeOf(all, me(d))}};
    for (auto* member : {"id", "luck", "oldluck", "reward", "fight_num", "box_num", "box_free", "like", "glory"})
        if (a[member]) d.data[member] = a[member].value();
    practice::part(d.data, "reward")["res"] = unclaimed(d);
}

int claimable(Deed& d); // number of goals whose reward can be claimed

void visit(Deed& d) {
    tell(d);
    arena(d).set("known", 1); // from now on others attack
}

// --- fights ---

void note(Deed& d, const std::string& uid, bool won, int from, int to, const std::string& combatid) {
    constexpr size_t most = 20;
    practice::addFirst(arena(d).rows("fights"),
        JsonObject{{"uid", uid}, {"win", won ? 1 : 0}, {"oldrank", from}, {"newrank", to}, {"time", int64_t(d.now())},
            {"combatid", combatid}},
        most);
}

void swap(Deed& d, const std::string& uid) { // the player and this one change places
    array& all = arena(d).rows("ranking");
    auto text = [](const JsonValue& one) { return Json(one).text(); };
    auto own = std::ranges::find(all, me(d), text), other = std::ranges::find(all, uid, text);
    if (own == all.end()) { // the player had no place
        all.insert(other, JsonValue(me(d)));
    } else {
        std::swap(*own, *other);
    }
}

void fight(Deed& d) {
    auto& a = arena(d);
    std::string uid = d.request["data"].text();
    auto before = ranking(d);
    int own = placeOf(before, me(d)), other = placeOf(before, uid);
    if (!other) d.refuse("player_not_exist");
    int paid = int(a.number("fight_num")) - d.design.number("arena_free_num") + 1;
    auto& prices = tables(d).ArenaNumPayList;
    if (paid > 0) d.pay(prices[std::min(paid, int(prices.Count()))]->req);
    a.add("fight_num", 1);
    const int waiting = claimable(d);
    auto fought = d.fight(Fight::Arena, armyOf(d, uid));
    int place = own;
    if (fought.won) {
        d.quest(907);
        d.add("arena_point", 10);
        d.add("arena_glory", 8);
        a.add("glory", 8);
        if (!own || other < own) {
            swap(d, uid);
            place = other;
        }
        if (!a.number("id")) a.set("id", 1);
        if (!a.number("best") || place < a.number("best")) a.set("best", place);
    } else {
        d.add("arena_point", 4);
    }
    note(d, uid, fought.won, own ? own : place, place, fought.combatid);
    if (claimable(d) > waiting) d.light("arena_tips", 1);
    choose(d);
    tell(d);
}

// Somebody a little lower attacks, to take the player's place, but not right after a fight of the player.
void attacked(Deed& d) {
    constexpr int rest = 60;
    auto all = ranking(d);
    int own = placeOf(all, me(d)), from = own + 1 + d.chance(3);
    bool busy = arena(d)["fights"][0]["time"].big() + rest > int64_t(d.now());
    if (!arena(d).number("known") || !own || busy || from > int(all.size())) d.refuse("player_not_exist");
    const std::string& uid = all[size_t(from - 1)];
    const auto fought = d.fightUnseen(d.own(), armyOf(d, uid));
    note(d, uid, fought.won, own, fought.won ? own : from, fought.combatid);
    if (!fought.won) swap(d, uid);
    practice::noticed(d, uid);
}

void logs(Deed& d) {
    array list;
    for (Json log : arena(d)["fights"]) {
        JsonObject row = person(d, log["uid"].text());
        for (auto& [member, value] : log.members())
            row[member] = value;
        list.push_back(std::move(row));
    }
    d.data["list"] = std::move(list);
}

void rank(Deed& d) {
    array list;
    const auto before = ranking(d, "before");
    for (auto& uid : ranking(d)) {
        const int place = int(list.size()) + 1, last = placeOf(before, uid);
        JsonObject row = person(d, uid);
        row["id"] = arena(d).number("id");
        row["rank"] = place;
        row["up"] = last ? last - place : 0;
        list.push_back(std::move(row));
    }
    d.data["list"] = std::move(list);
}

// --- what comes of it ---

void giveWithLaurels(Deed& d, const std::string& res) { // all laurels count for the goals
    const int64_t before = d.role.number("arena_glory");
    d.give(res);
    arena(d).add("glory", d.role.number("arena_glory") - before);
}

void reward(Deed& d) {
    const std::string res = unclaimed(d);
    if (res.empty()) d.refuse("already_got");
    arena(d).part("reward")["done"] = 1;
    giveWithLaurels(d, res);
}

void box(Deed& d) {
    auto& a = arena(d);
    int time = int(a.number("box_num")) + 1;
    if (a.number("box_free")) {
        a.set("box_free", 0);
    } else {
        d.pay(rowOrLastButOne(tables(d).ArenaBoxPayList, time)->req);
        a.set("box_num", time);
        a.set("box_free", time % d.design.number("arena_box_free_period") == 0 ? 1 : 0);
    }
    if (auto* tier = d.design.ArenaInfoList[int(a.number("id"))]) giveWithLaurels(d, tier->box_reward);
    tell(d);
}

struct Goal {
    int id, type, value; // type 1: a place
    const char *desc, *res;
};
constexpr Goal goals[] = {
    {1, 1, 20, "进入前20名", "2:arena_point:30;2:coin:20000"},
    {2, 1, 10, "进入前10名", "2:arena_point:50;2:gold:20"},
    {3, 1, 3, "进入前3名", "2:arena_point:100;2:gold:50;3:food_4:2"},
    {4, 1, 1, "登上第1名", "2:arena_point:200;2:gold:100;3:food_5:1"},
    {5, 2, 100, "累计获得100顶桂冠", "2:arena_point:30;3:food_2:3"},
    {6, 2, 800, "累计获得800顶桂冠", "2:arena_point:60;3:food_3:3;3:call_ticket:1"},
    {7, 2, 2000, "累计获得2000顶桂冠", "2:arena_point:120;2:gold:50;3:food_4:2"},
};

int stateOf(Deed& d, const Goal& goal) {
    if (practice::contains(arena(d)["claimed"], goal.id)) return 2;
    int64_t best = arena(d).number("best"), glory = arena(d).number("glory");
    return goal.type == 1 ? best && best <= goal.value : glory >= goal.value;
}

int claimable(Deed& d) {
    return int(std::ranges::count_if(goals, [&](auto& goal) { return stateOf(d, goal) == 1; }));
}

void listGoals(Deed& d) {
    array list;
    for (auto& goal : goals)
        list.push_back({{"id", goal.id}, {"type", goal.type}, {"value", goal.value}, {"desc", goal.desc},
            {"res", goal.res}, {"state", stateOf(d, goal)}});
    d.data = {{"list", std::move(list)}, {"glory", arena(d).number("glory")}};
    d.role.set("arena_tips", 0);
}

void claim(Deed& d) {
    auto goal = std::ranges::find(goals, d.request["id"].number(), &Goal::id);
    if (goal == std::end(goals)) d.refuse("item_not_exist");
    if (stateOf(d, *goal) != 1) d.refuse("already_got");
    arena(d).rows("claimed").push_back(goal->id);
    d.give(goal->res);
}

struct Good {
    int id, max;
    const char *req, *res;
};
constexpr Good goods[] = {
    {1, 5, "2:arena_glory:40", "3:food_3:1"},
    {2, 3, "2:arena_glory:80", "3:call_ticket:2"},
    {3, 1, "2:arena_glory:150", "2:gold:50"},
    {4, 2, "2:arena_glory:240", "3:food_5:1"},
    {5, 5, "2:arena_glory:60", "3:stone_atk_1:2"},
    {6, 1, "2:arena_glory:1200", "3:hero_1037:1"},
};

int64_t bought(Deed& d, int id) { return arena(d)["bought"][std::to_string(id)].big(); }

void shop(Deed& d) {
    array list;
    for (auto& good : goods)
        list.push_back(
            {{"id", good.id}, {"req", good.req}, {"res", good.res}, {"max", good.max}, {"num", bought(d, good.id)}});
    d.data["list"] = std::move(list);
}

void exchange(Deed& d) {
    auto good = std::ranges::find(goods, d.request["id"].number(), &Good::id);
    if (good == std::end(goods)) d.refuse("item_not_exist");
    int64_t num = bought(d, good->id);
    if (num >= good->max) d.refuse("num_limit");
    d.pay(good->req);
    arena(d).part("bought")[std::to_string(good->id)] = num + 1;
    d.give(good->res);
}

void like(Deed& d) {
    if (arena(d).number("like")) d.refuse("今天已经赞过了");
    arena(d).set("like", 1);
}

} // namespace

Deeds ArenaDeeds() {
    return {
        {"begin", lineUp},
        {"enter", [](Deed& d) { d.nowAndThen(240, 240, "Arena.new"); }},
        {"hour", settle},
        {"day", [](Deed& d) { arena(d).set("like", 0); }},
        {"doors", [](Deed& d) { d.light("arena_tips", claimable(d) > 0); }},
        {"Arena.getinfo", visit},
        {"Arena.refresh",
            [](Deed& d) {
                choose(d);
                tell(d);
            }},
        {"Arena.fight", fight},
        {"Arena.new", attacked},
        {"Arena.logs", logs},
        {"Arena.getrank", rank},
        {"Arena.like", like},
        {"Arena.reward", reward},
        {"Arena.box", box},
        {"Arena.achievement", listGoals},
        {"Arena.achievementres", claim},
        {"Arena.shop", shop},
        {"Arena.exchange", exchange},
    };
}
