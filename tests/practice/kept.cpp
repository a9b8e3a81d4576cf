// What a role owns outlasts the program, whatever has happened to program, disk and clock meanwhile.
#include "Visitor.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Deed.h"
#include "practice/Practice.h"
#include "practice/servers/Bytes.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

const Deeds deeds = {
    {"Test.begin",
        [](Deed& d) {
            d.add("coin", 7);
            d.item(7035).set("num", 11);
            d.record("test").set("begun", int64_t(d.now()));
            d.after(d.request["seconds"].real(), "Test.end");
        }},
    {"Test.end", [](Deed& d) { d.record("test").set("ended", int64_t(d.now())); }},
    {"Test.look", [](Deed& d) { d.data = d.record("test").all; }},
};

void moveBack(JsonValue& all, int64_t seconds) {
    constexpr int64_t year = 365 * 86400;
    if (all.is_number() && std::abs(Json(all).big() - std::time(nullptr)) < year)
        all = all.is_double() ? JsonValue(all.as_double() - double(seconds)) : JsonValue(Json(all).big() - seconds);
    if (auto* list = all.if_array())
        for (auto& one : *list)
            moveBack(one, seconds);
    if (auto* object = all.if_object())
        for (auto& [name, one] : *object)
            moveBack(one, seconds);
}

struct PracticeKept : testing::Test {
    TemporaryFolder folder;
    std::unique_ptr<Practice> program;
    std::unique_ptr<Visitor> visitor;
    std::vector<std::string> errors;

    void close() {
        if (program) errors = program->log().errors();
        program.reset();
    }
    JsonValue open(int level = 1) {
        close();
        program = std::make_unique<Practice>(PracticeOptions{.data = folder.path,
            .designData = besideProgram("assets/cache"),
            .level = level,
            .deeds = &deeds,
            .chance = 1});
        return enter();
    }
    JsonValue enter() {
        visitor = std::make_unique<Visitor>(program->port(9));
        return visitor->login("lin");
    }
    void begin(int seconds) {
        open();
        visitor->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        enter();
        visitor->ask("Test.begin", {{"seconds", seconds}});
    }
    std::string file() const { return folder.path + "/roles/901001.json"; }
    int64_t number(const char* member) { return Json(visitor->ask("Test.look"))["data"][member].big(); }
    void wait(int64_t seconds) { // the program was closed for so long: all that it remembers lies further back
        JsonValue all = boost::json::parse(*practice::contents(file()));
        moveBack(all, seconds);
        std::ofstream(file()) << boost::json::serialize(all);
    }
};

} // namespace

TEST_F(PracticeKept, RolesGoOnAtTheNextStart) {
    begin(3600);
    open();
    EXPECT_EQ(at(visitor->ask("RoleItem.list"), "data.list.7035.num"), "11");
    EXPECT_EQ(number("ended"), 0);
    program->pass(3600);
    EXPECT_EQ(number("ended"), number("begun") + 3600);
    close();
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(PracticeKept, WhatWasDueMeanwhileHasHappened) {
    // In minutes, since it was begun. The last hour passes step by step, all else happens when that begins.
    struct {
        int closed, after;
    } cases[] = {{5, 10}, {20, 10}, {300, 240}};
    begin(600);
    close();
    const std::string saved = *practice::contents(file());
    for (auto& c : cases) {
        std::ofstream(file()) << saved;
        wait(c.closed * 60);
        open();
        if (c.after > c.closed) program->pass((c.after - c.closed) * 60);
        EXPECT_NEAR(double(number("ended") - number("begun")), c.after * 60, 20) << c.closed;
        close();
    }
}

TEST_F(PracticeKept, MonthsHavePassed) {
    begin(600);
    visitor->ask("WorldWar.tech");
    visitor->ask("RoleExplore.update", {{"login", 1}}); // takes what waited there
    close();
    wait(60 * 86400);
    JsonValue login = open();
    const Json role = Json(login)["data"];
    EXPECT_EQ(role["server_day"].number(), 21 + 60);
    EXPECT_GT(role["balance"]["coin"].big(), 0) << "what the heroes have earned";
    const JsonValue sciences = visitor->ask("WorldWar.tech");
    for (Json science : Json(sciences)["data"]["list"])
        EXPECT_EQ(science["expire"].big(), 0) << "research has ended";
    EXPECT_GT(Json(visitor->ask("ActSpecial.getinfo"))["data"]["act"]["end_time"].big(), role["server_time"].big())
        << "events begin anew";
}

TEST_F(PracticeKept, WhoCannotGoOnIsTold) {
    begin(600);
    {
        Practice second({.data = folder.path, .designData = besideProgram("assets/cache")});
        Visitor other(second.port(9));
        EXPECT_NE(at(other.login("lin"), "error"), "") << "nothing is kept there";
        EXPECT_EQ(at(other.login("lin"), "error"), "");
        other.ask("RoleItem.sell", {{"id", 7035}, {"num", 11}});
    }
    open();
    EXPECT_EQ(at(visitor->ask("RoleItem.list"), "data.list.7035.num"), "11");

    close();
    std::ofstream(file()) << "{\"changed\":17";
    EXPECT_NE(at(open(), "error"), "");
    EXPECT_EQ(at(enter(), "error"), "");
    EXPECT_EQ(at(visitor->ask("RoleItem.list"), "data.list.7035.num"), "186") << "it begins anew";
    EXPECT_TRUE(std::filesystem::exists(file() + ".broken"));
}

TEST_F(PracticeKept, ALevelToTryIsNotKept) {
    begin(600);
    open(30);
    EXPECT_EQ(at(visitor->ask("RoleItem.list"), "data.list.7035.num"), "186");
    open();
    EXPECT_EQ(at(visitor->ask("RoleItem.list"), "data.list.7035.num"), "11");
}
