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
    practice->pass(24 * 3600);
    practice->pass(48 * 3600); // or the program was closed for so long
    const std::string told = ask("Arena.getinfo", {}, "data.reward.res");
    EXPECT_EQ(at(last, "data.reward.evenings"), "3");
    EXPECT_EQ(ask("Arena.reward", {}, "change.give"), told);
    constexpr int64_t least = 3 * 48; // for three evenings near this place
    EXPECT_GE(Json(last)["change"]["arena_glory"].big(), had + least);
}

TEST_F(PracticeArena, TheGuideNamesThePlaceThatWasWon) {
    enter(1);
    EXPECT_EQ(ask("Guide.getinfo", {}, "data.arena_rank"), "16");
    const std::string rival = ask("Arena.getinfo", {}, "data.list.0.uid");
    const std::string won = ask("Arena.fight", {{"data", rival}}, "data.rank");
    EXPECT_NE(won, "16");
    EXPECT_EQ(ask("Guide.getinfo", {}, "data.arena_rank"), won);
}

TEST_F(PracticeArena, TheOwnCardTellsFightsWithPlayers) {
    enter(10);
    const std::string uid = at(last, "data.uid");
    for (auto* rival : {"106106", "npc3"})
        ask("Arena.fight", {{"data", rival}}, "");
    expect({
        {"Role.info", {{"uid", uid}}, "data.combat_logs.0.uid", "106106"}, // who is no player has no card
        {"Role.info", {{"uid", uid}}, "data.combat_logs.1", ""},
    });
}

} // namespace
