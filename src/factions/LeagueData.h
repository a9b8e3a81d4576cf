// The player's faction as the server describes it: what its king has written, its members, log, court and goddesses.
// The id of the faction stands in Data->role->league_id, 0 for none.
#pragma once
#include "core/models/BaseData.h"
#include <map>
#include <optional>

class LeagueData : public BaseData {
public:
    LeagueData();
    ~LeagueData() override;

    struct MemberInfo { // a member; also used by the faction war
        std::string uid, role_name;
        int vip = 0;
        std::string mod;
        int level = 0;
        int pos = 0;                    // post at the court: a row of league_position, 0 for none
        int position = 0;               // post among the leaders on the war map: a row of league_position, 0 for none
        int online = 0;                 // 1: online
        int time = 0;                   // time of the last visit
        int point = 0, daily_point = 0; // contributions: in total, today
        int quality = 0;
    };
    struct Message { // a line of the log
        std::string msg;
        std::string time; // already formatted
    };
    struct Position { // a post at the court and its holder
        enum Post { King = 1, Consort, Minister, FirstBanner, LastBanner = 7 };
        std::string uid, role_name;
        int level = 0;
        std::string mod;
        int quality = 0;
        int pos = 0;   // a Post; the four banner groups follow each other
        int order = 0; // for a consort: 0 is the left seat, anything else the right one
    };
    struct Godness {
        int id = 0; // 1 to 6
        int level = 0, exp = 0;
        JsonValue effect;
    };

    Property<int> id{this, "id"}, level{this, "level"}, exp{this, "exp"};
    Property<int> boss_id{this, "boss_id"}, boss_max{this, "boss_max"}; // floors: the player's next, the faction's best
    Property<int> pray_num{this, "pray_num"};         // free prayers left today; 0 and less: the next one costs medals
    Property<int> is_gift{this, "is_gift"};           // 0: the gift for the player's post can be taken
    Property<int> gift_level{this, "gift_level"};     // level of the gift that a prayer brings
    Property<std::string> position{this, "position"}; // the player's post, "1" to "7"; empty: none
    // How much can still be given to the goddesses: by all members, by the player.
    Property<int64_t> donate_max{this, "donate_max"}, donate_role_max{this, "donate_role_max"};
    // Written by the king; empty until then.
    Property<std::string> title{this, "title"}, short_name{this, "short_name"};
    Property<std::string> type{this, "type"}, contact{this, "contact"};         // a chat group outside the game
    Property<std::string> owner{this, "owner"}, owner_name{this, "owner_name"}; // the king
    Property<std::string> info{this, "info"};
    Property<std::string> killer{this, "killer"}; // the member who reached boss_max
    Property<int> flush_time{this, "flush_time"}; // when the next court is called

    // From the last answers. Each answer replaces its list as a whole.
    std::vector<Position> posList;
    std::map<int, Godness> godnessList; // always has all six
    std::optional<Position> fei1, fei2; // the consorts on the left and right seat
    std::string feiName;                // name of the friend chosen last for a seat

    static constexpr int godnesses = 6;

    void initPosition(Json data);
    void initGodness(Json data);
    bool isKing() const; // true if the player is the king
};
BOOST_DESCRIBE_STRUCT(LeagueData::MemberInfo, (),
    (uid, role_name, vip, mod, level, pos, position, online, time, point, daily_point, quality))
BOOST_DESCRIBE_STRUCT(LeagueData::Message, (), (msg, time))
BOOST_DESCRIBE_STRUCT(LeagueData::Position, (), (uid, role_name, level, mod, quality, pos, order))
BOOST_DESCRIBE_STRUCT(LeagueData::Godness, (), (id, level, exp, effect))
