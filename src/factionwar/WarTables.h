// The cities for which the factions fight, and what the automatic war costs.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_city {
    enum Area { Village = 1, Town, Fortress, Capital };
    int id = 0;
    std::string name;
    int old_faction = 0; // at home here: 1 to 3
    std::string route;
    int area = 0;                         // Area
    std::string res, res_2, res_3, res_4; // what it brings, as the server grows older: see reward()
    int faction_bonus = 0;                // percent for the side at home here, or else for who attacks
    std::string battle_bg;                // where its fights take place
    const std::string& reward(int server_day) const {
        return server_day < 7 ? res : server_day <= 30 ? res_2 : server_day < 60 ? res_3 : res_4;
    }
};
BOOST_DESCRIBE_STRUCT(league_war_city, (),
    (id, name, old_faction, route, area, res, res_2, res_3, res_4, faction_bonus, battle_bg))

struct league_war_bonus_pay { // a step of the automatic war's bonus
    int num = 0;              // from 1
    std::string req;          // its price: a reward text
    int bonus_rate = 0;       // from then on, in percent: 100 is none
};
BOOST_DESCRIBE_STRUCT(league_war_bonus_pay, (), (num, req, bonus_rate))

struct WarTables {
    TableStore& in;
    Table<league_war_city> LeagueWarCityList{in, "league_war_city", "id"};
    Table<league_war_bonus_pay> LeagueWarBonusPayList{in, "league_war_bonus_pay", "num"};
    int bonus(int steps) { // in percent, after so many of them
        auto* last = LeagueWarBonusPayList[steps];
        return last ? last->bonus_rate - 100 : 0;
    }
};
