// The practice side of the tournament and of the king war.
#include "PracticeTest.h"

namespace {

struct KingWarPractice : PracticeTest {
    void wait(int seconds) { // drops the messages of that time
        practice->pass(seconds);
        visitor->ask("KingWar.getLandRes");
    }
};

int won(const JsonValue& info, const char* race) { // number of decided matches
    int all = 0;
    for (Json match : Json(info)["data"][race])
        all += match["done"].number() == 1 || !match["uid"].text().empty();
    return all;
}

std::string winner(const JsonValue& info, const std::string& match) { // of the tournament: "race2.0"
    const std::string side = at(info, "data." + match + ".win") == "1" ? ".right" : ".left";
    return at(info, "data." + match + side);
}

TEST_F(KingWarPractice, ATournamentHasARoundEveryHalfMinute) {
    enter(9);
    JsonValue info = visitor->ask("UnionRace.getinfo");
    EXPECT_EQ(at(info, "data.state"), "0");
    EXPECT_EQ(won(info, "race4"), 1) << "the last one is over";
    EXPECT_EQ(at(info, "data.race4.0.left"), winner(info, "race3.1")) << "the lower half comes from the left";
    EXPECT_EQ(at(info, "data.race5.0.left"), winner(info, "race4.0"));
    EXPECT_EQ(at(info, "data.last"), "第7届冠军 " + winner(info, "race4.0"));
    int64_t power = 0;
    const JsonValue members = visitor->ask("UnionRace.getlist");
    for (Json one : Json(members)["data"]["list"])
        if (one["pos"].number()) power += one["cpi"].big();
    visitor->send("Arena.combatlog", {{"id", at(info, "data.race1.0.combatid")}});
    EXPECT_EQ(at(visitor->hear("Combat.complete"), "data.team.0.cpi"), std::to_string(power)) << "of all who fight";
    wait(61);
    EXPECT_EQ(won(visitor->ask("UnionRace.getinfo"), "race1"), 0);
    expect({{"RoleEmail.getlist", {}, "data.list.0.title", "锦标赛的奖励"}}); // left from the last one
    wait(60);
    info = visitor->ask("UnionRace.getinfo");
    EXPECT_EQ(won(info, "race2"), 4);
    EXPECT_EQ(won(info, "race3"), 0);
    EXPECT_EQ(at(info, "data.race3.0.left"), winner(info, "race2.0"));
    expect({{"UnionRace.save", {{"uids", "103222,"}}, "data.list.0.uid", "103222"},
        {"UnionRace.reward", {{"id", 2}}, "data.id", "2"}, {"UnionRace.reward", {{"id", 2}}, "data.id", ""}});
}

TEST_F(KingWarPractice, TheWarGoesOnEveryTwoMinutes) {
    enter(9);
    expect({{"KingWar.getinfo", {}, "data.check", "0"}, {"KingWar.apply", {{"areaid", 1}, {"star", 8}}, "error", ""},
        {"KingWar.getinfo", {}, "data.check", "1"}, {"KingWar.getLandInfo", {}, "data.name", "长夜谷"}});
    wait(125);
    expect({{"KingWar.getinfo", {}, "data.state", "2"}, {"KingWar.getRaceInfo", {}, "data.step", "0"}});
    wait(240);
    JsonValue race = visitor->ask("KingWar.getRaceInfo");
    EXPECT_EQ(at(race, "data.step"), "2");
    EXPECT_EQ(won(race, "race2"), 4);
    const std::string before = ask("KingWar.emperorLogs", {}, "data.list.0.round");
    wait(900);
    EXPECT_EQ(std::stoi(ask("KingWar.getinfo", {}, "data.round")), std::stoi(before) + 2);
    EXPECT_EQ(std::stoi(ask("KingWar.emperorLogs", {}, "data.list.0.round")), std::stoi(before) + 1)
        << "a new emperor has ended the round";
    EXPECT_EQ(ask("KingWar.getRaceInfo", {}, "data.step"), "4") << "no final is left for the next one";
    std::vector<std::string> electors;
    const JsonValue players = visitor->ask("KingWar.roleRank");
    for (Json who : Json(players)["data"]["list"])
        if (who["areaid"].number() == 1 && who["star"].number() == 8) electors.push_back(who["uid"].text());
    EXPECT_EQ(electors.size(), 1) << "the new one in place of the old one";
}

TEST_F(KingWarPractice, APlayerComesFromTheirOwnServer) {
    enter(8);
    expect({{"KingWar.apply", {{"areaid", 1}, {"star", 8}}, "error", ""}});
    const JsonValue land = visitor->ask("KingWar.getLandInfo");
    const int place = std::stoi(at(land, "data.rank"));
    EXPECT_EQ(at(land, ("data.list." + std::to_string(place - 1) + ".server").c_str()), "S8");
}

TEST_F(KingWarPractice, AnOrderHasTheStarsThatItsElectorsHaveWon) {
    enter(9);
    for (int war = 0; war < 2; ++war) {
        std::map<std::string, int> won, told; // by area and order
        const JsonValue players = visitor->ask("KingWar.roleRank");
        for (Json who : Json(players)["data"]["list"])
            if (int star = who["star"].number()) won[who["areaid"].text() + who["union_name"].text()] += star;
        for (auto* area : {"1", "2", "3"}) {
            const JsonValue orders = visitor->ask("KingWar.areaRank", {{"areaid", toNumber(area)}});
            for (Json order : Json(orders)["data"]["list"])
                told[area + order["union_name"].text()] = order["star"].number();
        }
        EXPECT_EQ(told, won);
        EXPECT_GT(won["1灯塔"], 0) << "the player's own";
        visitor->ask("KingWar.apply", {{"areaid", 3}, {"star", 3}});
        wait(1200);
    }
}

TEST_F(KingWarPractice, WhoWinsTheLastMatchRulesAtOnce) {
    enter(9);
    expect(
        {{"KingWar.apply", {{"areaid", 1}, {"star", 10}}, "error", ""}, {"KingWar.getinfo", {}, "data.round", "12"}});
    wait(725);
    expect({{"KingWar.getinfo", {}, "data.round", "12"}, {"KingWar.emperorRank", {}, "data.state", "0"},
        {"KingWar.emperorLogs", {}, "data.list.0.round", "11"}});
    EXPECT_EQ(ask("KingWar.getEmperorRaceInfo", {}, "data.race1.0.combatid").empty(), false);
    wait(360);
    const std::string winner = ask("KingWar.getEmperorRaceInfo", {}, "data.race4.0.uid");
    expect({{"KingWar.emperorLogs", {}, "data.list.0.uid", winner},
        {"KingWar.emperorLogs", {}, "data.list.0.round", "12"}, {"KingWar.emperorRank", {}, "data.state", "1"}});
    wait(120);
    expect({{"KingWar.getinfo", {}, "data.round", "13"}, {"KingWar.emperorLogs", {}, "data.list.0.uid", winner},
        {"KingWar.emperorLogs", {}, "data.list.1.round", "11"}});
}

TEST_F(KingWarPractice, CardsAndCrystalsAreSpentOnce) {
    enter(9);
    expect({{"KingWar.card", {{"type", 1}, {"uid", "111001"}, {"evid", 0}}, "data.good", "4"},
        {"KingWar.getRaceInfo", {}, "data.cards.0", "2"}, {"KingWar.dailyGift", {}, "change.crystal", "1235"},
        {"KingWar.dailyGift", {}, "change.crystal", ""}, {"KingWar.exchange", {{"id", 1}}, "change.crystal", "995"},
        {"KingWar.exchange", {{"id", 8}}, "change.crystal", ""},
        {"KingWar.fetchAreaRes", {{"areaid", 1}}, "change.crystal", "1595"},
        {"KingWar.goldExchange", {{"id", 2}}, "data.num", ""}});
    practice->pass(86400);
    expect({{"KingWar.gift", {}, "data.done", "0"}});
}

TEST_F(KingWarPractice, WhatComesWithACardIsNotLostWithIt) {
    enter(9);
    const std::string before = at(last, "data.coin");
    ask("KingWar.card", {{"type", 1}, {"uid", "105922"}, {"evid", 3}}, "");
    EXPECT_EQ(toNumber(at(last, "change.coin")), toNumber(before) + 8000) << "it is claimed by the answer";
    enter(9);
    ask("KingWar.apply", {{"areaid", 1}, {"star", 1}}, ""); // where its sender is not
    wait(125);
    expect({{"KingWar.getRaceInfo", {}, "data.events.0.id", "2"},
        {"RoleEmail.getlist", {}, "data.list.0.attachment", "2:coin:8000"}});
}

} // namespace
