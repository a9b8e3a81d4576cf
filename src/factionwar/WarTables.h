// The cities of the factions' war, and the prices of the automatic war.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_city {
    enum Area { Village = 1, Town, Fortress, Capital };
    int id = 0;
    std::string name;
    int old_faction = 0; // the faction to which it originally belongs, 1 to 3
    std::string route;
    int area = 0;                         // Area
    std::string res, res_2, res_3, res_4; // rewards, depending on the server's age: see reward()
    int faction_bonus = 0; // bonus in percent, for the original faction if it fights here, otherwise for the attackers
    std::string battle_bg; // picture of its battlefield
    const std::string& reward(int server_day) const {
        return server_day < 7 ? res : server_day <= 30 ? res_2 : server_day < 60 ? res_3 : res_4;
    }
};
BOOST_DESCRIBE_STRUCT(league_war_city, (),
    (id, name, old_faction, route, area, res, res_2, res_3, res_4, faction_bonus, battle_bg))

struct league_war_bonus_pay { // a step of the automatic war's bonus
    int num = 0;              // from 1
    std::string req;          // price: a reward text
    int bonus_rate = 0;       // bonus from this step on, in percent; 100 means none
};
BOOST_DESCRIBE_STRUCT(league_war_bonus_pay, (), (num, req, bonus_rate))

struct WarTables {
    TableStore& in;
    Table<league_war_city> LeagueWarCityList{in, "league_war_city", "id"};
    Table<league_war_bonus_pay> LeagueWarBonusPayList{in, "league_war_bonus_pay", "num"};
    int bonus(int steps) { // bonus in percent after so many steps
        auto* last = LeagueWarBonusPayList[steps];
        return last ? last->bonus_rate - 100 : 0;
    }
};
