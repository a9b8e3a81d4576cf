// The arena: the player's tier and place, the opponents, and the result of the last settlement.
#pragma once
#include "core/models/BaseData.h"

class ArenaData : public BaseData {
public:
    struct PlayerInfo { // an opponent
        std::string uid, role_name;
        int cpi = 0;
        std::string mod;
        int rank = 0, quality = 0;
        int npc = 0;     // 1: controlled by the server, has no card
        int icon_ex = 0; // 1: has a badge
    };
    struct ArenaReward {  // the reward of the last settlement
        int id = 0;       // the tier
        int rank = 0;     // 0: the player had no place
        int luckly = 0;   // 1: the player had the lucky number
        int done = 0;     // 1: claimed
        int evenings = 0; // more than 1: earlier ones wait, too
        std::string res;  // all that waits
    };
    struct ContributeList { // a goal of the arena
        int id = 0;
        std::string desc, res;
        int state = 0; // a ClaimButton::State
        int type = 0;  // 1: reach the place `value`; else collect `value` glory
        int value = 0;
    };
    struct RankList { // a line of the tier's ranking
        std::string uid, role_name, mod;
        int level = 0, league_id = 0, quality = 0, cpi = 0;
        int id = 0; // the tier
        int rank = 0;
        std::string short_name;
        int up = 0; // number of places gained
        int icon_ex = 0;
        int npc = 0; // 1: controlled by the server, has no card
    };
    struct ReplayList { // a fight of the player; the names are the opponent's
        std::string uid, role_name, short_name, mod;
        int league_id = 0;
        int oldrank = 0, newrank = 0; // places of the player before and after
        int win = 0;                  // 1: the player won
        int level = 0, quality = 0;
        std::string time, combatid;
    };
    struct ShopList { // an item in the glory shop
        int id = 0;
        std::string req, res; // reward texts with one entry each: the price, and the item
        int num = 0, max = 0; // number bought, and the limit
    };

    Property<int> id{this, "id"}; // the tier; 0: the player has no place yet
    Property<int> rank{this, "rank"};
    Property<int> last_rank{this, "last_rank"};                 // place at the last visit; 0: there was none
    Property<std::vector<PlayerInfo>> list{this, "list"};       // the opponents
    Property<int> luck{this, "luck"}, oldluck{this, "oldluck"}; // lucky number of today, and of the last settlement
    Property<ArenaReward> reward{this, "reward"};
    Property<int> fight_num{this, "fight_num"}; // number of fights today
    Property<int> box_num{this, "box_num"}, box_free{this, "box_free"};
    Property<int> refresh{this, "refresh"}; // 1: a new season has begun; told once
    Property<int> like{this, "like"};       // 0: the player can still like somebody today
    Property<int> glory{this, "glory"};     // total glory, as used by the goals

    bool getCanReward() const { return reward->rank >= 1 && reward->done == 0; }
};
BOOST_DESCRIBE_STRUCT(ArenaData::PlayerInfo, (), (uid, role_name, cpi, mod, rank, quality, npc, icon_ex))
BOOST_DESCRIBE_STRUCT(ArenaData::ArenaReward, (), (id, rank, luckly, done, evenings, res))
BOOST_DESCRIBE_STRUCT(ArenaData::ContributeList, (), (id, desc, res, state, type, value))
BOOST_DESCRIBE_STRUCT(ArenaData::RankList, (),
    (uid, role_name, mod, level, league_id, quality, cpi, id, rank, short_name, up, icon_ex, npc))
BOOST_DESCRIBE_STRUCT(ArenaData::ReplayList, (),
    (uid, role_name, short_name, mod, league_id, oldrank, newrank, win, level, quality, time, combatid))
BOOST_DESCRIBE_STRUCT(ArenaData::ShopList, (), (id, req, res, num, max))
