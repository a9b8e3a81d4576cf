// The orders of knights: the player's own with its members and applicants, the orders that can be joined, the ranking,
// the shop of the home, the order viewed last, and marriages.
//
//   auto& order = Data->of<KnightData>();
//   order.initData(msg.data()), order.initKnitData(); // the answer to "Union.getinfo"
//   head->show(order.card());                         // KnightHead.h
#pragma once
#include "core/models/BaseData.h"

class KnightData : public BaseData {
public:
    KnightData();
    ~KnightData() override;

    enum Post { Leader = 1, Deputy, Knight, Member }; // by rank; also used by the role's union_pos

    struct KnightInfo { // an order that can be joined
        std::string id, name, short_name;
        int level = 0, num = 0, max = 0;
        int state = 0; // 0: the player may apply; 1 to 4: reasons why not
        std::string league;
        int league_id = 0;
    };
    struct InviteInfo { // an order that has invited the player
        std::string id, name, short_name;
        int level = 0, num = 0, max = 0;
    };
    struct MemberInfo { // a member or an applicant
        std::string uid, role_name;
        int level = 0;
        std::string mod; // model of the figure
        int quality = 0, cpi = 0;
        int pos = Member;
        int total = 0, daily = 0; // contributions: in total, today
        int online = 0;           // 1: online
        int time = 0;             // time of the last visit
    };
    struct RankInfo {
        std::string id, name, short_name;
        int level = 0, num = 0, max = 0, star = 0;
        std::string league;
        int league_id = 0, rank = 0;
    };
    struct ShopInfo {
        int id = 0;    // a row of union_war_shop
        int state = 0; // 0: not bought yet
    };
    struct Card { // the public details of an order
        std::string name, short_name;
        int level = 0, exp = 0, next_exp = 0; // next_exp 0: highest level
        int num = 0, max = 0;
        std::string owner, owner_name, group;
        int check = 0; // who may join: 1 everybody, 2 after approval, 3 nobody
        std::string notice;
    };
    struct ViewInfo : Card { // the details of an order that the player views
        std::string id;
        std::vector<MemberInfo> members;
    };
    struct MarryInfo { // an open listing, a proposal or a couple; without a proposal the second person is missing
        int id = 0;
        int state = 0; // 1: open or proposed, 2: married
        std::string uid, target;
        std::string role_name1;
        int level1 = 0;
        std::string mod1;
        int quality1 = 0, pos1 = 0, online1 = 0;
        std::string role_name2;
        int level2 = 0;
        std::string mod2;
        int quality2 = 0, pos2 = 0, online2 = 0;
    };
    struct MarryData {
        int num = 0;   // additional members allowed because of marriages
        int max = 0;   // members allowed without them
        int state = 0; // 0: the player is not married
        std::string spouse;
        std::vector<MarryInfo> list;
    };

    // The player's own order. Some other answers update parts of it.
    Property<std::string> id{this, "id"}, name{this, "name"}, short_name{this, "short_name"};
    Property<int> level{this, "level"}, exp{this, "exp"};
    Property<int> zone{this, "zone"}; // 1: fights orders of other servers
    Property<int> next_exp{this, "next_exp"}, num{this, "num"}, max{this, "max"};
    Property<std::string> owner{this, "owner"}, owner_name{this, "owner_name"}, group{this, "group"};
    Property<int> check{this, "check"};
    Property<std::string> notice{this, "notice"};
    Property<int> invite_expire{this, "invite_expire"}; // when the call for new members ends
    Property<JsonValue> lands{this, "lands"};           // state by id of the land; 1: a reward can be claimed

    // The search for an order.
    Property<int> invite_num{this, "invite_num"}; // invitations without an answer
    Property<std::vector<KnightInfo>> list{this, "list"};

    // The ranking.
    Property<int> like{this, "like"}; // 1: the player can still vote today
    Property<int> rank{this, "rank"};

    // The home.
    Property<int> my_max{this, "my_max"}, total_max{this, "total_max"}; // coins the player can still give; the limit
    Property<int> next_member_max{this, "next_member_max"};
    Property<int> shop_free{this, "shop_free"}, shop_buy{this, "shop_buy"}; // refreshes: free ones left, paid ones
    Property<std::vector<ShopInfo>> shop{this, "shop"};
    Property<int> type{this, "type"};

    std::vector<std::pair<int, int>> landsDic; // id and state of each land, in the server's order
    std::vector<MemberInfo> memberList;
    ViewInfo view;
    MarryData marryData;

    Card card() const;
    void initKnitData(); // fills landsDic from lands
    // Rank of a member by total contribution. Equal ones share a rank. 0: no contribution.
    static int rankOf(const MemberInfo& member, const std::vector<MemberInfo>& all);
    static std::string getLeagueColor(int leagueId); // opening markup; close it with [-]
};
BOOST_DESCRIBE_STRUCT(KnightData::KnightInfo, (), (id, name, short_name, level, num, max, state, league, league_id))
BOOST_DESCRIBE_STRUCT(KnightData::InviteInfo, (), (id, name, short_name, level, num, max))
BOOST_DESCRIBE_STRUCT(KnightData::MemberInfo, (),
    (uid, role_name, level, mod, quality, cpi, pos, total, daily, online, time))
BOOST_DESCRIBE_STRUCT(KnightData::RankInfo, (), (id, name, short_name, level, num, max, star, league, league_id, rank))
BOOST_DESCRIBE_STRUCT(KnightData::ShopInfo, (), (id, state))
BOOST_DESCRIBE_STRUCT(KnightData::Card, (),
    (name, short_name, level, exp, next_exp, num, max, owner, owner_name, group, check, notice))
BOOST_DESCRIBE_STRUCT(KnightData::ViewInfo, (KnightData::Card), (id, members))
BOOST_DESCRIBE_STRUCT(KnightData::MarryInfo, (),
    (id, state, uid, target, role_name1, level1, mod1, quality1, pos1, online1, role_name2, level2, mod2, quality2,
        pos2, online2))
BOOST_DESCRIBE_STRUCT(KnightData::MarryData, (), (num, max, state, spouse, list))
