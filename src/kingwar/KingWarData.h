// The king war, as the server describes it. Players of many servers sign up for lands in three areas. The sixteen best
// of each land meet in a knock-out; the winners are electors and race for the crown.
//
//   Data->of<KingWarData>().gift = msg.as<KingWarData::GiftInfo>(); // an answer replaces the data of the last one
#pragma once
#include "core/models/BaseData.h"
#include <optional>

class KingWarData : public BaseData {
public:
    KingWarData();
    ~KingWarData() override;

    static constexpr int areas = 3, racers = 16;
    enum Check { SignUp, Ranked, KnockOut }; // the page that the player should see
    enum RaceType { AreaRace = 1, EmperorRace };

    Property<int> num1{this, "num1"}, num2{this, "num2"}, num3{this, "num3"}; // sign-ups for each area
    Property<int> round{this, "round"};                                       // number of the war's round
    Property<int> state{this, "state"}; // state of the player's land, see settled()
    Property<int> check{this, "check"};
    Property<int> apply_end_time{this, "apply_end_time"};
    Property<std::string> res1{this, "res1"}, res2{this, "res2"},
        res3{this, "res3"}; // reward texts with each area's hero

    struct AreaListInfo { // a land
        int star = 0;
        std::string name;
        int num = 0; // players who have signed up
    };
    struct LandListInfo {
        std::string id, role_name, mod;
        int quality = 0, cpi = 0, rank = 0;
        std::string server, union_short;
    };
    struct LandInfo { // the land for which the player has signed up
        int areaid = 0, star = 0;
        std::string name;
        int rank = 0; // 0: the player has not signed up
        std::vector<LandListInfo> list;
    };

    struct RaceMemberInfo {
        std::string uid; // empty: the place is free
        std::string role_name, mod;
        int quality = 0, cpi = 0, rank = 0;
        std::string server, union_short;
        int died = 0;          // 1: out of the race
        int good = 0, bad = 0; // cards played on this racer
    };
    struct RaceRaceInfo {
        std::string uid;      // the winner; empty: not decided
        int winner = 0;       // 0: the first of the two
        std::string combatid; // empty: there is no recording
    };
    struct RaceEventInfo { // a card that was played on the player
        int id = 0, cid = 0;
    };
    struct RaceInfo {
        int areaid = 0, star = 0;
        std::string name;
        int agree = 0; // 0: there is no emperor to like, 1: the player can like the emperor, 2: has done so
        int step = 0;  // rounds fought so far, up to 4
        std::vector<int64_t> cards; // the player's hand, ids that may arrive as texts; the first is played next
        std::vector<RaceEventInfo> events;
        std::vector<RaceMemberInfo> list;                         // all sixteen, or empty
        std::array<std::vector<RaceRaceInfo>, 4> raceList;        // 8, 4 and 2 matches, and the final
        const RaceMemberInfo* member(std::string_view uid) const; // null: not a racer
        RaceMemberInfo* member(std::string_view uid);
    };
    struct RaceEventDetail {
        int type = 0, id = 0;
        std::string uid;
        int cid = 0;
        std::string role_name, mod;
        int quality = 0;
        std::string sever, union_short;
        int good = 0, bad = 0;
        int done = 0; // 1: the reward was claimed
    };

    struct AreaRewardListInfo { // reward for a range of ranks
        int id = 0;
        std::string start_rank, end_rank, res;
        int first() const { return toNumber(start_rank); }
        int last() const { return toNumber(end_rank); }
    };
    struct LandRes { // rewards for the knock-outs
        std::vector<AreaRewardListInfo> land, emperor;
    };
    struct AreaRankListinfo {
        std::string union_name, union_short, server, union_id;
        int star = 0, num = 0, cpi = 0, rank = 0;
    };
    struct AreaRank {                        // ranking of the orders in an area
        int areaid = 0, rank = 0, state = 0; // rank of the player's order; state of its reward, as in ClaimButton
        std::string union_name;              // the player's order; empty: it has no member there
        std::string union_short, server;
        int star = 0;
        std::vector<AreaRankListinfo> list;
    };
    struct EmperorListinfo {
        std::string role_name, union_name, union_short, server;
        int num = 0, cpi = 0, rank = 0;
    };
    struct EmperorRank {
        int rank = 0, state = 0;
        std::vector<EmperorListinfo> list;
    };
    struct RoleRankListInfo {
        std::string role_name, mod, server, union_name, union_short, uid;
        int cpi = 0, rank = 0;
        int areaid = 0, star = 0; // the land whose elector this player is; 0: none
        int emperor = 0;          // 1: the emperor
        int icon_ex = 0;          // 1: has a badge beside the name
    };
    struct RoleRank {
        int rank = 0;
        std::vector<RoleRankListInfo> list;
    };
    struct DetailMsgListInfo { // a member of an order
        std::string role_name, mod;
        int star = 0;
    };
    struct EmperorLogInfo {
        std::string uid, role_name, mod, server, union_name, union_short;
        int round = 0, cpi = 0;
    };

    struct GiftDatlyInfo { // something that may raise the daily crystals
        std::string name;
        int state = 0; // 1: active
        int rate = 0;  // in percent
    };
    struct GiftLuckcardInfo {
        int id = 0, state = 0; // state: as in ClaimButton
        std::string res;
    };
    struct GiftExchangeInfo { // an exchange of diamonds for crystals
        int id = 0;
        std::string req, res, res_extra; // reward texts with one entry
        int num = 0, max = 0;            // done so far, and the limit
    };
    struct GiftInfo {
        int done = 0; // 1: today's crystals were collected
        int rate = 0; // sum of the active rates, in percent
        std::vector<GiftDatlyInfo> daily;
        std::vector<GiftLuckcardInfo> luckcard;
        std::vector<GiftExchangeInfo> exchange;
    };

    std::optional<LandInfo> land;
    std::optional<RaceInfo> race; // the race shown last, either of an area or for the crown
    std::optional<LandRes> landres;
    std::optional<GiftInfo> gift;
    std::optional<AreaRank> areaRank;
    std::optional<EmperorRank> emperorRank;
    std::optional<RoleRank> roleRank;

    void initRaceInfo(Json data);

    bool settled() const { return state >= 2; }  // the land's ranking is final and its knock-out can be seen
    int64_t nextRound(int race, int step) const; // when the round after these is decided; 0: not known, or over
    int64_t nextWar() const;                     // when players can sign up again; 0: not known
    static int gradeOf(int star);                // 1 (blue) to 5 (gold); 0: none
    static std::string getColorByStar(int star); // markup to put before a name; may be empty
};
BOOST_DESCRIBE_STRUCT(KingWarData::AreaListInfo, (), (star, name, num))
BOOST_DESCRIBE_STRUCT(KingWarData::LandListInfo, (), (id, role_name, mod, quality, cpi, rank, server, union_short))
BOOST_DESCRIBE_STRUCT(KingWarData::LandInfo, (), (areaid, star, name, rank, list))
BOOST_DESCRIBE_STRUCT(KingWarData::RaceMemberInfo, (),
    (uid, role_name, mod, quality, cpi, rank, server, union_short, died, good, bad))
BOOST_DESCRIBE_STRUCT(KingWarData::RaceRaceInfo, (), (uid, winner, combatid))
BOOST_DESCRIBE_STRUCT(KingWarData::RaceEventInfo, (), (id, cid))
BOOST_DESCRIBE_STRUCT(KingWarData::RaceInfo, (), (areaid, star, name, agree, step, cards, events, list))
BOOST_DESCRIBE_STRUCT(KingWarData::RaceEventDetail, (),
    (type, id, uid, cid, role_name, mod, quality, sever, union_short, good, bad, done))
BOOST_DESCRIBE_STRUCT(KingWarData::AreaRewardListInfo, (), (id, start_rank, end_rank, res))
BOOST_DESCRIBE_STRUCT(KingWarData::LandRes, (), (land, emperor))
BOOST_DESCRIBE_STRUCT(KingWarData::AreaRankListinfo, (),
    (union_name, union_short, server, union_id, star, num, cpi, rank))
BOOST_DESCRIBE_STRUCT(KingWarData::AreaRank, (), (areaid, rank, state, union_name, union_short, server, star, list))
BOOST_DESCRIBE_STRUCT(KingWarData::EmperorListinfo, (), (role_name, union_name, union_short, server, num, cpi, rank))
BOOST_DESCRIBE_STRUCT(KingWarData::EmperorRank, (), (rank, state, list))
BOOST_DESCRIBE_STRUCT(KingWarData::RoleRankListInfo, (),
    (role_name, mod, server, union_name, union_short, uid, cpi, rank, areaid, star, emperor, icon_ex))
BOOST_DESCRIBE_STRUCT(KingWarData::RoleRank, (), (rank, list))
BOOST_DESCRIBE_STRUCT(KingWarData::DetailMsgListInfo, (), (role_name, mod, star))
BOOST_DESCRIBE_STRUCT(KingWarData::EmperorLogInfo, (),
    (uid, role_name, mod, server, union_name, union_short, round, cpi))
BOOST_DESCRIBE_STRUCT(KingWarData::GiftDatlyInfo, (), (name, state, rate))
BOOST_DESCRIBE_STRUCT(KingWarData::GiftLuckcardInfo, (), (id, state, res))
BOOST_DESCRIBE_STRUCT(KingWarData::GiftExchangeInfo, (), (id, req, res, res_extra, num, max))
BOOST_DESCRIBE_STRUCT(KingWarData::GiftInfo, (), (done, rate, daily, luckcard, exchange))
