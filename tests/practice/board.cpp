// The practice side of the dice board: what a newcomer meets first, dice that come back, and how runs end.
#include "PracticeTest.h"

namespace {

struct PracticeBoard : PracticeTest {};

TEST_F(PracticeBoard, ANewcomerMeetsOneThingAfterTheOther) {
    enter(10, 10, 3);
    ask("Rich.getinfo", {}, "");
    EXPECT_EQ(at(last, "data.num"), "50");
    EXPECT_EQ(at(last, "data.first"), "1");
    const JsonValue cells = Json(last)["data"]["list"].value();
    for (auto* met : {"1:1", "1:2", "3:18", "3:22", "3:10", "3:100"}) {
        int position = std::stoi(ask("Rich.play", {{"id", 0}}, "data.position"));
        EXPECT_EQ(Json(cells)[position].text(), met);
        EXPECT_EQ(ask("Rich.play", {{"id", 0}}, "error"), "先看看这里有什么吧");
        EXPECT_EQ(ask("Rich.event", {{"params", 0}}, "data.done"), "1");
    }
    EXPECT_EQ(ask("Rich.getinfo", {}, "data.num"), "44");
    practice->pass(1200);
    EXPECT_EQ(ask("Rich.getinfo", {}, "data.num"), "45");
}

TEST_F(PracticeBoard, RunsEndInThreeWays) {
    enter(9, 1, 3);
    EXPECT_EQ(ask("Rich.enter", {{"id", 13}}, "data.position"), "4") << "one roll from its end";
    EXPECT_EQ(ask("Rich.autoplay", {}, "data.state"), "0");
    EXPECT_EQ(at(last, "change.give"), "") << "the replay shows it";
    ask("Rich.enter", {{"id", 15}}, "");
    std::string state;
    for (int i = 0; i < 9 && state != "2"; ++i) { // chance may lead past the dragon
        state = ask("Rich.autoplay", {}, "data.state");
        if (state == "0") ask("Rich.reset", {{"id", 15}}, "");
    }
    EXPECT_EQ(ask("Rich.sweep", {{"id", 15}, {"num", 999}}, "error"), "骰子不够了");
    while (ask("Rich.sweep", {{"id", 15}, {"num", 2}}, "error").empty())
        EXPECT_NE(at(last, "change.give"), "");
    practice->pass(2400); // two dice have come back
    ask("Rich.reset", {{"id", 12}}, "");
    EXPECT_EQ(ask("Rich.autoplay", {}, "data.state"), "1");
    EXPECT_EQ(ask("Rich.play", {{"id", 0}}, "error"), "骰子用完了，过一会儿再来");
    EXPECT_EQ(ask("Rich.play", {{"point", "3"}}, "data.payUsed"), "3") << "a bought one can still be thrown";
    EXPECT_EQ(ask("Rich.enter", {{"id", 90}}, "error"), "先走完前面的楼层吧");
}

TEST_F(PracticeBoard, AFloorGoesOnUntilItsEndAndThenBeginsAnew) {
    enter(9, 1, 3);
    EXPECT_EQ(ask("Rich.enter", {{"id", 12}}, "data.position"), "13") << "the player is on it";
    EXPECT_EQ(ask("Rich.enter", {{"id", 13}}, "data.position"), "4");
    EXPECT_EQ(ask("Rich.back", {}, "data.position"), "13");
    ask("Rich.enter", {{"id", 13}}, "");
    EXPECT_EQ(ask("Rich.autoplay", {}, "data.state"), "0");
    ask("Rich.enter", {{"id", 14}}, "");
    EXPECT_EQ(ask("Rich.back", {}, "data.position"), "0");
}

// On most evenings the road alone has fewer than three.
TEST_F(PracticeBoard, ItsFightsCountForTheDailyAdventure) {
    enter(3);
    ask("Rich.autoplay", {}, "");
    ask("Rich.reset", {{"id", 6}}, "");
    ask("Rich.autoplay", {}, "");
    EXPECT_EQ(ask("Quest.done", {{"id", 901}}, "error"), "");
}

} // namespace
