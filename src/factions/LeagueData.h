// The faction of the player as the server tells it: what its king has written about it, its members, log, court and
// goddesses. Which one it is, says the role: Data->role->league_id, 0 for none.
#pragma once
#include "core/models/BaseData.h"
#include <map>
#include <optional>

class LeagueData : public BaseData {
public:
    LeagueData();
    ~LeagueData() override;

    struct MemberInfo { // also of the faction war
        std::string uid, role_name;
        int vip = 0;
        std::string mod;
        int level = 0;
        int pos = 0;                    // at the court: a row of league_position, 0 for none
        int position = 0;               // the same, among the leaders on the war map
        int online = 0;                 // 1: is in the game
        int time = 0;                   // of the last visit
        int point = 0, daily_point = 0; // what they have given: ever, today
        int quality = 0;
    };
    struct Message { // a line of the log
        std::string msg;
        std::string time; // as it is read
    };
    struct Position { // who holds a post at the court
        enum Post { King = 1, Consort, Minister, FirstBanner, LastBanner = 7 };
        std::string uid, role_name;
        int level = 0;
        std::string mod;
        int quality = 0;
        int pos = 0;   // Post; the four banner groups follow each other
        int order = 0; // of a consort: 0 sits on the left, others on the right
    };
    struct Godness {
        int id = 0; // 1 to 6
        int level = 0, exp = 0;
        JsonValue effect;
    };

    Property<int> id{this, "id"}, level{this, "level"}, exp{this, "exp"};
    Property<int> boss_id{this, "boss_id"}, boss_max{this, "boss_max"}; // floors: the player's next, the faction's best
    Property<int> pray_num{this, "pray_num"};                           // prayers of today
    Property<int> is_gift{this, "is_gift"};                             // 0: the gift of the player's post waits
    Property<int> gift_level{this, "gift_level"};                       // what a prayer brings
    Property<std::string> position{this, "position"};                   // the player's post: "1" to "7"
    // What can still be given to the goddesses: by all, by the player
    Property<int64_t> donate_max{this, "donate_max"}, donate_role_max{this, "donate_role_max"};
    // As the king has written them; empty until then
    Property<std::string> title{this, "title"}, short_name{this, "short_name"};
    Property<std::string> type{this, "type"}, contact{this, "contact"}; // where the members talk outside the game
    Property<std::string> owner{this, "owner"}, owner_name{this, "owner_name"}; // the king
    Property<std::string> info{this, "info"};
    Property<std::string> killer{this, "killer"}; // who reached boss_max
    Property<int> flush_time{this, "flush_time"}; // when the next court is called

    // As the last answer told them, each replaced as a whole
    std::vector<MemberInfo> memberList;
    std::vector<Message> logList;
    std::vector<Position> posList;
    std::map<int, Godness> godnessList; // always all six
    std::optional<Position> fei1, fei2; // the consorts, left and right
    std::string feiName;                // of the friend that was last chosen in a list

    static constexpr int godnesses = 6;

    void initMembers(Json data);
    void initLogs(Json data);
    void initPosition(Json data);
    void initGodness(Json data);
    bool isKing() const; // the player is
};
BOOST_DESCRIBE_STRUCT(LeagueData::MemberInfo, (),
    (uid, role_name, vip, mod, level, pos, position, online, time, point, daily_point, quality))
BOOST_DESCRIBE_STRUCT(LeagueData::Message, (), (msg, time))
BOOST_DESCRIBE_STRUCT(LeagueData::Position, (), (uid, role_name, level, mod, quality, pos, order))
BOOST_DESCRIBE_STRUCT(LeagueData::Godness, (), (id, level, exp, effect))
