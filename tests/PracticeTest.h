// A player who sends requests to the practice side. Its clock stands still; practice->pass(600) lets ten minutes pass.
// Errors in its log fail the test.
//
//   struct PracticeMaze : PracticeTest {};
//   enter(9);
//   expect({{"Maze.open", {{"id", 2}}, "change.coin", "500"}});
#pragma once
#include "Visitor.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>

struct PracticeTest : testing::Test {
    std::unique_ptr<Practice> practice;
    std::unique_ptr<Visitor> visitor;
    JsonValue last;                                 // the last answer
    decltype(PracticeOptions::deeds) own = nullptr; // deeds of the test, for what can't be asked for; before enter()
    void enter(int server, int level = 1, unsigned chance = 1) {
        practice = std::make_unique<Practice>(PracticeOptions{.designData = besideProgram("assets/cache"),
            .level = level,
            .deeds = own,
            .chance = chance});
        visitor = std::make_unique<Visitor>(practice->port(server));
        visitor->login("lin");
        visitor->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        last = visitor->login("lin");
    }
    std::string ask(const std::string& command, const JsonObject& request, const std::string& path) {
        last = visitor->ask(command, request);
        return at(last, path);
    }
    struct Case {
        std::string command;
        JsonObject request;
        std::string path, value; // a path in the answer, and the value expected there
    };
    void expect(std::initializer_list<Case> cases) {
        for (auto& c : cases) {
            SCOPED_TRACE(c.command + " " + compact(c.request));
            EXPECT_EQ(ask(c.command, c.request, c.path), c.value) << compact(last).substr(0, 600);
        }
    }
    ~PracticeTest() override { EXPECT_EQ(practice->log().errors(), std::vector<std::string>()); }
};
