// Whole fights, worked out in advance as a real server does: who acts, on whom, with what result, up to the end. Deeds
// begin them with Deed::fight; here stands what such a fight is made of.
//
// The stronger side wins. With about the same power either can, and the nearer they are, the more often the fight
// turns; but the monsters of the road and of the first hour, and the rivals of the first day on the ladder, can be
// planned for. Its length goes by the number of fighters: ten seconds for the first one of a newcomer, a minute and a
// half for thirty.
#pragma once
#include "data/Fight.h"
#include "practice/Thing.h"

class CacheData;

namespace practice {

struct Fighter {
    int sysid = 0; // a row of hero_info, or of monster_info
    bool monster = false;
    std::string name, model;
    int pos = 0;    // 1 to 5 stand in front, 6 to 10 behind them, 11 to 15 last; the first of each in the middle
    int weapon = 1; // Weapon::Sword …
    double hp = 0, atk = 0, def = 0, crit = 0, tenacity = 0, hit = 0, dodge = 0, speed = 0;
    std::vector<int> skills;
};
BOOST_DESCRIBE_STRUCT(Fighter, (),
    (sysid, monster, name, model, pos, weapon, hp, atk, def, crit, tenacity, hit, dodge, speed, skills))

struct Army {
    std::string name, sign; // the sign scrolls by at the beginning
    int64_t power = 0;
    bool planned = false; // whoever has as much power beats it, however little that is ahead
    std::vector<Fighter> fighters;
};
BOOST_DESCRIBE_STRUCT(Army, (), (name, sign, power, planned, fighters))

// Makes an army of the heroes that have a place ("pos"). "heros" is that of a player's card, or the "list" of
// RoleHero.getHeros.
Army band(CacheData& design, Json heros, std::string name, int64_t power);
// Monsters, together of this power. The first one looks like "model", which may be a hero's; the seed chooses the
// others.
Army monsters(CacheData& design, int num, int64_t power, std::string_view model, unsigned seed);
// Heroes that the seed chooses, led by this one.
Army strangers(CacheData& design, int num, int level, std::string name, std::string_view model, unsigned seed);

// The "heros" of another player's card, always the same for the same player. Together they have all of the power that
// it tells, and their leader looks like the player.
boost::json::array formationOf(CacheData& design, const Thing& card);

bool wins(const Army& left, const Army& right, unsigned seed); // true: the left army does

void setPower(Army& army, int64_t power); // raises or lowers the values of all fighters

// The report, seen from the left. The same seed tells the same fight.
JsonObject fightReport(CacheData& design, Fight::Type type, const Army& left, const Army& right, unsigned seed);

// The same for a fight whose end was told before: the report comes as near to it as it can.
struct Ending {
    bool won = false;           // by the left army
    double left = 0, right = 0; // the part of each army that still stands, 0 to 1
};
struct Retold {
    JsonObject report;
    std::vector<double> standing; // the part of each fighter that is left: the left army, then the right one
};
Retold retell(CacheData& design, Fight::Type type, Army left, Army right, unsigned seed, const Ending& end);

// A fight in short: its report can be worked out from it at any time.
struct Match {
    Army left, right;
    int64_t seed = 0;
};
BOOST_DESCRIBE_STRUCT(Match, (), (left, right, seed))

} // namespace practice
