// Requests change things: for the player, in the answers that follow, and by themselves after a while.
#include "Visitor.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Deed.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>
#include <set>

namespace {

const Deeds samples = {
    {"Test.fight",
        [](Deed& d) {
            d.tell("Combat.complete", {{"win", d.role.number("cpi") >= 1000}});
            d.add("exp", 1000000000);
            d.record("test").add("fights", 1);
            d.after(590, "Test.end", {{"prize", 7}});
        }},
    {"Test.end",
        [](Deed& d) {
            d.add("gold", d.request["prize"].big());
            d.data["fights"] = d.record("test").number("fights");
        }},
    {"level", [](Deed& d) { d.record("test").set("level", d.role["level"].value()); }},
    {"Test.levels", [](Deed& d) { d.data = d.record("test").all; }},
    {"Test.look", [](Deed& d) { d.goOn(10, "Test.turn"); }},
    {"Test.turn",
        [](Deed& d) {
            d.record("test").add("turns", 1);
            if (d.request["again"].number() < 3) d.goOn(10, "Test.turn");
        }},

    {"Test.give", [](Deed& d) { d.give(d.request["res"].text()); }},
    {"Test.pay", [](Deed& d) { d.pay(d.request["res"].text()); }},
    {"Test.paid", [](Deed& d) { d.data["rows"] = d.paid(d.request["since"].big()).size(); }},
    {"Test.change",
        [](Deed& d) {
            Things& all = d.list(d.request["list"].text());
            all["7"].add("num", 1);
            all["3"].gone = true;
            all["12"].all = {{"id", 12}, {"num", 0}, {"max", 2}};
        }},

    // Tasks of an event: the first one counts with the quest 905, the second one with a level.
    {"Test.tasks",
        [](Deed& d) {
            for (int id : {1, 2})
                d.list("Test.tasks")[std::to_string(id)].all = {{"id", id}, {"num", 0}, {"max", id == 1 ? 2 : 50}};
        }},
    {"Test.count", [](Deed& d) { d.request["level"] ? d.questAt(101, d.request["level"].big()) : d.quest(905); }},
    {"quest",
        [](Deed& d) {
            struct Task {
                int achievement_id;
            };
            struct {
                Task first{905}, second{101};
                const Task* operator[](int id) { return id == 1 ? &first : id == 2 ? &second : nullptr; }
            } rows;
            if (!d.countTasks(d.list("Test.tasks"), rows)) return;
            for (auto& [id, task] : d.list("Test.tasks"))
                d.change[id] = task.number("num");
        }},
};

struct PracticeDeeds : testing::Test {
    Practice practice{{.designData = besideProgram("assets/cache"), .deeds = &samples, .chance = 1}};
    std::unique_ptr<Visitor> enter(int server) {
        auto v = std::make_unique<Visitor>(practice.port(server));
        v->login("lin");
        v->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        v->login("lin");
        return v;
    }
    ~PracticeDeeds() override { EXPECT_EQ(practice.log().errors(), std::vector<std::string>()); }
};

} // namespace

TEST_F(PracticeDeeds, ChangeWhatIsOwned) {
    auto v = enter(9), elsewhere = enter(2);
    struct {
        std::string command;
        JsonObject request;
        std::string path, value; // a place in the answer
    } cases[] = {
        {"RoleItem.sell", {{"id", 7035}, {"num", 6}}, "change",
            R"({"coin":12500300,"items":{"update":{"7035":{"id":7035,"sysid":"food_1","num":180,"addnum":0}}}})"},
        {"RoleItem.sell", {{"id", 7035}, {"num", 181}}, "error", "Resource.Item.Failed.food_1"},
        {"RoleItem.sell", {{"id", 7035}, {"num", -1}}, "error", "Resource.Item.Failed.food_1"},
        {"RoleItem.sell", {{"id", 7001}, {"num", 1}}, "error", "这件道具不能出售"}, // it is worn
        {"RoleItem.sell", {{"id", 7024}, {"num", 1}}, "change.items.delete", "[7024]"},
        {"RoleItem.sell", {{"id", 7024}, {"num", 1}}, "error", "已经不在了"},
        {"RoleItem.use", {{"id", 7040}, {"num", "1"}}, "change.give", "2:coin:80000;3:food_3:20;3:call_ticket:5"},
        {"RoleItem.use", {{"id", 7048}, {"num", 1}}, "change.heros.create.5022.sysid", "1039"},
        {"RoleItem.use", {{"id", 7047}, {"num", 1}}, "error", "这件道具不能使用"}, // it is locked
        {"RoleHero.getHeros", {}, "data.list.5022.pos", "0"},                      // stronger heroes rest on the bench
        {"RoleHero.addexp", {{"pid", 5010}, {"sysid", "food_2"}, {"num", 60}}, "change.heros.update.5010.level", "46"},
        {"RoleHero.addexp", {{"pid", 5010}, {"sysid", "food_1"}, {"num", 0}}, "change", ""},
        {"RoleTeam.sethero", {{"pos", 1}, {"pid", 5001}}, "change.heros.update.5002.pos", "2"}, // they change places
        {"RoleTeam.sethero", {{"pos", 14}, {"pid", 5001}}, "error", "这个位置还没有开放"},
        {"RoleHero.sell", {{"pid", 5001}}, "error", "领队不能遣散"}, {"RoleItem.list", {}, "data.list.7035.num", "180"},
        {"RoleItem.list", {}, "data.list.7024", ""}, {"RoleItem.list", {}, "data.list.7037.num", "51"},
        {"Role.getInfo", {}, "data.item.list.7035.num", "180"}, {"RoleHero.getHeros", {}, "data.list.5022.level", "1"},
        {"Role.setmod", {{"heroid", 1001}}, "change.icon", "tobi"}, {"Role.getmod", {}, "data.custom", "1001"},
        {"Role.setmod", {{"heroid", 0}}, "change.mod", "lead_sword_1"}, {"Role.getmod", {}, "data.custom", "0"},
        {"Role.setmod", {{"heroid", 1063}}, "error", "还没有这位英雄"},
        {"Role.setmod", {{"heroid", "tobi"}, {"type", 1}}, "error", "没有这个头像"},
        {"Role.rename", {{"name", "晨光"}}, "change.heros.update.5001.name", "晨光"},
        {"Role.rename", {{"name", "晨光"}}, "error", "你现在就叫这个名字"},
        {"Role.rename", {{"name", "小满"}}, "error", "这个名字已经有人用了"}, // who writes letters
        {"Role.rename", {{"name", "晨风"}}, "change.ticket", "400"}, // the second time costs, given diamonds first
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.command + " " + compact(c.request));
        JsonValue answer = v->ask(c.command, c.request);
        EXPECT_EQ(at(answer, c.path), c.value) << compact(answer).substr(0, 600);
    }
    EXPECT_EQ(at(elsewhere->ask("RoleItem.list"), "data.list.7035.num"), "186") << "another server, another role";
    EXPECT_EQ(at(v->login("lin"), "data.coin"), "12580540");
}

TEST_F(PracticeDeeds, WhoeverIsDismissedBringsTheirSoldiersPriceAndLeavesNoTroopWithoutAHero) {
    auto v = enter(9);
    auto leader = [&](int troop) {
        const JsonValue answer = v->ask("WorldWar.warlist");
        for (Json out : Json(answer)["data"]["list"])
            if (out["id"].number() == troop) return out["leader"].number();
        return 0;
    };
    constexpr int farming = 8, alone = 5018, stationed = 4, first = 5013, second = 5014;
    EXPECT_EQ(leader(farming), alone);
    EXPECT_EQ(leader(stationed), first);
    EXPECT_EQ(at(v->ask("RoleHero.getSellRes", {{"pid", alone}}), "data.res"),
        "2:coin:4900;3:food_2:5;2:wood:1392;2:food:2784");
    v->ask("RoleHero.sell", {{"pid", alone}});
    v->ask("RoleHero.sell", {{"pid", first}});
    EXPECT_EQ(leader(farming), 0);
    EXPECT_EQ(leader(stationed), second);
}

TEST_F(PracticeDeeds, ADotThatWasSeenStaysOutAtTheNextSignIn) {
    struct {
        int server;
        const char *command, *dot, *lit, *seen;
    } cases[] = {
        {3, "ActMall.getinfo", "act_mall", "2", "1"},
        {1, "ActSpecial.getinfo", "act_special", "1", "2"},
        {9, "RoleEmail.getlist", "email", "3", "0"},
        {3, "KingWar.getEmperorRaceInfo", "kingwar", "12", "4"},
        {9, "Rich.play", "rich", "8", "7"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.command);
        auto v = enter(c.server);
        EXPECT_EQ(at(v->login("lin"), std::string("data.") + c.dot), c.lit);
        v->ask(c.command);
        EXPECT_EQ(at(v->login("lin"), std::string("data.") + c.dot), c.seen);
    }
}

TEST_F(PracticeDeeds, HappenByThemselvesLater) {
    auto v = enter(9);
    v->send("Test.fight");
    EXPECT_EQ(at(v->receive(), "data.win"), "true") << "the report goes before the gains";
    EXPECT_EQ(at(v->receive(), "change.level"), "61") << "one level at most";
    EXPECT_EQ(at(v->ask("Test.levels"), "data.level"), "61");
    practice.pass(600);
    JsonValue end = v->hear("Test.end");
    EXPECT_EQ(at(end, "change.gold"), "8807");
    EXPECT_EQ(at(end, "data.fights"), "1");
}

TEST_F(PracticeDeeds, GoOnWhileThePlayerLooksOn) {
    auto v = enter(9);
    struct {
        int looks, seconds;
        const char* turns;
    } cases[] = {{3, 25, "2"}, {1, 60, "5"}, {0, 60, "5"}};
    for (auto& c : cases) {
        for (int i = 0; i < c.looks; ++i)
            v->ask("Test.look");
        practice.pass(c.seconds);
        EXPECT_EQ(at(v->ask("Test.levels"), "data.turns"), c.turns);
    }
}

TEST_F(PracticeDeeds, GiveAndTakeRunes) {
    auto v = enter(10); // the player has no runes there
    struct {
        std::string command, res, path, value;
    } cases[] = {
        {"Test.give", "7:101:2", "change.rune.update.2.sysid", "101"},
        {"Test.pay", "7:101:1", "change.rune", R"({"delete":[1]})"},
        {"Test.pay", "7:101:2", "error", "Resource.Item.Failed.101"},
        {"WorldWar.getRuneList", "", "data.list.0.id", "2"},
        {"WorldWar.getRuneList", "", "data.list.1", ""},
    };
    for (auto& c : cases)
        EXPECT_EQ(at(v->ask(c.command, {{"res", c.res}}), c.path), c.value) << c.command << c.res;
    EXPECT_EQ(at(v->login("lin"), "data.101"), "") << "it is no member of the role";
}

TEST_F(PracticeDeeds, CountForTheTasksOfEvents) {
    auto v = enter(9);
    v->ask("Test.count");
    v->ask("Test.tasks");
    struct {
        JsonObject request;
        std::string change; // the progress of both, if one has moved
    } cases[] = {
        {{{"level", 49}}, "0 49"}, {{{"level", 60}}, "0 50"}, {{}, "1 50"}, {{}, "2 50"}, {{}, " "}, // no more to count
    };
    for (auto& c : cases) {
        const JsonValue told = v->ask("Test.count", c.request);
        EXPECT_EQ(at(told, "change.1") + " " + at(told, "change.2"), c.change);
    }
    JsonValue summoned = v->ask("Tavern.start", {{"type", 1}, {"batch", 1}});
    EXPECT_EQ(at(summoned, "change.act_splendidx.feast.1"), R"({"id":"2","num":42,"max":30})");
}

TEST_F(PracticeDeeds, KnowWhatWasPaidSince) {
    auto v = enter(2);
    for (int id : {21, 22, 99}) // 99 doesn't exist
        v->ask("Resource.new", {{"id", id}});
    practice.pass(60);
    const int64_t later = Json(v->login("lin"))["data"]["server_time"].big();
    v->ask("Resource.new", {{"id", 21}});
    EXPECT_EQ(at(v->ask("Test.paid"), "data.rows"), "3");
    EXPECT_EQ(at(v->ask("Test.paid", {{"since", later}}), "data.rows"), "1");
    EXPECT_EQ(at(v->ask("Vip.getinfo"), "data.logs"), R"({"21":2,"22":1})");
}

TEST_F(PracticeDeeds, BeginAnewAtMidnight) {
    auto v = enter(9);
    v->login("lin");
    EXPECT_EQ(at(v->ask("Quest.done", {{"id", 901}}), "error"), "");
    v->ask("Daily.init"); // nobody can ask for it
    for (int day : {22, 23}) {
        practice.pass(86400);
        EXPECT_EQ(at(v->hear("Daily.init"), "data.open_day"), std::to_string(day));
    }
    EXPECT_EQ(at(v->ask("Quest.getinfo"), "data.list.901.num"), "0");
    JsonValue login = v->login("lin");
    Json role = Json(login)["data"];
    EXPECT_EQ(role["server_day"].number(), 23);
    EXPECT_EQ((role["server_time"].big() - role["open_time"].big()) / 86400, 22);
}

TEST(PracticeLists, KeepTheirForm) {
    TemporaryFolder folder;
    folder.write("replies/Test.rows.json", R"({"data": {"list": [{"id": 9}, {"id": 7, "num": 4}, {"id": 3}]}})");
    folder.write("replies/Test.names.json", R"({"data": {"list": {"7": {"id": 7, "num": 4}, "3": {"id": 3}}}})");
    folder.write("replies/Test.odd.json", R"({"data": {"list": [{"num": 1}, {"id": 7}, {"id": 7}]}})");
    folder.write("replies/Test.none.json", R"({"data": {"list": "7,3"}})");
    Practice practice({.folder = folder.path, .deeds = &samples});
    Visitor v(practice.port());
    v.login("lin");
    v.ask("Role.register", {{"roleName", "晨"}});
    struct {
        std::string list, changed, wrong;
    } cases[] = {
        {"Test.rows", R"([{"id":9},{"id":7,"num":5},{"id":12,"num":0,"max":2}])", ""},
        {"Test.names", R"({"7":{"id":7,"num":5},"12":{"id":12,"num":0,"max":2}})", ""},
        {"Test.odd", "", "two rows"},
        {"Test.none", "", "is none"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.list);
        const size_t before = practice.log().errors().size();
        v.ask("Test.change", {{"list", c.list}});
        if (!c.changed.empty()) EXPECT_EQ(at(v.ask(c.list), "data.list"), c.changed);
        std::string wrong;
        auto errors = practice.log().errors();
        for (size_t i = before; i < errors.size(); ++i)
            wrong += errors[i];
        EXPECT_EQ(wrong.empty(), c.wrong.empty()) << wrong;
        EXPECT_NE(wrong.find(c.wrong), wrong.npos) << wrong;
    }
}

TEST(PracticeStart, GoesByTheServer) {
    Practice practice({.designData = besideProgram("assets/cache"), .level = 12});
    struct {
        int server, level, places, faction, order;
    } cases[] = {{10, 12, 5, 0, 0}, {9, 60, 10, 1, 1}, {3, 60, 10, 1, 4}, {2, 60, 10, 0, 0}, {1, 60, 10, 1, 0}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.server);
        Visitor v(practice.port(c.server));
        v.login("lin");
        v.ask("Role.register", {{"roleName", "晨"}});
        JsonValue login = v.login("lin");
        Json role = Json(login)["data"];
        EXPECT_EQ(role["level"].number(), c.level);
        EXPECT_EQ(role["fight_max"].number(), c.places);
        EXPECT_EQ(role["league_id"].number(), c.faction);
        EXPECT_EQ(role["union_pos"].number(), c.order);
    }
}

TEST(PracticeStart, LaterLevelsBeginWithAFullFormation) {
    for (auto [level, fighting] : {std::pair(2, 1), {4, 3}, {8, 4}}) { // at level 2 the player learns to fill it
        Practice practice({.designData = besideProgram("assets/cache"), .level = level});
        Visitor v(practice.port(10));
        v.login("lin");
        v.ask("Role.register", {{"roleName", "晨"}});
        v.login("lin");
        int there = 0;
        JsonValue heroes = v.ask("RoleHero.getHeros");
        for (auto& [pid, hero] : Json(heroes)["data"]["list"].members())
            there += Json(hero)["pos"].number() > 0;
        EXPECT_EQ(there, fighting) << "level " << level;
    }
}

TEST(PracticeStart, NoRequestHasTwoDeeds) {
    std::set<std::string_view> seen;
    for (auto& row : practice::allDeeds())
        if (row.command.find('.') != row.command.npos) EXPECT_TRUE(seen.insert(row.command).second) << row.command;
}
