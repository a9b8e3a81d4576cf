// The war of the factions over cities, as the server describes it: the map, the city in which the player fights, and
// the data of the war's windows. Factions are numbered from 1 to 3 (pieces/Faction.h).
//
//   auto& war = Data->of<LeagueWarData>();
//   war.initData(msg.data());   // first the answer itself
//   war.init();                 // then what is computed from it
#pragma once
#include "factions/LeagueData.h"
#include <optional>

struct league_war_city;

class LeagueWarData : public BaseData {
public:
    LeagueWarData();
    ~LeagueWarData() override;

    struct Map { // a city
        int id = 0;
        int status = 0; // Contested, or anything else for quiet
        int defend = 0, attack = 0;
        std::string defend_kill, attack_kill; // kills of both sides, whole numbers
        int attack_men = 0, defend_men = 0, step = 0;
        int end_time = 0; // when the fight over the city ends

        // Computed: the shares of both sides in whole percents, 100 together if the city is contested.
        float defend_per = 0, attack_per = 0;
        const league_war_city* city = nullptr; // null: not in the design tables
        bool selfOldCity = false;              // held by the faction to which it originally belongs
        static constexpr int Contested = 1;
        bool contested() const { return status == Contested; }
    };
    struct Enemy { // a player on the battlefield, on either side
        std::string uid, role_name;
        int cpi = 0;
        std::string mod;
        int vip = 0, quality = 0, level = 0;
        std::string short_name;
        int hp = 0, hp_max = 0;
        int league_id = 0;
    };
    struct RankPlayerInfo {
        std::string uid, role_name, mod;
        int quality = 0, kill = 0, rank = 0, league_id = 0;
        std::string league_short;
        int position = 0, pos = 0; // posts at the court
        int score = 0;
    };

    // Rewards for cities. c1 to c3 are the factions, h1 to h5 the settlements of a day.
    struct ResInfo {
        std::string h1, h2, h3, h4, h5; // reward texts
    };
    struct Res {
        ResInfo c1, c2, c3;
    };
    struct CityInfo {
        int h1 = 0, h2 = 0, h3 = 0, h4 = 0, h5 = 0;
    };
    struct City {
        CityInfo c1, c2, c3;
    };
    struct RankInfo {
        int c3 = 0, c2 = 0, c1 = 0;
    };
    struct Rank {
        RankInfo h1, h2, h3, h4, h5;
    };
    struct CityInfoData {
        int award_1 = 0, award_2 = 0, award_3 = 0, award_4 = 0, award_5 = 0; // 1: earned by the player's faction
        int get_1 = 0, get_2 = 0, get_3 = 0, get_4 = 0, get_5 = 0;           // 1: claimed by the player
        Rank rank;
        City city;
        Res res;
    };

    struct HangInfo { // the automatic war
        int num = 0;  // fights so far
        int paynum = 0;
        int auto_ = 0; // 1: running
        int auto_num = 0;
        std::string auto_res; // a reward text: what can be collected
    };

    struct Report { // result of the fight over a city
        int id = 0;
        int attack = 0, defend = 0;
        int win = 0; // 1: the attackers have taken the city
        double attack_rate = 0, defend_rate = 0;
    };
    struct EndWarInfo {
        int round = 0;
        std::string next; // when the next round begins; empty: no further round
        std::vector<Report> reports;
    };

    struct ScorePlayerInfo {
        std::string uid, role_name;
        int quality = 0;
        std::string mod;
        int rank = 0, score = 0, league_id = 0, pos = 0;
        int cd = 0; // end of the protection from plunder; 0: none
    };
    struct ScoreInfo { // the plunder
        int cd = 0;    // when the player may plunder again
        int clear = 0; // how often the player has paid to skip the wait
        std::vector<std::string> logs;
        std::vector<ScorePlayerInfo> list;
        int rank = 0, score = 0;
    };

    Property<int> hp{this, "hp"}, hp_max{this, "hp_max"};
    Property<int> super{this, "super"}; // strength gathered for a great blow
    Property<std::string> owner_id{this, "owner_id"}, owner_name{this, "owner_name"}; // author of the slogan
    Property<std::string> war{this, "war"};                                           // the slogan
    Property<int> myRank{this, "myRank"};
    Property<int> pos{this, "pos"}; // number of the round
    Property<int> morale{this, "morale"}, hurt{this, "hurt"};
    Property<int> agree{this, "agree"};                 // not 0: the player can support the war
    Property<int> city_tips{this, "city_tips"};         // 1: the rewards for cities can be claimed
    Property<std::string> res{this, "res"};             // reward text of the last fight
    Property<std::string> glory_res{this, "glory_res"}; // reward text of the player's grade of glory, per day
    Property<std::string> name1{this, "name1"}, name2{this, "name2"}, name3{this, "name3"};
    Property<std::string> longname1{this, "longname1"}, longname2{this, "longname2"}, longname3{this, "longname3"};
    Property<int> paynum{this, "paynum"};     // steps of the automatic war's bonus
    Property<int> life_num{this, "life_num"}; // lives bought so far
    Property<int> auto_{this, "auto"};        // 1: the automatic war is running, so no city can be entered
    Property<int> auto_res{this, "auto_res"}; // not 0: the automatic war has brought something
    Property<int> reset_time{this, "reset_time"}, server_time{this, "server_time"};
    Property<int> today_time{this, "today_time"}; // start of the war's day; see hour()
    Property<int> num{this, "num"};               // lives left
    Property<int> expireTime{this, "expireTime"};
    Property<int> type{this, "type"}; // event after the last fight: a row of league_war_event, 0 for none
    Property<int> success{this, "success"};
    Property<int> league{this, "league"}; // the faction for which the player fights
    Property<int> remain{this, "remain"}; // seconds until the fight over the city ends
    Property<std::vector<Enemy>> list_defend{this, "list_defend"}, list_attack{this, "list_attack"}; // who is there
    Property<std::vector<RankPlayerInfo>> top{this, "top"};                                          // the best there
    Property<std::vector<LeagueData::MemberInfo>> members{this, "members"};                          // the leaders
    Property<int> cd{this, "cd"}; // when the player may strike again
    Property<std::vector<Map>> map{this, "map"};
    Property<int> rank{this, "rank"}; // the player's rank in the war

    Map city; // the city in which the player fights; id 0: none

    // Computed from the map.
    std::vector<Map> mapList;                    // sorted by id
    std::vector<Map> battleList;                 // the contested cities
    float getPer1 = 0, getPer2 = 0, getPer3 = 0; // each faction's part of the cities, in percent

    std::optional<CityInfoData> landAward;
    std::optional<HangInfo> hangInfo;
    int startTime = 0;
    std::optional<EndWarInfo> endWarInfo;
    std::optional<ScoreInfo> scoreInfo;

    void init();                      // computes the map
    void initBattle(Json entered);    // takes over the entered city
    void joinEnemy(const Enemy& one); // adds a player who has entered the battlefield
    // Updates the kills and the shares of the entered city. Texts that are not numbers count as 0.
    void initKills(Json msg);
    // Share in percent of the side that gets the city's bonus. count: its kills.
    static int getSelfPercent(const Map& mInfo, const std::string& count);
    std::string getLeagueName(int id, bool isShort) const;
    static std::string getLeagueColorStr(int leagueId, const std::string& name);
    static void share(Map& city); // splits the city between both sides by their kills
    // The hours of the war's day are counted from today_time. This converts a time for DayHours:
    //   DayHours(Cache->setting("act_league_war_time")).running(war.hour(Data->role->now()))
    int64_t hour(int64_t now) const;
    bool isToday(int64_t hour, int64_t now) const; // such an hour; the war's day can begin late in the evening
    // Converts hours like "12:30-13:00" from the war's day to the clock of the game.
    std::string clock(std::string hours) const;
    int64_t moment(const std::string& hour) const; // time of an hour like "12:30" on the war's day; 0: not known
};
BOOST_DESCRIBE_STRUCT(LeagueWarData::Map, (),
    (id, status, defend, attack, defend_kill, attack_kill, attack_men, defend_men, step, end_time))
BOOST_DESCRIBE_STRUCT(LeagueWarData::Enemy, (),
    (uid, role_name, cpi, mod, vip, quality, level, short_name, hp, hp_max, league_id))
BOOST_DESCRIBE_STRUCT(LeagueWarData::RankPlayerInfo, (),
    (uid, role_name, mod, quality, kill, rank, league_id, league_short, position, pos, score))
BOOST_DESCRIBE_STRUCT(LeagueWarData::ResInfo, (), (h1, h2, h3, h4, h5))
BOOST_DESCRIBE_STRUCT(LeagueWarData::Res, (), (c1, c2, c3))
BOOST_DESCRIBE_STRUCT(LeagueWarData::CityInfo, (), (h1, h2, h3, h4, h5))
BOOST_DESCRIBE_STRUCT(LeagueWarData::City, (), (c1, c2, c3))
BOOST_DESCRIBE_STRUCT(LeagueWarData::RankInfo, (), (c3, c2, c1))
BOOST_DESCRIBE_STRUCT(LeagueWarData::Rank, (), (h1, h2, h3, h4, h5))
BOOST_DESCRIBE_STRUCT(LeagueWarData::CityInfoData, (),
    (award_1, award_2, award_3, award_4, award_5, get_1, get_2, get_3, get_4, get_5, rank, city, res))
BOOST_DESCRIBE_STRUCT(LeagueWarData::HangInfo, (), (num, paynum, auto_, auto_num, auto_res))
BOOST_DESCRIBE_STRUCT(LeagueWarData::Report, (), (id, attack, defend, win, attack_rate, defend_rate))
BOOST_DESCRIBE_STRUCT(LeagueWarData::EndWarInfo, (), (round, next, reports))
BOOST_DESCRIBE_STRUCT(LeagueWarData::ScorePlayerInfo, (),
    (uid, role_name, quality, mod, rank, score, league_id, pos, cd))
BOOST_DESCRIBE_STRUCT(LeagueWarData::ScoreInfo, (), (cd, clear, logs, list, rank, score))
