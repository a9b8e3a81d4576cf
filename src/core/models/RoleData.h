// The player: name, possessions, the events that run for this player, and the clock of the server.
#pragma once
#include "core/models/BaseData.h"

class RoleData : public BaseData {
public:
    Property<bool> isGm{this, "isGm"};       // developer rights, set on this device only
    Property<bool> isSuper{this, "isSuper"}; // a developer who also sees the whole maze
    Property<std::string> uid{this, "uid"}, user_name{this, "user_name"}, role_name{this, "role_name"};
    Property<std::string> server_name{this, "server_name"}, zone_id{this, "zone_id"}, zone_name{this, "zone_name"};
    Property<int> quality{this, "quality"}; // the colour of the frame and the name
    Property<int> svn{this, "svn"};
    Property<std::string> icon{this, "icon"}; // the head; a new one also becomes the figure, so it is read before that
    Property<std::string> mod{this, "mod"};   // the figure
    Property<int> level{this, "level"}, equip_level{this, "equip_level"};
    Property<int> cpi{this, "cpi"}; // combat power

    // The order of knights. union_home, union_invite, union_apply and union_race: 1 if something new waits there.
    Property<std::string> union_id{this, "union_id"};
    Property<int> union_pos{this, "union_pos"}, union_war_double{this, "union_war_double"},
        union_point{this, "union_point"};
    Property<int> union_medal{this, "union_medal"}, union_home{this, "union_home"}, union_invite{this, "union_invite"};
    Property<int> union_apply{this, "union_apply"}, union_race{this, "union_race"};

    // Possessions. lastExp and lastCoin are the values that the server sent last.
    Property<int> exp{this, "exp"}, vip_tips{this, "vip_tips"}, lastExp{this, "lastExp"}, vip{this, "vip"};
    Property<int> gold{this, "gold"};     // diamonds, which cost money
    Property<int> ticket{this, "ticket"}; // spent before diamonds where both are accepted
    Property<int64_t> coin{this, "coin"}, lastCoin{this, "lastCoin"};
    Property<int> gamepoint{this, "gamepoint"}, stamina{this, "stamina"}, buy_stamina{this, "buy_stamina"};

    Property<int> reg_time{this, "reg_time"}, status{this, "status"}, access{this, "access"},
        master_id{this, "master_id"};
    Property<int> server_id{this, "server_id"};
    Property<int> server_time{this, "server_time"}; // Unix seconds when the login was answered
    Property<int> server_day{this, "server_day"};   // days since the server opened
    Property<int> open_time{this, "open_time"};
    Property<int> fight_max{this, "fight_max"}; // how many heroes the formation has room for

    Property<int> merge_point{this, "merge_point"}, hero_soul{this, "hero_soul"}, friendship{this, "friendship"};
    Property<int> courage_medal{this, "courage_medal"}, champion_medal{this, "champion_medal"};
    Property<int> league_point{this, "league_point"}, league_medal{this, "league_medal"},
        arena_point{this, "arena_point"};
    Property<int> league_id{this, "league_id"}; // the faction, 0 to 3

    // States of events (0: the event does not run for this player) and counts for red dots.
    Property<int> email{this, "email"}, fnotify{this, "fnotify"};
    Property<int> act7{this, "act7"}, act7_open{this, "act7_open"}, act2{this, "act2"}, vip_gift{this, "vip_gift"};
    Property<int> act_meal{this, "act_meal"}, act_target{this, "act_target"}, act_active{this, "act_active"},
        act_version{this, "act_version"};
    Property<int> act2award{this, "act2award"}, firstaward{this, "firstaward"}, act_rank{this, "act_rank"};
    Property<int> league_gift{this, "league_gift"}, league_pray{this, "league_pray"}, league_boss{this, "league_boss"};
    Property<int> league_donate{this, "league_donate"}, league_auto{this, "league_auto"};
    Property<int> glory{this, "glory"}, glory_level{this, "glory_level"}, glory_get{this, "glory_get"},
        city_get{this, "city_get"};
    Property<int> friendwar{this, "friendwar"}, ladder{this, "ladder"}, rich{this, "rich"},
        rich_maxid{this, "rich_maxid"};
    Property<int> maze1{this, "maze1"}, maze2{this, "maze2"}, maze3{this, "maze3"}, fbless{this, "fbless"},
        signin{this, "signin"};
    Property<int> act_countdown{this, "act_countdown"}, act_timelimit{this, "act_timelimit"},
        act_manygold{this, "act_manygold"};
    Property<int> act_crazy7{this, "act_crazy7"}, act_neko{this, "act_neko"}, beta{this, "beta"};
    Property<int> mgirl_type{this, "mgirl_type"}, mgirl_tips{this, "mgirl_tips"}, act_forever{this, "act_forever"};
    Property<int> act_special{this, "act_special"}, act_goldenhero{this, "act_goldenhero"},
        act_redpacket{this, "act_redpacket"};
    Property<int> act_share{this, "act_share"}, paymore{this, "paymore"}, payonce{this, "payonce"},
        act_mall{this, "act_mall"};
    Property<int> herobank{this, "herobank"}, act_mallsp{this, "act_mallsp"}, luckcard{this, "luckcard"},
        collect_card{this, "collect_card"};
    Property<int> act_update{this, "act_update"}, act_festival{this, "act_festival"},
        act_anniversary{this, "act_anniversary"};
    Property<int> tolovip{this, "tolovip"}, tolovplus{this, "tolovplus"}, vote{this, "vote"};

    Property<std::string> sign{this, "sign"}; // what the player wrote about themselves
    // how often the player has changed name and faction; the first time is free
    Property<int> rename_num{this, "rename_num"}, league_change{this, "league_change"};

    // What the heroes earned while the player was away.
    struct BalanceInfo {
        int time = 0;     // seconds in which they earned it
        int64_t away = 0; // seconds since the last visit, which can be months
        int64_t coin = 0, exp = 0, hero_exp = 0;
        int cpi = 0;
        std::string res; // a reward text
    };
    Property<JsonValue> balance{this, "balance"};
    Property<BalanceInfo> balanceInfo{this, "balanceInfo"};

    Property<int> local_time{this, "local_time"};                     // the server's clock, once a second; ask now()
    Property<int64_t> record_server_time{this, "record_server_time"}; // the device's clock when server_time arrived

    Property<int> summon_soul{this, "summon_soul"}, redpacket{this, "redpacket"};
    Property<int> custom{this, "custom"}; // the hero whose head the player shows; 0: none was chosen
    Property<std::string> channel{this, "channel"};
    Property<std::vector<int>> headPictureList{this, "headPictureList"};             // heroes whose heads can be chosen
    Property<std::vector<std::string>> exheadPictureList{this, "exheadPictureList"}; // more heads, by name
    Property<int> crystal{this, "crystal"}, kingwar{this, "kingwar"}, kingwar_open{this, "kingwar_open"};
    Property<int> act_goldsign{this, "act_goldsign"}, act_herolimit{this, "act_herolimit"};
    Property<int> arena_tips{this, "arena_tips"}, arena_glory{this, "arena_glory"};

    // The world war.
    Property<int> wood{this, "wood"}, food{this, "food"}, iron{this, "iron"}, rock{this, "rock"};
    // fire orbs, water orbs, wood orbs
    Property<int> hinotama{this, "hinotama"}, mizunotama{this, "mizunotama"}, kinotama{this, "kinotama"};
    Property<int> wow_open{this, "wow_open"};

    int actCrazy7today = 0;        // 1 once act7_allList holds the days of today
    std::vector<int> act7_allList; // days of the seven days' event whose new offers have not been looked at yet

    Property<int> icon_ex{this, "icon_ex"}, share2{this, "share2"};
    Property<std::string> alliance_id{this, "alliance_id"};

    int now() const; // the server's clock, in Unix seconds; the device's clock until the server has told its time
    void init();     // called when the answer to the login has filled the model
    void initBalance();
    void initHeadPicture(Json data);
    std::string getSeverName() const;
    // The name of a preference that is this role's own: one that begins anew finds none of the role before.
    std::string key(std::string_view name) const { return std::string(name) + " " + uid.get() + " " + reg_time.text(); }

    // For rows of the hero table: is the hero new today, can it be exchanged now?
    template <class Hero> bool checkNewHero(const Hero& hero) const {
        return hero.server_day != 0 && hero.server_day == server_day;
    }
    template <class Hero> bool checkExchangeHero(const Hero& hero) const {
        return inExchange(hero.exchange_start, hero.exchange_day);
    }

private:
    bool inExchange(int start, int days) const;
};
BOOST_DESCRIBE_STRUCT(RoleData::BalanceInfo, (), (time, away, coin, exp, hero_exp, cpi, res))
