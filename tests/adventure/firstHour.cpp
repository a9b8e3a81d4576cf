// The first hour of a new player on the newest server: the twelve events of the road, with the order and levels on
// which all features are based.
#include "Adventurer.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/Rival.h"
#include "data/records/Menus.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "hub/guide/GuideTables.h"
#include "practice/Practice.h"
#include "practice/World.h"
#include <gtest/gtest.h>
#include <set>

namespace {

struct Site {
    int number, opens, seconds; // opens: level; seconds: for each event
};
constexpr Site sites[] = {{1, 1, 10}, {2, 4, 60}, {3, 8, 300}, {4, 12, 600}, {5, 16, 0}};

const main_event* eventOf(CacheData& design, int site, int number) {
    auto* row = design.mainList[site];
    const std::string& text = number == 1 ? row->event_1 : number == 2 ? row->event_2 : row->event_3;
    return design.MainEventList[std::atoi(text.c_str())];
}

// The guard of the second site beats nearly everybody once, and waits with the same power. Who has time for the stories
// of the new heroes gets food for them.
void loseNarrowly(Adventurer& player, int event, const main_event& guard) {
    player.pass(60);
    const JsonValue lost = player.ask("RoleExplore.event", {{"index", event}});
    const int64_t power = Json(lost)["data"]["waits"].big();
    EXPECT_GT(power, player.power());
    EXPECT_LE(power, guard.cpi);
    EXPECT_EQ(at(player.ask("Guide.getinfo"), "data.cpi"), at(lost, "data.waits")) << "told by the get-stronger guide";
    const JsonValue news = player.ask("RoleScout.getHeroNews");
    for (Json hero : Json(news)["data"]["list"])
        player.ask("RoleScout.getHeroReward", {{"id", hero.number()}});
    player.useAll();
    EXPECT_GT(player.power(), power);
}

TEST(FirstHour, LeadsThroughTwelveEvents) {
    PracticeOptions options{.designData = besideProgram("assets/cache"), .chance = 3};
    Log log;
    practice::World world(options, log);
    CacheData& design = world.design();
    Practice practice(options);
    Adventurer player(practice);
    EXPECT_EQ(player.level(), 1);
    EXPECT_EQ(player.places(), 2);
    EXPECT_EQ(Json(player.role)["coin"].big() + Json(player.role)["gold"].big(), 0);
    player.useAll();
    int guards = 0;
    for (auto& site : sites) {
        SCOPED_TRACE("site " + std::to_string(site.number));
        if (site.number > 1) {
            player.gather(site.opens);
            player.useAll();
            EXPECT_EQ(at(player.ask("RoleExplore.start", {{"id", site.number}}), "data.first"), "1");
            EXPECT_EQ(player.places(), std::min(site.number + 1, 5));
        }
        if (site.number == 4) player.ask("RoleMerge.decompose", {{"type", 0}, {"value", "1"}, {"op", 1}}); // gives ore
        for (int i = 1; i <= 3 && site.seconds; ++i) {
            const int before = player.level();
            if (auto* event = eventOf(design, site.number, i); event->cpi_max) {
                ++guards;
                for (double luck : {1., 1.25}) { // some draw better heroes
                    const auto power = int64_t(luck * double(player.power()));
                    const int64_t rival = powerAgainst(power, *event);
                    EXPECT_EQ(design.getDescByCpi(power, rival), "势均力敌") << power << " against " << rival;
                    if (site.number > 2) EXPECT_LT(rival, power) << "who has eaten all that the road gave, wins";
                }
                if (site.number == 2) loseNarrowly(player, i, *event);
            }
            EXPECT_TRUE(player.meet(i, site.seconds)) << "event " << i << ", level " << player.level();
            EXPECT_LE(player.level(), before + 2) << "no door is skipped";
            if (site.number == 1) EXPECT_EQ(player.level(), i + 1);
            if (player.level() == 3) player.ask("Tavern.start", {{"type", 2}, {"batch", 0}});
            if (player.level() == 6) { // the first letter contains tickets
                player.ask("RoleEmail.batch");
                player.ask("Tavern.start", {{"type", 1}, {"batch", 1}});
            }
            player.useAll();
        }
        if (site.number < 5) EXPECT_LE(player.level(), sites[site.number].opens) << "the next one opens in time";
        if (site.number > 1) continue;
        player.enter(practice);
        EXPECT_EQ(Json(player.role)["cpi"].big(), player.power()) << "the powers of the heroes add up";
    }
    EXPECT_EQ(guards, 3) << "the first site has none";
    player.ask("RoleExplore.start", {{"id", 1}});
    EXPECT_EQ(at(player.ask("RoleExplore.start", {{"id", 5}}), "data.first"), "0") << "they have been there";
    EXPECT_EQ(at(player.ask("RoleEmail.getlist"), "data.list.0.title"), "艾琳说明天见");
    EXPECT_EQ(practice.log().errors(), std::vector<std::string>());
}

TEST(FirstHour, RedPacketsAreSmall) {
    Practice practice({.designData = besideProgram("assets/cache"), .chance = 3});
    Adventurer player(practice);
    auto grab = [&] {
        const int64_t before = Json(player.role)["gold"].big();
        player.ask("Chat.recvredpacket", {{"id", at(player.ask("Chat.getredpacket"), "data.id")}});
        return Json(player.role)["gold"].big() - before;
    };
    auto hours = [&](int num) {
        constexpr int hour = 3600, between = 360; // between: somebody has handed out the next one
        int64_t all = 0;
        for (int time = 0; time < num * hour; time += between) {
            player.pass(between);
            all += grab();
        }
        return all;
    };
    const int64_t first = hours(1);
    EXPECT_GT(first, 0);
    EXPECT_LT(first, 100) << "ten golden summonings at once are earned on the road";
    player.pass(24 * 3600);
    grab(); // from yesterday
    EXPECT_GT(hours(5), 5 * first);
}

// "./run --level N" starts where the next event can be opened and gives the next level.
TEST(FirstHour, BeginsAtAnyLevel) {
    for (int level = 2; level <= 15; ++level) {
        SCOPED_TRACE(level);
        Practice practice({.designData = besideProgram("assets/cache"), .level = level, .chance = 3});
        Adventurer player(practice);
        EXPECT_EQ(player.level(), level);
        player.useAll(false);
        const int opens = level < 4 ? 1 : level < 8 ? 4 : level < 12 ? 8 : 12;
        player.meet(std::min(level - opens + 1, 3), 0);
        EXPECT_EQ(player.level(), level + 1);
    }
    for (int level : {21, 30, 45, 56, 70}) {
        SCOPED_TRACE(level);
        Practice practice({.designData = besideProgram("assets/cache"), .level = level, .chance = 3});
        Adventurer player(practice);
        EXPECT_EQ(player.level(), level) << "what was won before counts no more";
        for (auto& [pid, hero] : player.heroes().members())
            EXPECT_LE(Json(hero)["level"].big(), Json(hero)["level_max"].big()) << pid;
    }
}

TEST(FirstHour, TheRoadGoesOnWithQuests) {
    Practice practice({.designData = besideProgram("assets/cache"), .level = 18, .chance = 3});
    Adventurer player(practice);
    EXPECT_EQ(at(player.ask("Quest.getinfo"), "data.list.601.num"), "14");
    EXPECT_TRUE(player.meet(3, 0));
    EXPECT_EQ(at(player.ask("Quest.getinfo"), "data.list.601.state"), "1");
    EXPECT_EQ(at(player.ask("Quest.done", {{"id", 601}}), "data.nextid"), "602");
}

TEST(FirstHour, TheBoarIsALittleStrongerThanNearlyEverybody) {
    PracticeOptions options{.designData = besideProgram("assets/cache")};
    Log log;
    practice::World world(options, log);
    const main_event* boar = eventOf(world.design(), 2, 3);
    ASSERT_TRUE(boar);
    struct Case {
        int own, boar;
    };
    for (auto& c : {Case{2600, 5000}, {7500, 8100}, {13000, 14040}, {14000, 14500}, {17500, 16500}, {40000, 20000}})
        EXPECT_EQ(powerAgainst(c.own, *boar), c.boar) << c.own;
}

// Who was beaten may go back at once when the guard is tired enough, and everybody says so.
TEST(FirstHour, WhoNeverEatsIsHeldUpForAMoment) {
    Practice practice({.designData = besideProgram("assets/cache"), .chance = 3});
    Adventurer player(practice);
    for (int i = 1; i <= 3; ++i)
        EXPECT_TRUE(player.meet(i, 10));
    player.ask("Tavern.start", {{"type", 2}, {"batch", 0}});
    player.useAll(false);
    player.ask("RoleExplore.start", {{"id", 2}});
    for (int i = 1; i <= 2; ++i)
        EXPECT_TRUE(player.meet(i, 60));
    EXPECT_FALSE(player.meet(3, 60));
    EXPECT_FALSE(player.meet(3, 0));
    const JsonValue advice = player.ask("Guide.getinfo");
    EXPECT_LE(Json(advice)["data"]["cpi"].big(), player.power());
    EXPECT_TRUE(player.meet(3, 0));
}

TEST(FirstHour, WhoNeverEatsIsBeatenOnTheSecondSite) {
    Practice practice({.designData = besideProgram("assets/cache"), .chance = 3});
    Adventurer player(practice);
    for (int site = 1; site <= 2; ++site) {
        if (site == 2) player.ask("RoleExplore.start", {{"id", 2}});
        for (int i = 1; i <= 4 - site; ++i)
            EXPECT_TRUE(player.meet(i, 60)) << site << ", " << i;
        player.ask("Tavern.start", {{"type", 2}, {"batch", 0}});
        player.useAll(false);
    }
    const JsonValue before = player.ask("Quest.getinfo");
    EXPECT_FALSE(player.meet(3, 60));
    EXPECT_EQ(at(player.ask("Quest.getinfo"), "data.list.901.num"), at(before, "data.list.901.num")) << "a defeat";
    player.gather(8); // which opens one more place
    player.ask("RoleEmail.batch");
    player.ask("Tavern.start", {{"type", 1}, {"batch", 1}});
    player.useAll();
    EXPECT_TRUE(player.meet(3, 0));
}

TEST(FirstHour, TheOthersHaveBegunTodayAsWell) {
    Practice practice({.designData = besideProgram("assets/cache"), .chance = 3});
    Adventurer player(practice);
    player.ask("League.join", {{"id", 3}});
    const JsonValue members = player.ask("League.getMembers");
    for (Json member : Json(members)["data"]["list"])
        EXPECT_LE(member["level"].number(), 16) << member["role_name"].text();
    const JsonValue king = player.ask("Role.info", {{"uid", "105922"}}),
                    other = player.ask("Role.info", {{"uid", "106107"}});
    EXPECT_LT(Json(king)["data"]["cpi"].big(), 70000);
    EXPECT_LT(Json(king)["data"]["exp"].big(), 20260) << "that is level 17";
    EXPECT_EQ(Json(king)["data"]["combat_logs"].size(), 1u) << "the ladder's, as the arena is open to nobody yet";
    for (auto* card : {&king, &other}) // about as strong as the player's own of this level, with what they wear
        for (Json hero : Json(*card)["data"]["heros"])
            EXPECT_NEAR(hero["cpi"].real() / hero["level_cpi"].real(), 1.1, .2);
}

TEST(FirstHour, EachDoorHasItsChain) {
    PracticeOptions options{.designData = besideProgram("assets/cache")};
    Log log;
    practice::World world(options, log);
    const std::map<int, int> chains{{2, 60001}, {3, 80001}, {4, 22001}, {10, 17001}, {12, 12001}, {13, 24001},
        {15, 15001}};
    std::map<int, int> found;
    for (int level = 1; level <= 16; ++level)
        if (auto* row = world.design().of<GuideTables>().GuideTriggerList["level:" + std::to_string(level)])
            found[level] = row->guide_id;
    EXPECT_EQ(found, chains);
    for (auto& [level, step] : chains)
        EXPECT_TRUE(world.design().GuideList[step]) << step;
}

TEST(FirstHour, EveryStepOfTheTutorialIsLedTo) {
    PracticeOptions options{.designData = besideProgram("assets/cache")};
    Log log;
    practice::World world(options, log);
    constexpr int afterTheStory = 10001, afterTheForge = 24002; // the second one is for who comes back
    constexpr int boardFirst = 17003, boardLast = 17014;        // the board needs no triggers
    std::set<int> led{afterTheStory, afterTheForge};
    for (auto& row : world.design().of<GuideTables>().GuideTriggerList)
        led.insert(row.guide_id);
    for (auto& row : world.design().GuideList)
        led.insert(row.next_id);
    for (auto& row : world.design().GuideList)
        EXPECT_TRUE(led.contains(row.id) || (row.id >= boardFirst && row.id <= boardLast)) << row.id;
    for (int step : led)
        EXPECT_TRUE(step == 0 || world.design().GuideList[step]) << step;
}

TEST(FirstHour, NobodyOnTheRoadAsksForWhatCannotBeHad) {
    PracticeOptions options{.designData = besideProgram("assets/cache")};
    Log log;
    practice::World world(options, log);
    auto& design = world.design();
    std::string had = "gift_start: food_1; dice board: iron_ore; coin";
    for (int site = 1; auto* row = design.mainList[site]; ++site) {
        had += row->box_item;
        for (auto* text : {&row->event_1, &row->event_2, &row->event_3}) {
            auto* event = design.MainEventList[std::atoi(text->c_str())];
            ASSERT_TRUE(event) << *text;
            if (auto price = ResInfo::str2info(event->item))
                EXPECT_NE(had.find(price->key), had.npos) << event->id << " " << event->name;
            EXPECT_TRUE(event->award.starts_with("2:exp:")) << event->id; // players who start later get the rest
            had += event->award;
        }
    }
}

} // namespace
