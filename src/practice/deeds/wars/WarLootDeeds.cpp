// The automatic war, and the plunder, in which others take part, too.
#include "core/tools/GameDay.h"
#include "data/Prices.h"
#include "factionwar/WarTables.h"
#include "factionwar/loot/LootTables.h"
#include "pieces/Faction.h"
#include "practice/wars/FactionWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::FactionWar;

// --- the automatic war ---

// Does all fights that are due by now, up to a day's. Not through FactionWar, as that would begin a round.
void fightOn(Deed& d) {
    Thing& own = d.record("factionwar");
    const int64_t period = std::max<int64_t>(1, d.design.number("league_war_auto_period"));
    const int64_t since = own.number("auto_since"), passed = (int64_t(d.now()) - since) / period,
                  due = std::min(passed, GameDay::length / period);
    if (!own.number("auto") || due < 1) return;
    const int64_t rate = 100 + d.design.of<WarTables>().bonus(int(own.number("paynum"))),
                  before = own.number("auto_num");
    auto oneFor = [&](int64_t fights) { // the bonus also counts when they are told one by one
        return (before + due) * rate / (fights * 100) - before * rate / (fights * 100);
    };
    std::string won = "2:coin:" + std::to_string(due * 24 * rate);
    if (int64_t medals = oneFor(1)) won += ";2:league_medal:" + std::to_string(medals);
    if (int64_t food = oneFor(12)) won += ";3:food_3:" + std::to_string(food);
    own.set("auto_res", JsonValue(ResInfo::together(own.text("auto_res") + ";" + won)));
    own.add("auto_num", due);
    own.add("auto_fights", due);
    own.set("auto_since", since + passed * period);
    d.role.set("league_auto", 1);
}

void awaitFight(Deed& d, FactionWar& war) { // the next one is told by itself
    const int64_t period = std::max<int64_t>(1, d.design.number("league_war_auto_period"));
    d.goOn(double(war.own.number("auto_since") + period - int64_t(d.now())) + .5, "League.getAutoinfo");
}

void autoInfo(Deed& d) {
    FactionWar war(d);
    fightOn(d);
    if (war.own.number("auto")) awaitFight(d, war);
    d.data = {{"num", war.own.number("auto_fights")}, {"auto_res", war.own.text("auto_res")}};
    for (auto* name : {"paynum", "auto", "auto_num"})
        d.data[name] = war.own.number(name);
}

void startAuto(Deed& d) {
    FactionWar war(d);
    if (war.own.number("auto")) return;
    war.own.set("auto", 1);
    war.own.set("auto_since", int64_t(d.now()));
    awaitFight(d, war);
}

void stopAuto(Deed& d) {
    FactionWar war(d);
    fightOn(d);
    war.own.set("auto", 0);
    war.own.set("auto_num", 0);
}

void collect(Deed& d) {
    FactionWar war(d);
    fightOn(d);
    if (std::string all = war.own.text("auto_res"); !all.empty()) d.give(all);
    war.own.set("auto_res", "");
    d.role.set("league_auto", 0);
}

void raiseBonus(Deed& d) {
    FactionWar war(d);
    fightOn(d); // first the fights that are due, with the old bonus
    auto* next = d.design.of<WarTables>().LeagueWarBonusPayList[int(war.own.number("paynum")) + 1];
    if (!next) d.refuse("加成已经最高");
    d.pay(next->req);
    war.own.add("paynum", 1);
}

// --- the plunder ---

constexpr int64_t tired = 60, spared = 45; // seconds of rest for the robber; for the robbed

struct Plunder {
    Deed& d;
    FactionWar war{d};
    std::string me = d.role.text("uid");

    JsonObject& spare() { return war.own.part("spared"); } // by player: the time until which they can't be robbed
    int64_t score(const std::string& uid) {
        return uid == me ? war.own.number("score") : Json(war.scores()[uid]).big();
    }
    void add(const std::string& uid, int64_t points) {
        if (uid == me)
            war.own.add("score", points);
        else
            war.scores()[uid] = score(uid) + points;
    }
    int64_t take(const std::string& from, const std::string& by) {
        const int64_t points = std::min<int64_t>(score(from), 12 + d.chance(40) + score(from) / 100);
        const auto before = war.ranking();
        add(from, -points);
        add(by, points);
        spare()[from] = int64_t(d.now()) + spared;
        const std::string news = named(by) + "拿走" + named(from) + " " + std::to_string(points) + " 分";
        constexpr size_t most = 20;
        practice::addFirst(war.own.rows("grabs"), JsonValue(news), most);
        d.tell("League.grablog", {{"msg", news}});
        d.tell("League.updateTop", {{"list", war.best(5)}}); // the battlefield shows it
        for (auto& uid : {from, by})
            d.tell("League.updateScore", line(uid));
        if (from != me && by != me && war.ranking() != before) d.tell("League.updateScore", line(me));
        return points;
    }
    std::string named(const std::string& uid) {
        JsonObject who = war.person(uid);
        return Faction::colored(Json(who["league_id"]).number(), Json(who["role_name"]).text());
    }
    JsonObject line(const std::string& uid) { // what has changed in a row
        return {{"uid", uid}, {"score", score(uid)}, {"rank", war.place(uid)}, {"cd", Json(spare()[uid]).big()}};
    }
    void open() {
        if (!war.running()) d.refuse("现在不是掠夺的时间");
    }
};

void scoreInfo(Deed& d) {
    Plunder p{d};
    array list = p.war.best(30);
    for (auto& one : list)
        one.as_object()["cd"] = Json(p.spare()[Json(one)["uid"].text()]).big();
    d.data = p.line(p.me);
    d.data["cd"] = p.war.own.number("grab_cd");
    d.data["clear"] = p.war.own.number("clears");
    d.data["logs"] = p.war.own.list("grabs");
    d.data["list"] = std::move(list);
    p.war.own.set("board", 1); // the player looks on
    d.goOn(5, "League.updateScore");
}

void grab(Deed& d) {
    Plunder p{d};
    p.open();
    const std::string uid = d.request["uid"].text();
    const int64_t now = int64_t(d.now());
    if (!p.war.scores().contains(uid)) d.refuse("item_not_exist");
    if (Json(p.war.person(uid)["league_id"]).big() == d.role.number("league_id")) d.refuse("不能拿自己人的积分");
    if (p.war.own.number("grab_cd") > now) d.refuse("先歇一会儿，冷却还没有结束");
    if (Json(p.spare()[uid]).big() > now) d.refuse("刚有人来过，先去找别人吧");
    const int64_t points = p.take(uid, p.me);
    for (auto* cd : {"grab_cd", "cd"})
        p.war.own.set(cd, now + tired);
    d.data = p.line(p.me);
    d.data["point"] = points;
    d.data["cd"] = now + tired;
}

void clear(Deed& d) {
    FactionWar war(d);
    const int time = int(war.own.number("clears")) + 1;
    auto* row = rowOrLastButOne(d.design.of<LootTables>().LeagueWarCdPayList, time);
    if (row && war.own.number("grab_cd") > int64_t(d.now())) {
        d.pay(row->req);
        war.own.set("clears", time);
    }
    for (auto* cd : {"grab_cd", "cd"})
        war.own.set(cd, 0);
    d.data["clear"] = war.own.number("clears");
}

void others(Deed& d) { // Somebody robs a member of another faction, now and then the player.
    Plunder p{d};
    if (!p.war.own.number("board") || !p.war.running()) return;
    std::vector<std::string> all{p.me};
    for (auto& [uid, score] : p.war.scores())
        all.emplace_back(uid);
    auto faction = [&](const std::string& uid) { return Json(p.war.person(uid)["league_id"]).number(); };
    const std::string by = all[1 + size_t(d.chance(int(all.size()) - 1))],
                      from = all[size_t(d.chance(int(all.size())))];
    if (faction(by) != faction(from) && Json(p.spare()[from]).big() <= int64_t(d.now())) p.take(from, by);
    d.data = p.line(from);
    d.goOn(9 + d.chance(9), "League.updateScore");
}

} // namespace

Deeds WarLootDeeds() {
    return {
        {"doors", fightOn}, // the hero brings something also while nobody looks on
        {"League.getAutoinfo", autoInfo},
        {"League.startAutoWar", startAuto},
        {"League.stopAutoWar", stopAuto},
        {"League.getAutoWarReward", collect},
        {"League.addpay", raiseBonus},
        {"League.getScoreInfo", scoreInfo},
        {"League.grab", grab},
        {"League.clear", clear},
        {"League.updateScore", others},
        {"League.leaveScore", [](Deed& d) { FactionWar(d).own.set("board", 0); }},
    };
}
