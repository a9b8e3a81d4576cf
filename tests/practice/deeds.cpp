// What requests change: for the player, in the answers that follow, and by itself after a while.
#include "Visitor.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Deed.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>
#include <set>

namespace {

const Deeds own = {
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
};

struct PracticeDeeds : testing::Test {
    Practice practice{{.designData = besideProgram("assets/cache"), .deeds = &own, .chance = 1}};
    std::unique_ptr<Visitor> enter(int server) {
        auto v = std::make_unique<Visitor>(practice.port(server));
        v->login("lin");
        v->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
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
        std::string path, value; // in the answer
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
        {"RoleHero.addexp", {{"pid", 5010}, {"sysid", "food_2"}, {"num", 60}}, "change.heros.update.5010.level", "46"},
        {"RoleHero.addexp", {{"pid", 5010}, {"sysid", "food_1"}, {"num", 0}}, "change", ""},
        {"RoleTeam.sethero", {{"pos", 1}, {"pid", 5001}}, "change.heros.update.5002.pos", "2"}, // they change places
        {"RoleTeam.sethero", {{"pos", 14}, {"pid", 5001}}, "error", "这个位置还没有开启"},
        {"RoleHero.sell", {{"pid", 5001}}, "error", "领队不能遣散"}, {"RoleItem.list", {}, "data.list.7035.num", "180"},
        {"RoleItem.list", {}, "data.list.7024", ""}, {"RoleItem.list", {}, "data.list.7037.num", "51"},
        {"Role.getInfo", {}, "data.item.list.7035.num", "180"}, {"RoleHero.getHeros", {}, "data.list.5022.level", "1"},
        {"Role.rename", {{"name", "晨光"}}, "change", ""},
        {"Role.rename", {{"name", "晨光"}}, "error", "这个名字已经有人用了"},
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

TEST_F(PracticeDeeds, HappenByThemselvesLater) {
    auto v = enter(9);
    v->send("Test.fight");
    EXPECT_EQ(at(v->receive(), "data.win"), "true") << "the report goes before the gains";
    EXPECT_EQ(at(v->receive(), "change.level"), "61") << "one level at most";
    EXPECT_EQ(at(v->ask("Test.levels"), "data.level"), "61");
    practice.pass(600);
    JsonValue end = v->receive();
    EXPECT_EQ(at(end, "m"), "end");
    EXPECT_EQ(at(end, "change.gold"), "8807");
    EXPECT_EQ(at(end, "data.fights"), "1");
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
