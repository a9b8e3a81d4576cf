// Payments, daily gifts, and gifts for newcomers.
#include "PracticeTest.h"

struct PracticeWelfare : PracticeTest {};

TEST_F(PracticeWelfare, CardsGiveEachDayAndPacksTheirExtraOnce) {
    enter(8);
    expect({
        {"Vip.getinfo", {}, "data.cards", "[]"},
        {"Vip.dailyGift", {{"id", 1}}, "error", "还没有这张卡"},
        {"Resource.new", {{"id", 1}}, "change.vip", "1"},
        {"Resource.fetch", {}, "change.gold", "8900"},
        {"Vip.getinfo", {}, "data.cards.0", R"({"id":1,"expire":7,"gift":1,"daily":1})"},
        {"Vip.dailyGift", {{"id", 1}}, "change.gold", "8950"},
        {"Vip.dailyGift", {{"id", 1}}, "error", "今天已经领过了"},
        {"Resource.new", {{"id", 22}}, "error", ""},
        {"Resource.fetch", {}, "change.gold", "9280"},
        {"Resource.new", {{"id", 22}}, "error", ""},
        {"Resource.fetch", {}, "change.gold", "9580"},
        {"Mall.buy", {{"id", 101}, {"num", 6}}, "error", "num_limit"},
        {"Mall.buy", {{"id", 101}, {"num", 5}}, "data.buy_num", "5"},
        {"Mall.buy", {{"id", 101}, {"num", 1}}, "error", "num_limit"},
        {"Mall.buy", {{"id", 102}, {"num", -1}}, "error", "item_not_exist"},
        {"ActCatchup.do", {}, "change.fight_max", "11"},
    });
}

TEST_F(PracticeWelfare, WhatAWindowPromisesToGiveBackComesWithTheNextDay) {
    enter(9);
    EXPECT_EQ(ask("ActBeta.getinfo", {}, "data.beta_gold"), "1280"); // of which the first step gives back a half
    practice->pass(86400);
    ask("RoleEmail.getlist", {}, "");
    EXPECT_NE(compact(last).find(R"("2:gold:640")"), std::string::npos) << compact(last);
}

TEST_F(PracticeWelfare, WhatIsPromisedForEachDayComesEachDay) {
    enter(9);
    for (int day : {1, 2}) {
        SCOPED_TRACE(day);
        expect({
            {"UnionWar.reward", {{"id", 1}}, "error", ""}, // of a land that the order holds
            {"KingWar.dailyGift", {}, "error", ""},
            {"League.gift", {}, "error", ""},
            {"League.gloryDaily", {}, "error", ""},
            {"Tavern.gift", {{"type", "daily"}}, "error", ""},
            {"Vip.dailyGift", {{"id", 3}}, "error", ""},
            {"ActVip.reward", {}, "error", ""},
            {"ActMeal.reward", {{"id", 3}}, "error", ""},
        });
        practice->pass(86400);
    }
}

TEST_F(PracticeWelfare, WhoIsBehindFindsTheOfferToCatchUpAtEachSignIn) {
    enter(8);
    visitor->ask("Role.getInfo");
    EXPECT_EQ(at(visitor->hear("ActCatchup.info"), "data.level"), "65");
}

TEST_F(PracticeWelfare, TheCalendarGoesOnWithTheDays) {
    enter(1);
    expect({
        {"Vip.dailyGift", {{"id", 3}}, "data.id", "3"},
        {"Sign.start", {{"point", 19}}, "change.ticket", "570"},
        {"Sign.start", {{"point", 19}}, "error", "already_got"},
        {"Sign.start", {{"point", "0"}}, "change.signin", "1"},
        {"Mall.buy", {{"id", 101}, {"num", 5}}, "data.buy_num", "5"},
    });
    practice->pass(86400);
    EXPECT_EQ(at(visitor->hear("Daily.init"), "change.signin"), "0");
    EXPECT_EQ(ask("Mall.buy", {{"id", 101}, {"num", 1}}, "data.buy_num"), "1") << "the shelves are full again";
    EXPECT_EQ(ask("Vip.dailyGift", {{"id", 3}}, "data.id"), "3");
    expect({{"Sign.getinfo", {}, "data", R"({"round":3,"count":1,"add":0,"list":{}})"}});
}

TEST_F(PracticeWelfare, WhatWaitsLightsItsDoor) {
    enter(3);
    expect({
        {"Role.getInfo", {}, "change.act_manygold", "1"},
        {"Role.getInfo", {}, "change.fnotify", "1"}, // somebody would like to be a friend
    });
    practice->pass(86400);
    expect({
        {"Role.getInfo", {}, "change.act_manygold", "1"},
        {"Act7Day.getinfo", {}, "data.days", "5"},
    });
}

TEST_F(PracticeWelfare, WhoeverComesBackIsToldWhatWaitsUntilNothingIsLeft) {
    struct {
        std::string light, claim, key;
        int first = 1, last = 30;
    } cases[] = {
        {"act_active.0.num", "ActActive.reward", "id"},
        {"act_crazy7.0.num", "ActCrazy7.reward", "id", 101, 304},
        {"act_manygold", "ActManyGold.reward", "day"},
        {"act_meal", "ActMeal.reward", "id"},
        {"act_target.0.num", "ActTarget.reward", "id", 1, 41},
        {"act_timelimit", "ActTimeLimit.reward", "id"},
        {"act_version", "ActVersion.reward", "id"},
        {"act7", "Act7Day.reward", "day"},
        {"fnotify", "Friend.agree", "id"},
        {"vip_gift", "ActVip.reward", "id"},
    };
    enter(9);
    for (auto& c : cases) {
        SCOPED_TRACE(c.light);
        for (const char* waits : {"1", "0"}) {
            const std::string told = ask("ActSplendid.getinfo", {}, "change." + c.light);
            EXPECT_EQ(told == "0" ? "0" : "1", std::string(waits));
            for (int i = c.first; i <= c.last; ++i)
                for (int type : {1, 2})
                    visitor->ask(c.claim, {{c.key, i}, {"type", type}});
        }
    }
}

TEST_F(PracticeWelfare, AVoucherBringsOneLuckyCardADay) {
    enter(9);
    practice->pass(86400);
    visitor->ask("Role.version");
    expect({
        {"LuckCard.start", {}, "error", ""},
        {"LuckCard.start", {}, "error", "现在没有可以用的券"},
    });
}

TEST_F(PracticeWelfare, WhatComesLightsItsDoorAlsoIfSomethingWaitedThereBefore) {
    enter(9); // the client has put out the light since
    expect({
        {"Friend.blessnew", {{"uid", "103015"}}, "change.fbless", "1"},
        {"Friend.blessnew", {{"uid", "101902"}}, "change.fbless", "1"},
        {"Union.notify", {{"uid", "107027"}}, "change.union_apply", "1"},
        {"Union.notify", {{"uid", "107029"}}, "change.union_apply", "1"},
    });
}

TEST_F(PracticeWelfare, ANewcomerFindsNeitherDiamondsNorExperienceTooEarly) {
    enter(10, 14);
    expect({
        {"Sign.start", {{"point", "0"}}, "change.exp", ""},
        {"ActLevelGift.reward", {{"level", 5}}, "change.exp", ""},
        {"ActLevelGift.reward", {{"level", 10}}, "change.gold", ""},
        {"ActLevelGift.reward", {{"level", 15}}, "error", "等级不足"},
        {"ActCrazy7.getinfo", {}, "data.day", "1"},
        {"ActActive.getinfo", {}, "data.list.0.id", "1"},
        {"ActCountdown.reward", {}, "error", "她还在路上"},
    });
    practice->pass(1801);
    EXPECT_EQ(ask("ActCountdown.reward", {}, "change.act_countdown"), "2");
}

TEST_F(PracticeWelfare, TheFirstWeekCountsWhatOneHasAlready) {
    enter(10, 16);
    practice->pass(86400);
    expect({
        {"ActCrazy7.getinfo", {{"day", 2}}, "data.list.1", R"({"id":202,"num":3,"max":3,"state":1})"},
        {"ActCrazy7.reward", {{"id", 202}}, "error", ""},
    });
}

TEST_F(PracticeWelfare, TasksOfTheDayBeginAnewThoughMoreWasDone) {
    enter(9);
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(ask("Tavern.start", {{"type", 1}, {"batch", 0}}, "error"), "");
    practice->pass(86400);
    visitor->hear("Daily.init");
    EXPECT_EQ(ask("Friend.bless", {{"uid", "101820"}}, "error"), "") << "something else that counts";
    EXPECT_EQ(ask("ActActive.reward", {{"id", 2}}, "error"), "任务还没有完成");
}

TEST_F(PracticeWelfare, SearchesLeftTodayAreThoseOfOpenMazesAndComeBackAtTheirHours) {
    enter(10, 30);
    visitor->ask("Role.getInfo");
    expect(
        {{"Role.quick", {}, "data.maze", "5"}, {"Maze.search", {}, "error", ""}, {"Role.quick", {}, "data.maze", "4"}});
    practice->pass(7 * 3600); // from noon until after six, when they are free again
    expect({{"Role.quick", {}, "data.maze", "5"}});
}

TEST_F(PracticeWelfare, TasksOfTheDayFillTheBar) {
    enter(9);
    expect({
        {"Role.quick", {}, "data.friendwar", "3"},
        {"ActActive.box", {{"id", 3}}, "error", "活跃度还不够"},
        {"ActActive.reward", {{"id", 3}}, "error", "任务还没有完成"},
        {"ActActive.reward", {{"id", 4}}, "data", R"({"oldid":4,"point":55})"},
        {"Tavern.start", {{"type", 1}, {"batch", 0}}, "error", ""},
        {"ActActive.reward", {{"id", 2}}, "data", R"({"oldid":2,"point":65})"},
        {"ActActive.box", {{"id", 3}}, "data.id", "3"},
        {"ActActive.box", {{"id", 3}}, "error", "already_got"},
        {"ActCrazy7.reward", {{"id", 301}}, "error", ""},
        {"ActCrazy7.buy", {{"id", 104}}, "error", "num_limit"},
        {"ActManyGold.reward", {{"day", 4}, {"type", 2}}, "error", ""},
        {"ActManyGold.reward", {{"day", 5}, {"type", 1}}, "error", "already_got"},
    });
}
