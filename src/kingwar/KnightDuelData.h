// The tournament between the orders as the server tells of it: who fights for the player's order, the matches of the
// sixteen, and the rewards.
//
//   auto& duel = Data->of<KnightDuelData>();
//   duel.initData(msg.data()), duel.initInfo(); // the answer to "UnionRace.getinfo"
//
// Who picks the fighters by hand changes typeList, which is what "UnionRace.save" sends; memberList is what the server
// knows.
#pragma once
#include "core/models/BaseData.h"

class KnightDuelData : public BaseData {
public:
    static constexpr int fighters = 15, types = 5; // of an order; weapon types, from 1
    enum State { Waiting, Running, Over };

    struct MemberInfo { // who fights for the order
        std::string uid, name;
        int quality = 0;
        int pos = 0; // 1 to 15; 0: has no place yet
        int weapon_type = 0;
    };
    struct RacerInfo { // who could
        std::string uid, name, mod;
        int quality = 0, level = 0;
        int job = 0; // a row of weapon_type_change
        int cpi = 0, pos = 0, weapon_type = 0;
    };
    struct RaceInfo { // a match of two orders
        int group = 0;
        std::string left, right; // their names; empty: the place is open
        int done = 0;            // 1: it was fought
        int win = 0;             // 0: the left one won
        int self = 0;            // 1: the player's order is the left one, 2: the right one
        std::string combatid;    // empty: it can't be watched
    };
    struct AwardInfo {
        int id = 0, state = 0;     // a row of union_tournament_reward; as ClaimButton counts
        std::string ename, eshort; // the order that it is about
    };

    Property<std::string> last{this, "last"}; // what there is to say about the last tournament
    Property<int> next_time{this, "next_time"}, time{this, "time"}, state{this, "state"}, round{this, "round"};
    Property<int> agree{this, "agree"};   // 1: the winner can still be liked
    Property<int> reward{this, "reward"}; // 1: one waits
    Property<std::vector<JsonValue>> list{this, "list"}, race1{this, "race1"}, race2{this, "race2"},
        race3{this, "race3"}, race4{this, "race4"}, race5{this, "race5"};

    std::vector<MemberInfo> memberList;
    std::vector<RaceInfo> race1List, race2List, race3List, race4List; // 8, 4, 2 matches and the final
    std::vector<RacerInfo> racerList;
    std::vector<AwardInfo> awardList;
    std::map<int, std::vector<MemberInfo>> typeList; // by weapon type; empty until the server has told of the fighters

    enum Picked { Anew, Kept }; // Kept: somebody is just picking
    void initInfo(Picked picked = Anew);
    void initRaceList(Json data);
    void initAwardList(Json rows);

    void addList(int type, const MemberInfo& member);
    void removeList(int type, const std::string& uid);
    int getTotalCount() const;
    int getTypeCount(int type) const;
    bool getIsCheck(int type, const std::string& uid) const;
    std::string getTotalName() const; // as "UnionRace.save" wants them: each uid with a comma behind it

private:
    std::vector<RaceInfo> matches(const Property<std::vector<JsonValue>>& race, size_t most);
};
BOOST_DESCRIBE_STRUCT(KnightDuelData::MemberInfo, (), (uid, name, quality, pos, weapon_type))
BOOST_DESCRIBE_STRUCT(KnightDuelData::RacerInfo, (), (uid, name, mod, quality, level, job, cpi, pos, weapon_type))
BOOST_DESCRIBE_STRUCT(KnightDuelData::RaceInfo, (), (group, left, right, done, win, self, combatid))
BOOST_DESCRIBE_STRUCT(KnightDuelData::AwardInfo, (), (id, state, ename, eshort))
