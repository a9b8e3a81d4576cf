// Follows the report of a fight as the battle screen does, and looks whether its numbers fit together.
#pragma once
#include "engine/system/Json.h"
#include <gtest/gtest.h>
#include <map>
#include <set>

struct Watched {
    std::set<std::string> seen;
    std::map<int, int64_t> hp;
    std::map<int, int> team;
    std::map<int, double> whole; // hit points of each team at the beginning
    double seconds = 2;
    int steps = 0;

    explicit Watched(Json report, bool toTheEnd = true) { // false: the losers may give up before
        for (Json hero : report["hero"]) {
            int id = hero["index"].number();
            EXPECT_TRUE(hp.emplace(id, hero["hp"].big()).second);
            team[id] = hero["teamid"].number();
            whole[team[id]] += hero["hp"].real();
            EXPECT_FALSE(hero["mod"].text().empty());
        }
        std::map<int, std::map<int, Json, std::greater<int>>> all; // in the client's order
        for (Json action : report["action"])
            EXPECT_TRUE(all[action["count"].number()].emplace(action["id"].number(), action).second);
        for (auto& [count, step] : all) {
            EXPECT_EQ(count ? steps + 1 : 0, count) << "a gap ends the fight";
            steps = count;
            bool alone = std::ranges::all_of(step, [](auto& a) { return a.second["type"].number() == 8; });
            if (alone) seen.insert("trigger alone");
            for (auto& [id, action] : step)
                watch(action, alone);
        }
        std::set<int> standing;
        for (auto& [id, left] : hp)
            if (left > 0) standing.insert(team[id]);
        const int winner = report["winner"].number() + 1;
        if (toTheEnd)
            EXPECT_EQ(standing, std::set<int>{winner});
        else
            EXPECT_TRUE(standing.contains(winner));
    }

    void watch(Json action, bool alone) {
        int type = action["type"].number(), from = action["from"].number();
        seen.insert("type " + std::to_string(type));
        if (type == 8 && !alone) seen.insert("trigger beside");
        if (type < 2) EXPECT_FALSE(action["to"].empty());
        if (type < 2) seconds += 1.3;
        EXPECT_GT(hp[from], 0) << "the fallen don't act";
        for (Json to : action["to"]) {
            int64_t& left = hp[to["id"].number()];
            bool back = to["revive"].number();
            EXPECT_EQ(left > 0, !back);
            if (back) seen.insert("revival");
            left = to["hp"].big();
        }
        hp[from] += action["data"]["suck"].big();
    }

    double left(int side) const { // the part of a team that still stands, 0 to 1
        double all = 0;
        for (auto& [id, now] : hp)
            if (team.at(id) == side) all += double(now);
        return all / whole.at(side);
    }
};
