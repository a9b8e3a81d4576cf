// Tables that only the goddesses, the prayer and the boss hunt read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_godness_info {
    int id = 0; // 1 to 6
    std::string name;
    int icon = 0, hero_type = 0;
    std::string effect_base;
    std::string formulas; // list ";": the numbers of desc, "$level" being the level of the goddess
    std::string desc;     // with places "{1}" to "{5}"
    const std::string& skillDesc(int level) const;

private:
    mutable std::string _skillDesc; // as it was last filled in, for this level
    mutable int _lastLevel = 0;
};
BOOST_DESCRIBE_STRUCT(league_godness_info, (), (id, name, icon, hero_type, effect_base, formulas, desc))

struct league_godness_level {
    int level = 0;
    int exp = 0; // from the level before
};
BOOST_DESCRIBE_STRUCT(league_godness_level, (), (level, exp))

struct league_donate { // what can be given: 1 and 2 coins, 3 and 4 diamonds
    int id = 0;
    std::string req, res; // reward texts: the price, of one entry; what the giver receives
    int add_exp = 0;      // of the goddess
};
BOOST_DESCRIBE_STRUCT(league_donate, (), (id, req, res, add_exp))

struct league_gift { // what a prayer brings
    int level = 0;   // of the faction's gift
    std::string res; // a reward text
};
BOOST_DESCRIBE_STRUCT(league_gift, (), (level, res))

struct league_gift_pay { // a prayer beyond the free ones
    int num = 0;         // so many were paid before, and this one
    std::string req;     // a reward text of one entry
};
BOOST_DESCRIBE_STRUCT(league_gift_pay, (), (num, req))

struct league_boss { // a floor of the tower, from 1 without gaps
    int id = 0;
    int monster_id = 0;
    std::string add_effect; // list ";" of "atk:5": percents that the one gets who has cleared it
    std::string floor_name;
    std::string give_res; // a reward text
    std::string boss_icon, model, name;
    int cpi = 0;
};
BOOST_DESCRIBE_STRUCT(league_boss, (), (id, monster_id, add_effect, floor_name, give_res, boss_icon, model, name, cpi))

struct GoddessTables {
    TableStore& in;
    Table<league_godness_info> LeagueGodnessInfoList{in, "league_godness_info", "id"};
    Table<league_godness_level> LeagueGodnessLevelList{in, "league_godness_level", "level"};
    Table<league_donate> LeagueDonateList{in, "league_donate", "id"};
    Table<league_gift> LeagueGiftList{in, "league_gift", "level"};
    Table<league_gift_pay> LeagueGiftPayList{in, "league_gift_pay", "num"};
    Table<league_boss> LeagueBossList{in, "league_boss", "id"};
};
