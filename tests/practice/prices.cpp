// What is free a few times a day has its price afterwards, and what was claimed stays claimed.
#include "PracticeTest.h"

namespace {

struct PracticePrices : PracticeTest {};

TEST_F(PracticePrices, ArePaidWhenNothingIsFreeAnyMore) {
    enter(9);
    const JsonObject simple{{"type", 1}}, better{{"type", 2}}, rival{{"data", "101820"}};
    // The lucky cards cost ten tickets, and three are left. The last order is refused at once.
    expect({
        {"RoleScout.search", simple, "change", ""},
        {"RoleScout.search", simple, "change", ""},
        {"RoleScout.search", simple, "change.coin", "12495000"},
        {"RoleScout.search", better, "change", ""},
        {"RoleScout.search", better, "change.ticket", "500"},
        {"Arena.fight", rival, "change.ticket", ""},
        {"Arena.fight", rival, "change.ticket", ""},
        {"Arena.fight", rival, "change.ticket", "490"},
        {"Ladder.clearcd", {}, "change.ticket", "488"},
        {"Ladder.clearcd", {}, "change", ""},
        {"LuckCard.search", better, "error", ""},
        {"FriendWar.reward", {{"id", 1}}, "error", "already_got"},
        {"ActMagicalGirl.buy", {{"level", 1}, {"num", 1}}, "error", ""},
        {"ActMagicalGirl.buy", {{"level", 1}, {"num", INT32_MAX}}, "error", "不能再购买了"},
    });
    EXPECT_LT(std::stoi(ask("LuckCard.search", better, "change.ticket")), 488) << "it finds fewer than it costs";
}

} // namespace
