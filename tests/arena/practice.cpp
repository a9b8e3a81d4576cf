// The practice side's arena.
#include "PracticeTest.h"

namespace {

struct PracticeArena : PracticeTest {};

TEST_F(PracticeArena, EachEveningBringsARewardAndOpensEverythingAgain) {
    enter(9);
    const JsonObject diamonds{{"id", 3}}; // one a day
    expect({
        {"Arena.getinfo", {}, "data.fight_num", "3"},
        {"Arena.box", {}, "data.box_num", "5"},
        {"Arena.like", {}, "error", ""},
        {"Arena.like", {}, "error", "今天已经赞过了"},
        {"Arena.exchange", diamonds, "error", "num_limit"},
        {"Arena.reward", {}, "error", ""},
        {"Arena.reward", {}, "error", "already_got"},
    });
    practice->pass(24 * 3600);
    expect({
        {"Arena.getinfo", {}, "data.fight_num", "0"},
        {"Arena.getinfo", {}, "data.box_num", "0"},
        {"Arena.like", {}, "error", ""},
        {"Arena.exchange", diamonds, "error", ""},
        {"Arena.reward", {}, "error", ""},
    });
    const int64_t had = Json(last)["change"]["arena_glory"].big();
    for (int evening = 0; evening < 3; ++evening)
        practice->pass(24 * 3600);
    constexpr int64_t most = 100; // that one evening brings at this place
    EXPECT_GT(std::stoi(ask("Arena.reward", {}, "change.arena_glory")), had + most) << "all that was not claimed";
}

} // namespace
