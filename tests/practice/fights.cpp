// The reports of the practice side: sound to the last blow, won by the stronger side, and of a pleasant length.
#include "practice/fights/Fights.h"
#include "Visitor.h"
#include "Watched.h"
#include "battle/BattleTables.h"
#include "data/CacheData.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Deed.h"
#include "practice/Practice.h"
#include "practice/World.h"
#include <gtest/gtest.h>
#include <set>

namespace {

struct Course {
    bool turns = false; // the winner has been behind by a tenth of all hit points at least
    double left = 1;    // the part of the winner that still stands at the end
    double felled = 0;  // the largest part of a whole life of which a single blow was the end
    int alone = 0;      // so many blows in a row were all the winner's
    int last = 0;       // so many fell by the last blow
};

Course courseOf(const JsonValue& report) {
    Course course;
    std::map<int, double> left, whole;
    std::map<int, int> team;
    for (Json hero : Json(report)["hero"]) {
        const int id = hero["index"].number();
        left[id] = whole[id] = double(hero["hp"].big());
        team[id] = hero["teamid"].number() - 1;
    }
    std::map<int, std::vector<Json>> steps;
    for (Json action : Json(report)["action"])
        steps[action["count"].number()].push_back(action);
    const int winner = Json(report)["winner"].number();
    int inRow = 0;
    for (auto& [count, actions] : steps) {
        for (Json action : actions) {
            if (action["type"].number() <= 1) course.last = 0;
            for (Json to : action["to"]) {
                const int id = to["id"].number();
                if (!to["hp"].big()) {
                    course.felled = std::max(course.felled, left[id] / whole[id]);
                    ++course.last;
                }
                left[id] = double(to["hp"].big());
            }
            if (action["type"].number() > 1) continue;
            inRow = team[action["from"].number()] == winner ? inRow + 1 : 0;
            course.alone = std::max(course.alone, inRow);
        }
        double has[2] = {}, had[2] = {};
        for (auto& [id, hp] : left) {
            has[team[id]] += hp;
            had[team[id]] += whole[id];
        }
        course.left = has[winner] / had[winner];
        if (course.left < has[!winner] / had[!winner] - .1) course.turns = true;
    }
    return course;
}

const Deeds own = {
    {"Test.war", // a war between others: "times" fights in one evening
        [](Deed& d) {
            const auto one = d.player("102377"), other = d.player("101820");
            for (int64_t i = d.request["times"].big(); i > 0; --i) {
                auto fought = d.fightUnseen(one, other);
                d.data = {{"id", fought.combatid}, {"won", fought.won}};
            }
        }},
};

struct PracticeFights : testing::Test {
    Practice practice{{.designData = besideProgram("assets/cache"), .deeds = &own, .chance = 1}};
    Visitor visitor{practice.port(9)};
    void SetUp() override {
        visitor.login("lin");
        visitor.ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
    }
    JsonValue report(const std::string& command, const JsonObject& request) {
        visitor.send(command, request);
        JsonValue all;
        do
            all = visitor.receive();
        while (!all.is_null() && Json(all)["m"].text() != "complete");
        visitor.receive();
        return Json(all)["data"].value();
    }
};

} // namespace

TEST_F(PracticeFights, AreHadForTheAsking) {
    std::set<std::string> seen;
    std::set<int> weapons, steps;
    for (std::string uid : {"101820", "102377"}) {
        visitor.ask("Role.info", {{"uid", uid}});
        JsonValue fought = report("Friend.fight", {{"uid", uid}});
        Watched w(fought);
        EXPECT_EQ(Json(fought)["winner"].number(), uid == "101820");
        JsonValue again = report("Arena.combatlog", {{"id", Json(fought)["combatid"].text()}});
        EXPECT_EQ(Json(again)["action"].value(), Json(fought)["action"].value());
        JsonValue card = visitor.ask("Role.info", {{"uid", uid}});
        EXPECT_EQ(Json(card)["data"]["combat_logs"][0]["combatid"].text(), Json(fought)["combatid"].text());
        EXPECT_GT(Json(card)["data"]["combat_logs"].size(), 1u) << "and those before";
    }
    const JsonValue role = visitor.login("lin"), mine = visitor.ask("Role.info", {{"uid", at(role, "data.uid")}});
    EXPECT_EQ(at(mine, "data.combat_logs.0.uid") + at(mine, "data.combat_logs.1.uid"), "102377101820");
    const JsonValue card = visitor.ask("Role.info", {{"uid", "101820"}});
    // Equals have time enough for all that happens in fights, and a beginner falls with the first blow.
    std::set<std::string> fights{"105922>105944", "101820>105117"};
    for (Json fight : Json(card)["data"]["combat_logs"])
        fights.insert(fight["combatid"].text());
    for (auto& id : fights) {
        SCOPED_TRACE(id);
        JsonValue listed = report("Arena.combatlog", {{"id", id}});
        Watched w(listed);
        seen.insert(w.seen.begin(), w.seen.end());
        steps.insert(w.steps);
        for (Json hero : Json(listed)["hero"])
            weapons.insert(hero["weapon_type"].number());
    }
    std::set<std::string> all{"revival", "trigger alone", "trigger beside"};
    for (int type : {0, 1, 2, 3, 4, 8})
        all.insert("type " + std::to_string(type));
    EXPECT_EQ(seen, all);
    EXPECT_EQ(weapons, (std::set<int>{1, 2, 3, 4, 5}));
    EXPECT_TRUE(steps.contains(1));
    EXPECT_EQ(practice.log().errors(), std::vector<std::string>());
}

TEST_F(PracticeFights, CanBeWatchedLater) {
    std::string first = at(visitor.ask("Test.war", {{"times", 1}}), "data.id");
    JsonValue last = visitor.ask("Test.war", {{"times", 499}});
    EXPECT_EQ(at(last, "data.won"), "false");
    struct {
        std::string id, left, right;
        int winner;
    } cases[] = {
        {first, "麦穗上的风", "月亮请假了", 1},
        {at(last, "data.id"), "麦穗上的风", "月亮请假了", 1},
        {"102377>101820", "麦穗上的风", "月亮请假了", 0}, // an old fight: its winner has grown weaker since
        {"102377<101820", "麦穗上的风", "月亮请假了", 1},
        {"me>102377", "晨", "麦穗上的风", 0},
        {"102377>me", "晨", "麦穗上的风", 1},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.id);
        JsonValue all = report("Arena.combatlog", {{"id", c.id}});
        Watched w(all);
        EXPECT_EQ(at(all, "team.0.name"), c.left);
        EXPECT_EQ(at(all, "team.1.name"), c.right);
        EXPECT_EQ(Json(all)["winner"].number(), c.winner);
    }
    visitor.ask("Test.war", {{"times", 1}});
    for (auto& id : {first, std::string("c99999"), std::string()})
        EXPECT_NE(at(visitor.ask("Arena.combatlog", {{"id", id}}), "error"), "") << id;
}

struct Fights : testing::Test {
    Log log;
    PracticeOptions options{.designData = besideProgram("assets/cache")};
    practice::World world{options, log};
    CacheData& design = world.design();
};

TEST_F(Fights, CountWhatThePlayerWears) {
    const JsonValue heros{{"1", {{"sysid", 101}, {"pos", 1}}}};
    auto hp = [&](int64_t power) { return practice::band(design, heros, "晨", power).fighters.at(0).hp; };
    EXPECT_NEAR(hp(20000), 2 * hp(10000), 1);
}

TEST_F(Fights, AreOpenWhereBothAreNearAndTurnOften) {
    struct {
        const char* what;
        int64_t own, other; // power
        int from, to;       // the left side wins so many of a hundred
        bool monsters = false, planned = false;
    } cases[] = {
        {"equals", 100000, 100000, 35, 65},
        {"a little ahead", 107000, 100000, 60, 90},
        {"a little behind", 100000, 107000, 10, 40},
        {"far ahead", 120000, 100000, 100, 100},
        {"far behind", 100000, 120000, 0, 0},
        {"the road of the first hour", 12100, 12000, 100, 100, true},
        {"too weak for it", 11900, 12000, 0, 0, true},
        {"further on the road", 38294, 38001, 100, 100, true, true},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.what);
        int won = 0, turned = 0;
        for (unsigned seed = 1; seed <= 100; ++seed) {
            practice::Army own = practice::strangers(design, 4, 12, "晨", "", seed);
            practice::Army other = c.monsters ? practice::monsters(design, 4, c.other, "wolf_grey", seed)
                                              : practice::strangers(design, 4, 12, "风", "", seed + 500);
            own.power = c.own;
            other.power = c.other;
            other.planned = c.planned;
            won += practice::wins(own, other, seed);
            if (c.own != c.other) continue;
            const Course course = courseOf(practice::fightReport(design, Fight::Guest, own, other, seed));
            turned += course.turns;
            EXPECT_LT(course.felled, .75) << "nobody sound falls by a single blow";
            EXPECT_EQ(course.last, 1) << "the last ones fall one by one";
        }
        EXPECT_GE(won, c.from);
        EXPECT_LE(won, c.to);
        if (c.own == c.other) EXPECT_GE(turned, 75) << "whoever wins was behind at some time";
    }
}

TEST_F(Fights, AgainstGuardsOfTheRoadAreLostByAHair) {
    constexpr int times = 30;
    double left = 0;
    for (unsigned seed = 1; seed <= times; ++seed) {
        practice::Army own = practice::strangers(design, 3, 5, "晨", "", seed);
        practice::Army boar = practice::monsters(design, 3, 10800, "yezhu_brown", seed);
        own.power = 10000;
        boar.planned = true;
        left += courseOf(practice::fightReport(design, Fight::Adventure, own, boar, seed)).left / times;
    }
    EXPECT_LT(left, .2);
}

TEST_F(Fights, AgainstAGiantAreFoughtToTheEnd) {
    int longest = 0;
    for (unsigned seed = 1; seed <= 60; ++seed) {
        const practice::Army nine = practice::strangers(design, 9, 40, "晨", "", seed),
                             giant = practice::monsters(design, 1, nine.power * 6 / 5, "juren_stone", seed);
        const Course course = courseOf(practice::fightReport(design, Fight::Adventure, nine, giant, seed));
        longest = std::max(longest, course.alone);
        EXPECT_LT(course.felled, .75);
    }
    EXPECT_LE(longest, 5) << "nobody only looks on while the others fall";
}

TEST_F(Fights, EndAsTheReportSaysAlsoIfTheLosersHealThemselves) {
    constexpr unsigned seed = 12; // in one of its courses the nine would beat the giant
    const practice::Army nine = practice::strangers(design, 9, 60, "晨", "luna_mo", seed),
                         giant = practice::monsters(design, 1, nine.power * 3 / 2, "juren_stone", seed);
    const JsonValue report = practice::fightReport(design, Fight::Adventure, nine, giant, seed);
    Watched w(report);
    EXPECT_EQ(Json(report)["winner"].number(), 1);
}

TEST_F(Fights, AreSoundAndOfAPleasantLength) {
    struct {
        const char* what;
        int own, level, enemies;
        int64_t power; // the monsters'; 0: the enemy has as many heroes
        double most;   // seconds
    } cases[] = {
        {"the first one", 1, 1, 2, 1000, 20},
        {"a healer alone", 1, 1, 2, 1070, 20},
        {"on the road", 4, 12, 4, 12000, 30},
        {"lost", 3, 4, 3, 20000, 30},
        {"thirty fighters", 15, 60, 15, 0, 90},
        {"against one", 15, 60, 1, 900, 10},
        {"a hero among slimes", 10, 42, 10, 3000, 10},
    };
    for (auto& c : cases) {
        for (unsigned seed = 1; seed <= 60; ++seed) {
            SCOPED_TRACE(c.what + std::string(" ") + std::to_string(seed));
            practice::Army own =
                practice::strangers(design, c.own, c.level, "晨", c.power == 1070 ? "maerta" : "", seed);
            practice::Army other =
                c.power ? practice::monsters(design, c.enemies, c.power, seed % 5 ? "slime_green" : "ailin", seed)
                        : practice::strangers(design, c.enemies, c.level, "风", "", seed + 99);
            JsonValue report = practice::fightReport(design, Fight::Adventure, own, other, seed);
            Watched w(report);
            EXPECT_EQ(Json(report)["winner"].number(), !practice::wins(own, other, seed));
            EXPECT_LE(w.seconds, c.most);
            if (HasFailure()) return;
        }
    }
}
