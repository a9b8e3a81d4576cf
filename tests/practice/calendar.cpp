// Two months by the calendar: what is open when, and that nothing pays twice or sells after its end.
#include "Visitor.h"
#include "core/tools/GameDay.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Letters.h"
#include "practice/Practice.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <set>
#include <sstream>

namespace {

const Deeds rising = {{"Test.rise", [](Deed& d) { d.role.set("level", 15); }},
    {"Test.post", [](Deed& d) { practice::post(d, {"谢礼", "给你", d.request["gift"].text()}); }}};

struct PracticeCalendar : testing::Test {
    TemporaryFolder folder; // only kept roles live by the date
    std::unique_ptr<Practice> practice;
    std::unique_ptr<Visitor> visitor;
    JsonValue role;
    int server = 9;
    double day = 0;

    void enter(int to) {
        server = to;
        sleep(0);
        visitor->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        role = visitor->login("lin");
    }
    void sleep(double days = 1) { // the program is closed for so long
        close();
        day += days;
        PracticeOptions options{.data = folder.path,
            .designData = besideProgram("assets/cache"),
            .deeds = &rising,
            .chance = 1};
        options.clock += day * 86400;
        practice = std::make_unique<Practice>(options);
        visitor = std::make_unique<Visitor>(practice->port(server));
        role = visitor->login("lin");
        if (!Json(role)["data"].has("create")) visitor->ask("ActSplendid.getinfo"); // as the town does
    }
    void close() {
        if (practice) EXPECT_EQ(practice->log().errors(), std::vector<std::string>());
        practice.reset();
    }
    bool isOpen(const char* door) const { return Json(role)["data"][door].number() > 0; }
    JsonValue letter(const std::string& title) { // the newest one
        const JsonValue mail = visitor->ask("RoleEmail.getlist");
        for (Json one : Json(mail)["data"]["list"])
            if (one["title"].text() == title) return one.value();
        return {};
    }
    int letters(const std::string& title) {
        int all = 0;
        const JsonValue mail = visitor->ask("RoleEmail.getlist");
        for (Json letter : Json(mail)["data"]["list"])
            all += letter["title"].text() == title;
        return all;
    }
    ~PracticeCalendar() override { close(); }
};

TEST_F(PracticeCalendar, AGrownRoleBeginsWithTheSameFightsInAllTasks) {
    enter(9);
    const JsonValue quests = visitor->ask("Quest.getinfo"), goals = visitor->ask("ActTarget.getinfo"),
                    week = visitor->ask("ActCrazy7.getinfo", {{"day", 1}});
    EXPECT_EQ(Json(quests)["data"]["list"]["901"]["num"].number(), 3);
    EXPECT_EQ(Json(goals)["data"]["list"][4]["num"].number(), 3);
    EXPECT_EQ(Json(week)["data"]["list"][1]["num"].number(), 3);
}

// Each event with something that it gives, and how often it does so until it ends.
const struct {
    const char *door, *command;
    JsonObject request;
    int times;
} all[] = {
    {"act_festival", "ActFestival.giftres", {{"type", 0}}, 11},
    {"act_goldsign", "ActGoldSign.sign", {{"day", 1}}, 1},
    {"mgirl_type", "ActMagicalGirl.fire", {{"level", 1}}, 1},
    {"act_anniversary", "ActAnniversary.reward", {{"id", 11}}, 0}, // nothing was done for it
    {"paymore", "ActPayMore.reward", {{"id", 1}}, 1},
    {"payonce", "ActPayOnce.reward", {{"id", 2}}, 1},
    {"herobank", "ActHeroBank.reward", {{"day", 2}}, 1},
    {"act_redpacket", "ActRedpacket.reward", {{"index", 1}}, 1},
    {"act_herolimit", "ActHeroLimit.search", {{"type", 1}}, 14},
    {"act_special", "ActSpecial.buy", {}, 4},
    {"act_mall", "ActMall.exchange", {{"id", 6}}, 14},
    {"act_mallsp", "ActMallSpecial.exchange", {{"id", 5}}, 2},
    {"act_goldenhero", "ActGoldenHero.reward", {{"index", 2}}, 1},
    {"act_forever", "ActForever.reward", {}, 1},
    {"collect_card", "ActCollectCard.dailyGift", {{"id", 51001}}, 7},
    {"vote", "ActVote.vote", {}, 6},
};

TEST_F(PracticeCalendar, EachEventComesRoundAndPaysOnceUntilItEnds) {
    enter(9);
    std::map<std::string, int> given; // by event, since it began
    std::set<std::string> seen, paid;
    for (; day <= 60; sleep(3)) {
        SCOPED_TRACE("day " + std::to_string(day));
        visitor->ask("Resource.new", {{"id", 22}}); // pays 30 yuan
        for (auto& event : all) {
            SCOPED_TRACE(event.door);
            const std::string command = event.command;
            if (isOpen(event.door)) visitor->ask(command.substr(0, command.find('.')) + ".getinfo"); // its window opens
            std::string refusal;
            for (int twice = 0; twice < 2 && refusal.empty(); ++twice) {
                refusal = at(visitor->ask(command, event.request), "error");
                given[event.door] += refusal.empty();
                if (!twice) EXPECT_EQ(refusal == "time_over", !isOpen(event.door)) << refusal;
            }
            EXPECT_LE(given[event.door], event.times);
            if (given[event.door]) paid.insert(event.door);
            if (isOpen(event.door)) seen.insert(event.door);
            if (!isOpen(event.door)) given[event.door] = 0;
        }
        const auto open = std::ranges::count_if(all, [&](auto& event) { return isOpen(event.door); });
        EXPECT_GE(open, 2);
        EXPECT_LE(open, 4);
    }
    for (auto& event : all) {
        EXPECT_TRUE(seen.contains(event.door)) << event.door;
        EXPECT_EQ(paid.contains(event.door), event.times > 0) << event.door;
    }
}

TEST_F(PracticeCalendar, ALampThatWaitsForItsLightIsSeenAtEachLogin) {
    enter(9);
    EXPECT_TRUE(isOpen("act_forever"));
    sleep();
    EXPECT_TRUE(isOpen("act_forever"));
}

TEST_F(PracticeCalendar, TheNewcomerWeekBeginsWithTheRole) {
    enter(9);
    EXPECT_EQ(at(visitor->ask("ActCrazy7.getinfo"), "data.day"), "1");
}

TEST_F(PracticeCalendar, ANewcomerMeetsTheFirstEventOnTheSecondDay) {
    enter(10);
    auto open = [&] { return std::ranges::count_if(all, [&](auto& event) { return isOpen(event.door); }); };
    EXPECT_EQ(open(), 0);
    visitor->ask("Tavern.start", {{"type", 2}, {"batch", 0}});
    sleep();
    EXPECT_GE(open(), 1);
    EXPECT_EQ(at(visitor->ask("ActSplendid.getinfo"), "data.list.0.box.0.num"), "1") << "it ran on the first day, too";
    EXPECT_EQ(letters("城门口的告示"), 0) << "the street of events is closed at this level";
    visitor->ask("Test.rise");
    sleep();
    EXPECT_EQ(letters("城门口的告示"), 1);
}

TEST_F(PracticeCalendar, OnQuietEveningsTheLamplighterWrites) {
    enter(10);
    sleep(11);
    EXPECT_EQ(letters("点灯人的信"), 0);
    sleep();
    EXPECT_EQ(letters("点灯人的信"), 1);
    sleep(8);
    EXPECT_EQ(letters("点灯人的信"), 2) << "one a day, though three were due";
}

TEST_F(PracticeCalendar, WhoHearsOfAnEndHasHeardOfTheBeginning) {
    day = 6; // the last one of the photograph's, before its shop closes
    enter(10);
    visitor->ask("Test.rise");
    std::set<std::string> known;
    for (int evening = 2; evening < 25; ++evening) {
        sleep();
        std::istringstream lines(Json(letter("城门口的告示"))["content"].text());
        for (std::string line; std::getline(lines, line);) {
            const std::string event = line.substr(0, line.find("，"));
            if (line.ends_with("已经结束")) EXPECT_TRUE(known.contains(event)) << evening << ": " << event;
            known.insert(event);
        }
    }
    EXPECT_GT(known.size(), 3u);
}

TEST_F(PracticeCalendar, LettersAreFewAndAsOldAsTheDaysAway) {
    const struct {
        int server;
        double away;
        int most;
    } cases[] = {{10, 1, 5}, {10, 1, 2}, {9, 1, 5}, {9, 7, 8}, {9, 28, 10}};
    day = 1. / 3; // at eight in the evening
    for (auto& c : cases) {
        SCOPED_TRACE(std::to_string(c.server) + ", " + std::to_string(c.away));
        if (c.server != server || !visitor) enter(c.server);
        practice->pass(3000); // an evening
        visitor->ask("RoleEmail.getlist");
        sleep(c.away);
        const int fresh = Json(role)["data"]["email"].number();
        EXPECT_GE(fresh, 1);
        EXPECT_LE(fresh, c.most);
        const JsonValue mail = visitor->ask("RoleEmail.getlist");
        const Json list = Json(mail)["data"]["list"];
        std::set<int64_t> hours;
        for (int i = 0; i < fresh; ++i)
            hours.insert(list[i]["time"].big() / 3600);
        EXPECT_GE(int(hours.size()), fresh / 2) << "not all at once";
        EXPECT_EQ(at(visitor->login("lin"), "data.email"), "0") << "they were seen";
    }
}

TEST_F(PracticeCalendar, FriendsWriteOfWhatHasHappened) {
    enter(10);
    practice->pass(300);
    EXPECT_EQ(letters("月亮请假了的来信"), 1);
    EXPECT_EQ(letters("磨坊主的字条"), 0) << "the slime is still in the mill";
    while (day < 12) // until all others have written theirs
        sleep();
    EXPECT_EQ(at(visitor->ask("RoleExplore.event", {{"index", 1}}), "error"), "");
    sleep();
    sleep();
    EXPECT_EQ(letters("磨坊主的字条"), 1);
}

TEST_F(PracticeCalendar, TheLetterOfAWeekComesOnce) {
    enter(10);
    while (day < 12) // until all friends have written theirs
        sleep();
    sleep(4); // on a Saturday that of last Wednesday
    sleep(4);
    EXPECT_EQ(letters("灯油铺的月结"), 1);
    EXPECT_EQ(letters("小满的来信"), 1);
}

TEST_F(PracticeCalendar, ARoleThatRestsIsMissedOnce) {
    enter(10);
    visitor->ask("Test.rise");
    enter(9);
    for (int days : {14, 7, 7})
        sleep(days);
    server = 10;
    sleep();
    EXPECT_EQ(letters("艾琳的信"), 1);
    EXPECT_TRUE(Json(letter("艾琳的信"))["content"].text().starts_with("你走了29天"));
    EXPECT_EQ(at(role, "data.balance.away"), std::to_string(29 * 86400));
}

TEST_F(PracticeCalendar, AwayIsWhoeverIsNotConnected) {
    enter(10);
    visitor->ask("Test.rise");
    practice->pass(7200); // only looks at the town
    sleep(.125);          // from two hours before
    EXPECT_EQ(at(role, "data.balance.away"), "3600");
    visitor->ask("RoleExplore.update", {{"login", 1}});
    visitor.reset();
    Visitor(practice->port(9)).login("lin");
    practice->pass(3600);
    visitor = std::make_unique<Visitor>(practice->port(10));
    EXPECT_EQ(at(visitor->login("lin"), "data.balance.away"), "3600") << "another server was played";
}

TEST_F(PracticeCalendar, WhoeverDigsBesideThePlayerIsThere) {
    enter(9);
    visitor->ask("UnionWar.getinfo");
    practice->pass(61);
    const JsonValue land = visitor->ask("UnionWar.enterland", {{"id", 9}}), all = visitor->ask("Union.getMemberList");
    int seen = 0;
    for (Json mine : Json(land)["data"]["gems"])
        for (Json member : Json(all)["data"]["list"]) {
            if (member["uid"].text() != mine["owner"].text()) continue;
            ++seen;
            EXPECT_EQ(member["online"].number(), 1) << member["role_name"].text();
        }
    EXPECT_GT(seen, 1);
}

TEST_F(PracticeCalendar, WhomTheChronicleTellsOfWasThere) {
    enter(9);
    practice->pass(7200);
    const JsonValue log = visitor->ask("League.getLogs"), all = visitor->ask("League.getMembers");
    int seen = 0;
    for (Json line : Json(log)["data"]["list"])
        for (Json member : Json(all)["data"]["list"]) {
            const std::string time = line["time"].text(), msg = line["msg"].text(), who = member["role_name"].text();
            if (!time.starts_with("今天") || !msg.starts_with("[b]" + who) || msg.ends_with("执政官")) continue;
            ++seen;
            if (!member["online"].number()) EXPECT_GE("今天 " + GameDay::clock(member["time"].big()), time) << msg;
        }
    EXPECT_GT(seen, 3);
}

TEST_F(PracticeCalendar, OthersRiseAsThePlayerDoes) {
    enter(10);
    auto card = [&] { return visitor->ask("Role.info", {{"uid", "106103"}}); };
    EXPECT_EQ(at(card(), "data.level"), "8") << "the first hour has its own numbers";
    sleep(30);
    const JsonValue later = card();
    const Json now = Json(later)["data"];
    EXPECT_GT(now["level"].number(), 30);
    EXPECT_LT(now["level"].number(), 60);
    EXPECT_EQ(now["cpi"].big(),
        now["collect_cpi"].big() + now["equip_cpi"].big() + now["team_cpi"].big() + now["goddess_cpi"].big());
    sleep(365);
    EXPECT_LE(std::stoi(at(card(), "data.level")), 100);
}

TEST_F(PracticeCalendar, TheFirstHourHasNoEventsAlsoAtMidnight) {
    day = 4.48; // Monday, half an hour before the next day
    enter(10);
    practice->pass(2400);
    EXPECT_EQ(at(visitor->ask("ActSplendid.getinfo"), "data.list"), "[]");
    EXPECT_EQ(at(visitor->ask("ActRank.getinfo"), "data.ranks.call.enable"), "0");
    auto doors = [&] {
        role = visitor->login("lin");
        return std::ranges::count_if(all, [&](auto& event) { return isOpen(event.door); });
    };
    EXPECT_EQ(doors(), 0);
    auto neighbour = [&] { return at(visitor->ask("Role.info", {{"uid", "106103"}}), "data.level"); };
    EXPECT_EQ(neighbour(), "8") << "they have played no longer than the player";
    practice->pass(7200);
    EXPECT_NE(neighbour(), "8");
    EXPECT_NE(at(visitor->ask("ActSplendid.getinfo"), "data.list"), "[]");
    EXPECT_GT(doors(), 0) << "though the program was not closed";
}

TEST_F(PracticeCalendar, ADoorOpensAtMidnightWhileOnePlays) {
    enter(9);   // on the Thursday before a short offer, at noon
    sleep(.49); // the last quarter of an hour
    EXPECT_FALSE(isOpen("act_redpacket"));
    practice->pass(1000);
    EXPECT_EQ(at(visitor->hear("Daily.init"), "change.act_redpacket"), "2");
}

TEST_F(PracticeCalendar, WhatIsPaidForComesAlsoWhenItsOfferIsOver) {
    enter(9);
    EXPECT_FALSE(isOpen("act_redpacket"));
    visitor->ask("Resource.new", {{"id", 32}}); // a pack of red packets
    practice->pass(1);
    EXPECT_NE(at(visitor->hear("ActRedpacket.notify"), "change.gold"), "");
}

struct Asked {
    const char* command;
    JsonObject request = {};
};

TEST_F(PracticeCalendar, WhatWasDoneAndPaidForHolds) {
    const struct {
        int server;
        std::vector<Asked> done;
        double later; // days
        Asked then;
        const char *path, *value;
    } cases[] = {
        {2, {{"League.join", {{"id", 2}}}, {"League.change", {{"id", 3}}}}, 0, {"League.getinfo"}, "data.id", "3"},
        {9, {{"LuckCard.notify"}}, 1, {"LuckCard.getinfo"}, "data.req", "3:luck_voucher:1"},
        {9, {{"Maze.search"}}, 1, {"Role.quick"}, "data.maze", "9"}, // free again
        {9,
            {{"Union.buyring"}, {"Union.match"}, {"Union.marrynotify"}, {"Union.marrynotify"}, {"Union.quit"},
                {"Union.create", {{"name", "风铃"}, {"short_name", "风"}}}},
            0, {"Union.cancel"}, "error", ""},
        {3, {{"Union.quit"}}, 0, {"Union.beinvite"}, "error", "没有别的骑士团了"},
        {3, {}, .9, {"Union.apply", {{"id", "9001"}}}, "data.id", ""},
        {3, {}, .2, {"Union.apply", {{"id", "9001"}}}, "data.id", "9001"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.then.command);
        enter(c.server);
        for (auto& one : c.done)
            EXPECT_EQ(at(visitor->ask(one.command, one.request), "error"), "") << one.command;
        sleep(c.later);
        EXPECT_EQ(at(visitor->ask(c.then.command, c.then.request), c.path), c.value);
    }
}

TEST_F(PracticeCalendar, WhatWasPaidForButNotFetchedComesByLetterOnce) {
    enter(9);
    for (int days : {0, 11, 21}) { // until the next offers begin
        sleep(days);
        visitor->ask("Resource.new", {{"id", 22}}); // pays 30 yuan
    }
    for (int after : {11, 11}) {
        sleep(after);
        for (auto* title : {"一池清凉的礼物", "顺水而下的礼物", "一笔一泉的礼物", "黄金签到的礼物", "月卡的礼包"}) {
            EXPECT_EQ(letters(title), 1) << title;
            EXPECT_NE(Json(letter(title))["attachment"].text(), "") << title;
        }
        EXPECT_EQ(letters("召唤的礼物"), 3) << "one for each day with a payment";
    }
}

TEST_F(PracticeCalendar, WhatWasWonButNotFetchedComesByLetterOnce) {
    const struct {
        std::vector<Asked> done;
        std::vector<const char*> letters; // after midnight
    } days[] = {
        {{{"LuckCard.notify"}}, {}},
        {{{"LuckCard.notify"}}, {"幸运签的礼物"}}, // for the card of the day before
        {{{"ActGoldSign.prosign", {{"day", 8}}}, {"ActGoldSign.prosign", {{"day", 9}}},
             {"ActGoldSign.prosign", {{"day", 10}}}},
            {"黄金签到的礼物"}},
        {{{"Union.quit"}}, {"领地的奖励", "王者之战排行的奖励"}},
    };
    day = 39; // the third one is the last of the golden sign
    enter(9);
    for (auto& today : days) {
        SCOPED_TRACE(day);
        for (auto& one : today.done)
            EXPECT_EQ(at(visitor->ask(one.command, one.request), "error"), "") << one.command;
        sleep();
        for (auto* title : today.letters)
            EXPECT_NE(Json(letter(title))["attachment"].text(), "") << title;
    }
    sleep();
    for (auto& past : days)
        for (auto* title : past.letters)
            EXPECT_EQ(letters(title), 1) << title;
}

TEST_F(PracticeCalendar, WhatWasReachedInTheFirstWeekComesByLetterOnce) {
    enter(10);
    visitor->ask("Test.rise"); // a task of the first day asks for a level
    sleep(2);                  // one of the third asks for a payment
    visitor->ask("Resource.new", {{"id", 22}});
    sleep(5);
    EXPECT_EQ(letters("七日黎明的礼物"), 0) << "it can still be fetched";
    for (int day = 0; day < 2; ++day) {
        sleep();
        EXPECT_EQ(letters("七日黎明的礼物"), 1);
        EXPECT_EQ(Json(letter("七日黎明的礼物"))["attachment"].text(), "3:call_ticket:3;3:food_3:5");
    }
}

TEST_F(PracticeCalendar, NoLetterHasMoreGiftsThanItShows) {
    enter(9);
    const JsonValue mail = visitor->ask("RoleEmail.getlist"); // those that the role begins with
    for (Json one : Json(mail)["data"]["list"])
        EXPECT_LE(std::ranges::count(one["attachment"].text(), ';'), 4) << one["title"].text();
    const std::string five = "2:coin:1;2:gold:2;3:bread:3;3:food_1:4;3:food_2:5";
    visitor->ask("Test.post", {{"gift", five}});
    EXPECT_EQ(letters("谢礼"), 1);
    visitor->ask("Test.post", {{"gift", five + ";3:food_3:6"}});
    EXPECT_EQ(letters("谢礼"), 3);
    EXPECT_EQ(Json(letter("谢礼"))["attachment"].text(), five) << "the rest lies below";
}

TEST_F(PracticeCalendar, GoalsThatWereReachedInTimeComeByLetterOnce) {
    enter(9);
    sleep(6);
    EXPECT_EQ(letters("冒险目标的礼物"), 0) << "they can still be claimed";
    for (int day = 0; day < 2; ++day) {
        sleep(2);
        EXPECT_EQ(letters("冒险目标的礼物"), 1);
    }
}

TEST_F(PracticeCalendar, WhatWasPaidForWaitsThroughALongAbsence) {
    enter(9);
    visitor->ask("Resource.new", {{"id", 22}}); // pays 30 yuan
    sleep(8 * 7);                               // the same offer runs again
    EXPECT_EQ(letters("一池清凉的礼物"), 1);
}

TEST_F(PracticeCalendar, TheGiftOfAGoldenHeroComesByLetterWhenTheEventIsOver) {
    day = 31; // its last one
    enter(9);
    EXPECT_EQ(at(visitor->ask("ActGoldenHero.getinfo"), "data.list.1.state"), "1");
    sleep();
    EXPECT_NE(Json(letter("金像醒来的礼物"))["attachment"].text(), "");
}

TEST_F(PracticeCalendar, PiecesOfTheMirrorOfMissedDaysCanBeBought) {
    day = 38; // the last one before it comes
    enter(9);
    sleep();
    sleep(3); // it is the fourth day
    EXPECT_EQ(at(visitor->ask("ActCollectCard.gift", {{"id", 51004}, {"day", 3}}), "error"), "");
}

TEST_F(PracticeCalendar, RewardsOfPlacesComeByLetterIfNobodyFetchesThem) {
    enter(9); // some wait there
    for (int evening = 0; evening < 2; ++evening) {
        for (auto* info : {"Ladder.getinfo", "KingWar.getinfo"})
            visitor->ask(info);
        sleep();
        for (auto* info : {"Ladder.getinfo", "KingWar.getinfo", "Ladder.reward", "KingWar.fetchEmperorRes"})
            visitor->ask(info);
        for (int area : {1, 2, 3})
            visitor->ask("KingWar.fetchAreaRes", {{"areaid", area}});
        for (auto* title : {"天梯的奖励", "王者之战排行的奖励"})
            EXPECT_EQ(letters(title), 1) << title;
    }
}

TEST_F(PracticeCalendar, ANewcomerHasNoRewardOfAWarBeforeTheirTime) {
    enter(10);
    for (int day = 0; day < 9; ++day) { // it opens after a week
        sleep();
        visitor->ask("KingWar.getinfo");
    }
    EXPECT_EQ(at(visitor->ask("KingWar.getinfo"), "error"), "");
    EXPECT_EQ(letters("王者之战排行的奖励"), 0);
}

TEST_F(PracticeCalendar, TheFactionsFightWheneverOneLooks) {
    enter(9);
    auto fights = [this] {
        int all = 0;
        const JsonValue war = visitor->ask("League.getWarInfo");
        for (Json city : Json(war)["data"]["map"])
            all += city["status"].number();
        return all;
    };
    EXPECT_GT(fights(), 0);
    sleep(1. / 180); // eight minutes: that round would still run
    practice->pass(3000);
    const int now = fights();
    practice->pass(301); // the rest between two rounds
    EXPECT_GT(now + fights(), 0) << "though nobody was there at its end";
}

TEST_F(PracticeCalendar, ABoxThatNobodyOpensInTimeComesByLetter) {
    enter(9);
    auto runs = [this] { return at(visitor->ask("ActSplendid.getinfo"), "data.list.0.id") == "feast"; };
    while (!runs())
        sleep();
    visitor->ask("Tavern.start", {{"type", 1}, {"batch", 1}}); // ten heroes fill the first
    while (runs())
        sleep();
    EXPECT_EQ(letters("云上有约的礼物"), 1);
}

TEST_F(PracticeCalendar, AFestivalKeepsItsCount) {
    enter(9);
    while (!isOpen("act_festival"))
        sleep();
    visitor->ask("ActFestival.pray", {{"type", 2}});
    sleep(15);
    EXPECT_EQ(at(visitor->ask("ActFestival.calendar"), "data.total"), "10");
    while (isOpen("act_festival"))
        sleep();
    for (int days : {0, -2, 3}) { // the clock was wrong
        sleep(days);
        EXPECT_EQ(letters("灯海祈愿节的礼物"), 1) << "a lantern and a boat, which nobody has opened";
    }
    sleep(40);
    EXPECT_EQ(at(visitor->ask("ActFestival.calendar"), "data.total"), "0") << "the next one";
}

TEST_F(PracticeCalendar, WhoComesToTheFestivalEachEveningLightsAllLanterns) {
    day = 52; // two days before it begins
    enter(10);
    int boats = 0;
    for (sleep(2); isOpen("act_festival"); sleep()) {
        SCOPED_TRACE("day " + std::to_string(day));
        auto can = [&](const char* command, const JsonObject& request) {
            return at(visitor->ask(command, request), "error").empty();
        };
        EXPECT_TRUE(can("ActFestival.giftres", {{"type", 0}}));
        EXPECT_TRUE(can("ActFestival.pray", {{"type", 1}}));
        EXPECT_TRUE(can("ActFestival.dailyRes", {{"date", at(visitor->ask("ActFestival.calendar"), "data.today")}}));
        boats += can("ActFestival.counterRes", {{"num", 10 * (boats + 1)}});
        while (can("ActFestival.pray", {{"type", 1}})) {} // nothing is saved
    }
    EXPECT_EQ(boats, 3) << "the others are for those who do more";
}

TEST_F(PracticeCalendar, TheCaveOfDiamondsBeginsAnewAfterSevenVisits) {
    enter(10);
    for (int visit = 1; visit <= 7; ++visit) {
        EXPECT_EQ(at(visitor->ask("ActManyGold.reward", {{"day", visit}, {"type", 1}}), "error"), "") << visit;
        sleep(visit == 3 ? 4 : 1); // only days with a visit count
    }
    EXPECT_EQ(at(visitor->ask("ActManyGold.getinfo"), "data"), R"({"vip":0,"days":1,"list":{}})");
}

TEST_F(PracticeCalendar, ContestsPayOnceWhoeverIsThere) {
    enter(9);
    visitor->ask("WorldWar.tips");
    EXPECT_EQ(at(visitor->ask("KingWar.apply", {{"areaid", 1}, {"star", 8}}), "error"), "");
    EXPECT_EQ(at(visitor->ask("Tavern.start", {{"type", 1}, {"batch", 1}}), "error"), "");
    for (int pieces = 0; pieces < 2; ++pieces)
        EXPECT_EQ(at(visitor->ask("RoleMerge.compose", {{"type", 1}, {"level", 1}}), "error"), "");
    EXPECT_EQ(at(visitor->ask("ActRank.getinfo"), "data.ranks.call.rank"), "48") << "after ten summonings";
    EXPECT_EQ(at(visitor->ask("ActRank.getinfo"), "data.ranks.forge.rank"), "50") << "and two pieces";
    const int round = std::stoi(at(visitor->ask("KingWar.getinfo"), "data.round"));
    sleep();
    EXPECT_EQ(letters("王者之战的奖励"), 1);
    sleep(27);
    EXPECT_EQ(letters("王者之战的奖励"), 1);
    EXPECT_EQ(letters("艾琳的信"), 1) << "who was away for long is missed";
    EXPECT_EQ(at(visitor->ask("KingWar.getinfo"), "data.round"), std::to_string(round + 28)) << "one each evening";
    EXPECT_EQ(letters("天上见的奖励"), 1);
    EXPECT_EQ(letters("赛季的奖励"), 1);
    EXPECT_EQ(letters("攻城排行的奖励"), 1) << "of the week that the player has seen";
}

TEST_F(PracticeCalendar, WhoIsInNoAllianceHearsOnlyHowTheSeasonEnded) {
    enter(10);
    EXPECT_EQ(at(visitor->ask("WorldWar.enter", {{"cityid", 4}}), "error"), "");
    visitor->ask("WorldWar.tips");
    sleep(28);
    EXPECT_EQ(letters("赛季的结果"), 1);
    EXPECT_EQ(letters("攻城排行的结果"), 0);
}

TEST_F(PracticeCalendar, ANewSeasonBeginsWithItsFirstDay) {
    enter(9);
    visitor->ask("WorldWar.getinfo");
    sleep(27);
    EXPECT_EQ(at(visitor->ask("WorldWar.getinfo"), "data.login.days"), "1");
    EXPECT_EQ(letters("登录奖励"), 2) << "for those of the last season that were not taken, too many for one letter";
}

TEST_F(PracticeCalendar, AClockThatWasFarAheadIsForgotten) {
    enter(9);
    visitor->ask("WorldWar.tips");
    sleep(180);
    EXPECT_EQ(at(visitor->ask("Sign.start", {{"point", "0"}}), "error"), "");
    sleep(-179);
    EXPECT_EQ(at(visitor->ask("Sign.start", {{"point", "0"}}), "error"), "already_got") << "it is still that day";
    EXPECT_EQ(at(role, "data.server_day"), "22") << "the role is no older";
    visitor->ask("WorldWar.tips");
    EXPECT_EQ(letters("攻城排行的奖励"), 1) << "of the one that had ended";
    sleep();
    EXPECT_EQ(at(visitor->ask("Sign.start", {{"point", "0"}}), "error"), "") << "and this is the next one";
}

TEST_F(PracticeCalendar, AContestGoesOnWhenTheClockWasWrong) {
    enter(9);
    EXPECT_EQ(at(visitor->ask("Tavern.start", {{"type", 1}, {"batch", 1}}), "error"), "");
    sleep(3);
    sleep(-2);
    EXPECT_EQ(letters("天上见的奖励"), 0);
    sleep(11);
    EXPECT_EQ(letters("天上见的奖励"), 1);
}

TEST_F(PracticeCalendar, AClockThatHasForgottenTheDateAgesNobody) {
    enter(10);
    sleep(-4000); // an empty battery
    EXPECT_EQ(at(role, "data.server_day"), "1");
    sleep(4001);
    EXPECT_EQ(at(role, "data.server_day"), "2");
}

TEST(PracticeWithoutCalendar, LetsPlayersIn) { // somebody has made a slip in the table
    TemporaryFolder folder;
    std::filesystem::copy("src/practice/replies", folder.path + "/replies", std::filesystem::copy_options::recursive);
    folder.write("calendar.json", R"([{"name": "act_forever" "days")");
    Practice practice({.folder = folder.path, .designData = besideProgram("assets/cache")});
    Visitor visitor(practice.port(1));
    visitor.login("lin");
    visitor.ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
    EXPECT_EQ(at(visitor.login("lin"), "data.role_name"), "晨");
}

} // namespace
