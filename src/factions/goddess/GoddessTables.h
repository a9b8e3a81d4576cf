// Tables for the goddesses, the prayer and the boss hunt.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_godness_info {
    int id = 0; // 1 to 6
    std::string name;
    int icon = 0, hero_type = 0;
    std::string effect_base;
    std::string formulas; // separated by ";": the numbers for desc; "$level" stands for the level of the goddess
    std::string desc;     // has places "{1}" to "{5}" for the numbers
    const std::string& skillDesc(int level) const;

private:
    mutable std::string _skillDesc; // the last result of skillDesc, for _lastLevel
    mutable int _lastLevel = 0;
};
BOOST_DESCRIBE_STRUCT(league_godness_info, (), (id, name, icon, hero_type, effect_base, formulas, desc))

struct league_godness_level {
    int level = 0;
    int exp = 0; // needed to rise from the level before
};
BOOST_DESCRIBE_STRUCT(league_godness_level, (), (level, exp))

struct league_donate { // a gift to a goddess: 1 and 2 are coins, 3 and 4 diamonds
    int id = 0;
    std::string req, res; // reward texts: the price, with one entry; what the giver receives
    int add_exp = 0;      // experience for the goddess
};
BOOST_DESCRIBE_STRUCT(league_donate, (), (id, req, res, add_exp))

struct league_gift { // what a prayer brings
    int level = 0;   // LeagueData::gift_level
    std::string res; // a reward text
};
BOOST_DESCRIBE_STRUCT(league_gift, (), (level, res))

struct league_gift_pay { // the price of a prayer when no free ones are left
    int num = 0;         // 1 for the first paid prayer of the day
    std::string req;     // a reward text with one entry
};
BOOST_DESCRIBE_STRUCT(league_gift_pay, (), (num, req))

struct league_boss { // a floor of the tower; ids run from 1 without gaps
    int id = 0;
    int monster_id = 0;
    std::string add_effect; // separated by ";", like "atk:5": bonuses in percent for whoever fights there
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
