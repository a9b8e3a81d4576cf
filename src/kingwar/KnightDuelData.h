// The tournament between the orders, as the server describes it: the fighters of the player's order, the matches of the
// sixteen orders, and the rewards.
//
//   auto& duel = Data->of<KnightDuelData>();
//   duel.initData(msg.data()), duel.initInfo(); // the answer to "UnionRace.getinfo"
//
// typeList holds the fighters that an officer has picked, which "UnionRace.save" sends. list holds those that the
// server knows.
#pragma once
#include "core/models/BaseData.h"

class KnightDuelData : public BaseData {
public:
    static constexpr int fighters = 15, types = 5; // fighters of an order; weapon types, numbered from 1
    enum State { Waiting, Running, Over };

    struct MemberInfo { // a fighter of the order
        std::string uid, name;
        int quality = 0;
        int pos = 0; // 1 to 15; 0: no place yet
        int weapon_type = 0;
    };
    struct RacerInfo { // a member who can be picked
        std::string uid, name, mod;
        int quality = 0, level = 0;
        int job = 0; // a row of weapon_type_change
        int cpi = 0, pos = 0, weapon_type = 0;
    };
    struct RaceInfo { // a match between two orders
        int group = 0;
        std::string left, right; // names of the orders; empty: not decided
        int done = 0;            // 1: the match is over
        int win = 0;             // 0: the left order won
        int self = 0;            // 1: the player's order is on the left, 2: on the right
        std::string combatid;    // empty: there is no recording
    };
    struct AwardInfo {
        int id = 0, state = 0;     // id: a row of union_tournament_reward; state: as in ClaimButton
        std::string ename, eshort; // the order to which the reward refers
    };

    Property<std::string> last{this, "last"}; // news about the last tournament
    Property<int> next_time{this, "next_time"}, time{this, "time"}, state{this, "state"}, round{this, "round"};
    Property<int> agree{this, "agree"};   // 1: the player can still like the winner
    Property<int> reward{this, "reward"}; // 1: a reward can be claimed
    Property<std::vector<MemberInfo>> list{this, "list"};
    // 8, 4 and 2 matches, the final, and the winner.
    Property<std::vector<RaceInfo>> race1{this, "race1"}, race2{this, "race2"}, race3{this, "race3"},
        race4{this, "race4"}, race5{this, "race5"};

    std::map<int, std::vector<MemberInfo>> typeList; // by weapon type; empty before the first answer

    enum Picked { Anew, Kept }; // Kept: keeps typeList, because an officer is picking fighters
    void initInfo(Picked picked = Anew);

    void addList(int type, const MemberInfo& member);
    void removeList(int type, const std::string& uid);
    int getTotalCount() const;
    int getTypeCount(int type) const;
    bool getIsCheck(int type, const std::string& uid) const;
    std::string getTotalName() const; // for "UnionRace.save": each uid is followed by a comma
};
BOOST_DESCRIBE_STRUCT(KnightDuelData::MemberInfo, (), (uid, name, quality, pos, weapon_type))
BOOST_DESCRIBE_STRUCT(KnightDuelData::RacerInfo, (), (uid, name, mod, quality, level, job, cpi, pos, weapon_type))
BOOST_DESCRIBE_STRUCT(KnightDuelData::RaceInfo, (), (group, left, right, done, win, self, combatid))
BOOST_DESCRIBE_STRUCT(KnightDuelData::AwardInfo, (), (id, state, ename, eshort))
