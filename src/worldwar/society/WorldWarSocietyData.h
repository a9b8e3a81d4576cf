// Alliances, mail, news, rankings, targets and login rewards of the world war. Each answer replaces its whole part;
// what it doesn't contain is empty afterwards.
#pragma once
#include "core/models/BaseData.h"
#include <optional>

struct wow_mission_info;

class WorldWarSocietyData : public BaseData {
public:
    WorldWarSocietyData();
    ~WorldWarSocietyData() override;

    // --- alliances ---

    struct AllianceInfo { // the player's alliance
        std::string id, name, level;
        int exp = 0, city = 0; // city: the alliance's country
        std::string owner, owner_name;
        int num = 0, max = 0;
        std::string notice;
        std::string city_res; // reward text: income from its cities
        int power = 0, city_num = 0;
        int pos = 0; // the player's post: a row of wow_alliance_power
        int apply_num = 0;
    };
    struct AllianceCheckInfo {
        std::string id, name, level;
        int exp = 0, city = 0, num = 0, max = 0;
        int apply = 0; // 1: the player has applied
    };
    struct AllianceApplyInfo {
        std::string uid, role_name;
    };
    struct AllianceMemberInfo {
        std::string uid, role_name, mod;
        int pos = 0, x = 0, y = 0;
        std::string server;
        int point = 0, week_point = 0, city = 0, power = 0, exploit = 0;
    };
    struct AllianceCityInfo {
        int id = 0;
        std::string name;
        int level = 0, x = 0, y = 0, type = 0;
        std::string country;
    };

    // --- mail ---

    struct MailGetmsgInfo {
        std::string fuid, id, from;
        int pos = 0;
        std::string title;
        int time = 0;
        std::string text, res;
        int done = 0, isnew = 0;
    };
    struct MailGetMsgReplyInfo {
        std::string from, title;
        int time = 0;
        std::string text;
    };
    struct GetContactInfo { // also for blocked players
        std::string uid, role_name, server;
        int cpi = 0;
        std::string mod;
        int quality = 0;
    };

    // --- news ---

    struct News23 { // a city was taken
        std::string name, owner, name_a, name_b;
        int city_id = 0;
        std::string country_name, power_ranks, hurt_ranks;
    };
    struct News4List {
        int rank = 0;
        std::string name, country_name, alliance_name;
        int power = 0;
    };
    struct News56List {
        int type = 0, time = 0;
        std::string name;
        int city_id = 0;
        std::string country_name, name_a, name_b;
    };
    struct News4 {
        int num = 0; // number of the ranking
        std::vector<News4List> list;
    };
    struct NewsInfo {
        int key = 0, type = 0;
        std::string res;
        // What it tells stands under its type.
        News23 type2, type3;
        News4 type4;
        std::vector<News56List> type5, type6;
    };

    // --- rankings and targets ---

    struct PlayerRankInfo {
        std::string uid, role_name;
        int level = 0;
        std::string mod;
        int rank = 0, power = 0, city = 0, field_num = 0, fortress_num = 0;
    };
    struct AllianceRankInfo {
        std::string id, name;
        int rank = 0, level = 0, city = 0, num = 0, power = 0;
    };
    struct CityRankInfo {
        int rank = 0;
        std::string id, name;
        int level = 0, num = 0, score = 0;
    };
    struct FInfoActionInfo {
        int rank = 0;
        std::string name;
        int score = 0;
    };
    struct TargetInfo {
        int id = 0;
        std::string desc, res;
        int num = 0, max = 0;
        int state = 0; // 1: the reward can be taken, 2: it was taken
        const wow_mission_info* _info() const;
    };
    struct LoginRewardInfo {
        int id = 0; // required number of days
        std::string res;
        int state = 0; // 1: the reward can be taken, 2: it was taken
    };
    struct LoginInfo {
        int open = 0; // 1: the reward exists
        std::string end_time;
        int days = 0;
        std::vector<LoginRewardInfo> reward; // those that were taken stand at the end
    };

    std::optional<AllianceInfo> allianceInfo; // empty until the server has told it
    std::vector<AllianceCheckInfo> allianceList;
    std::vector<AllianceMemberInfo> allianceMemberList;
    std::string membersOf;                        // the alliance whose members were asked for; empty: none
    std::vector<GetContactInfo> selectList;       // selected contacts
    std::vector<FInfoActionInfo> fInfoactionList; // the season's ranking as the player has seen it last
    std::optional<LoginInfo> _loginInfo;
    // Rewards that wait, by type of target (wow_mission_info.type). 0: there are only targets still to be reached.
    std::map<int, int> waiting;
    static constexpr int loginTip = 100;
    int rewardsAt(int type) const; // loginTip: those of the login days
    int rewards() const;           // everywhere

    std::string faceOf(const std::string& name) const; // the player's model, for places where only the name is known
    // Rankings and cards tell alliances by name only. Empty: the player has none, or its name is not known yet.
    std::string ownAlliance() const;
    void learnAlliance(const Handler<>& then) const; // asks for that name, unless it is known

    void remember(const auto& people) { // their faces
        for (auto& one : people)
            faces_[one.role_name] = one.mod;
    }

    void initLoginInfo(Json login);
    void updateLoginRewardInfoList(Json answer);
    void initTipList(Json answer);
    void countWaiting(int type, const std::vector<TargetInfo>& targets); // these are all of their type

private:
    std::map<std::string, std::string> faces_; // models by name, of all who were in a list so far
};
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::AllianceInfo, (),
    (id, name, level, exp, city, owner, owner_name, num, max, notice, city_res, power, city_num, pos, apply_num))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::AllianceCheckInfo, (), (id, name, level, exp, city, num, max, apply))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::AllianceApplyInfo, (), (uid, role_name))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::AllianceMemberInfo, (),
    (uid, role_name, mod, pos, x, y, server, point, week_point, city, power, exploit))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::AllianceCityInfo, (), (id, name, level, x, y, type, country))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::MailGetmsgInfo, (),
    (fuid, id, from, pos, title, time, text, res, done, isnew))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::MailGetMsgReplyInfo, (), (from, title, time, text))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::GetContactInfo, (), (uid, role_name, server, cpi, mod, quality))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::News23, (),
    (name, owner, name_a, name_b, city_id, country_name, power_ranks, hurt_ranks))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::News4List, (), (rank, name, country_name, alliance_name, power))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::News56List, (), (type, time, name, city_id, country_name, name_a, name_b))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::News4, (), (num, list))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::NewsInfo, (), (key, type, res, type2, type3, type4, type5, type6))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::PlayerRankInfo, (),
    (uid, role_name, level, mod, rank, power, city, field_num, fortress_num))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::AllianceRankInfo, (), (id, name, rank, level, city, num, power))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::CityRankInfo, (), (rank, id, name, level, num, score))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::FInfoActionInfo, (), (rank, name, score))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::TargetInfo, (), (id, desc, res, num, max, state))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::LoginRewardInfo, (), (id, res, state))
BOOST_DESCRIBE_STRUCT(WorldWarSocietyData::LoginInfo, (), (open, end_time, days, reward))
