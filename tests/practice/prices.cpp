// What is free a few times a day has its price afterwards, what was claimed stays claimed, and each limit has its end.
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

TEST_F(PracticePrices, LimitsOfADayEndWithAReasonAndComeBack) {
    enter(9);
    const Case cases[] = {
        // the path of each is "error", its value the reason
        {"Arena.like", {}, "error", "今天已经赞过了"},
        {"Friend.bless", {{"uid", "101820"}}, "error", "今天已经祝福过了"},
        {"KingWar.goldExchange", {{"id", 1}}, "error", "已经换完了"},
        {"Ladder.card", {{"id", "101820"}}, "error", "手里已经没有牌了"},
        {"League.agree", {}, "error", "下一轮再来助威吧"},
        {"League.buylife", {}, "error", "今天不能再买军旗了"},
        {"League.gift", {}, "error", "今天的俸禄已经领过了"},
        {"League.gloryDaily", {}, "error", "今天已经领取过了"},
        {"Mall.buy", {{"id", 202}, {"num", 1}}, "error", "num_limit"},
        {"RoleMerge.composebuy", {{"data", 20}}, "error", "今天已经买完了"},
        {"Tavern.gift", {{"type", "daily"}}, "error", "现在还不能领取"},
        {"Union.donate", {{"type", 1}}, "error", "今天的金币已经捐够了"},
        {"Union.refresh", {}, "error", "货架明天再换"},
        {"UnionWar.reward", {{"id", 1}}, "error", "奖励已经领过了"},
        {"Vip.dailyGift", {{"id", 3}}, "error", "今天已经领过了"},
        {"WorldWar.buyLicense", {}, "error", "今天的次数用完了"},
    };
    for (int day = 1; day <= 2; ++day) {
        for (auto& c : cases) {
            SCOPED_TRACE(c.command + " on day " + std::to_string(day));
            int times = 0;
            constexpr int many = 50;
            while (times < many && ask(c.command, c.request, c.path).empty())
                ++times;
            EXPECT_GT(times, 0);
            EXPECT_EQ(at(last, c.path), c.value);
        }
        practice->pass(86400);
    }
}

TEST_F(PracticePrices, EachLuckyCardOfADayBringsAGiftInTheKingWar) {
    enter(9);
    const JsonObject first{{"id", 1}};
    for (int day = 1; day <= 2; ++day) {
        EXPECT_EQ(ask("KingWar.luckCardGift", first, "error"), "already_got");
        EXPECT_EQ(ask("LuckCard.notify", {}, "error"), ""); // as after a payment
        EXPECT_EQ(ask("KingWar.luckCardGift", first, "error"), "");
        practice->pass(86400);
    }
}

TEST_F(PracticePrices, WhatTheTournamentBringsCountsAmongTheMembers) {
    enter(9);
    auto given = [this] {
        ask("Union.getMemberList", {}, "");
        for (Json one : Json(last)["data"]["list"])
            if (one["role_name"].text() == "晨") return one["total"].number();
        return 0;
    };
    const int before = given();
    ask("UnionRace.getinfo", {}, ""); // the next one begins in a minute
    practice->pass(60);
    ask("UnionRace.getinfo", {}, "");
    const int all = toNumber(ask("UnionRace.reward", {{"id", 1}}, "change.union_point"));
    EXPECT_GT(all, before);
    EXPECT_EQ(given(), all);
}

TEST_F(PracticePrices, VisitorsWhoComeRoundAgainCanBeTakenAgain) {
    enter(9); // on day 21 of a round of 28
    const JsonObject visitor{{"sysid", 1052}};
    EXPECT_EQ(ask("Tavern.exchange", visitor, "error"), "已经换完了");
    practice->pass(28 * 86400);
    ask("ActSplendid.getinfo", {}, ""); // as the town does each day
    EXPECT_EQ(ask("Tavern.exchange", visitor, "data.num"), "1");
}

} // namespace
