// The war of the orders over lands and their mines: its state before and during the fight, the land on which the player
// is, and the report at the end.
//
//   auto& war = Data->of<LandWarData>();
//   war.initData(msg.data());                        // the answer to "UnionWar.getinfo"
//   if (auto* mine = war.mineAt(pos)) mine->hp = 60; // on the player's present land
#pragma once
#include "core/models/BaseData.h"
#include <algorithm>

struct union_war_card;
struct union_war_land;

class LandWarData : public BaseData {
public:
    LandWarData();
    ~LandWarData() override;

    static constexpr int rivals = 3, relations = 6; // places 1 to 3 are rivals, 4 to 6 allies
    enum Relation { Rival = 1, Ally };

    struct OccupyInfo { // the holder of a land
        int id = 0;
        std::string owner, owner_short; // an order; empty: none
    };
    struct Held { // the same for the entry panel
        int id = 0;
        std::string uname, uname_short;
    };
    struct TopPlayer {
        std::string uid;
        int rank = 0;
        std::string role_name;
        int quality = 0;
        std::string mod;
    };
    struct relationInfo {
        int pos = 0;
        std::string id, name;
        int alive = 0; // 1: in effect
    };
    struct Gem { // a mine
        int id = 0;
        int pos = 0;
        int quality = 0;
        int total = 0;
        int gem = 0; // minerals left
        int hp = 0, hp_max = 0;
        int time = 0;
        std::string owner; // the player who digs there; empty: free
        std::string rmod, rname;
        int rquality = 0;
        std::string union_id, uname;
        int score = 0; // gained since the last message
        int fly = 0;   // 1: the last holder was driven out
    };
    struct CardLog { // cards that another order has played on the player's
        std::string id, name;
        int type = 0; // 1: good ones, 2: bad ones
        int num = 0;
        bool good() const { return type == 1; }
    };
    struct LandInfo { // the land on which the player is
        int id = 0;
        int card_id = 0, card_used = 0, card_expire = 0; // the card held by the player's order
        std::string first;                               // the leading order
        int first_gem = 0, first_score = 0;
        std::string my;
        int my_rank = 0, my_gem = 0, my_score = 0;
        int fire_cd = 0; // when the player may attack again
        int speed = 0;   // 1: digs at double speed
        int limit = 0;   // 1: the land is full
        std::vector<Gem> gems;
        std::vector<CardLog> card_logs;
        const union_war_land* land = nullptr; // null: not in the design tables
        const union_war_card* card = nullptr;
    };
    struct KillInfo { // somebody who digs was hit
        int id = 0, pos = 0;
        std::string role_name; // the attacker
        int score = 0, hp = 0, gem = 0;
    };
    struct FireInfo { // result of the player's attack
        int score = 0, hurt = 0;
        int held = 0; // 1: the player holds the mine now
        int win = 0;
        int fire_cd = 0; // as in LandInfo
    };
    struct PersonRankInfo {
        std::string uid;
        int rank = 0;
        std::string role_name;
        int quality = 0;
        std::string mod;
        int score = 0;
        std::string union_name;
    };
    struct KnightRankInfo {
        std::string id;
        int rank = 0;
        std::string name, short_name;
        int score = 0, score_percent = 0, gem = 0;
    };
    struct LandTopInfo {
        std::string name, short_name;
        int rank = 0, percent = 0;
    };
    struct LandListInfo { // state of a land
        int id = 0;
        std::string owner, owner_short;
        int rank = 0, percent = 0; // of the player's order
        int held = 0;              // 1: decided before the end of the war
        std::vector<LandTopInfo> top;
    };
    struct CardTarget { // an order on which the card can be played
        std::string id, name, short_name, league;
        int buff = 0, debuff = 0; // number of good and bad cards in force there
        JsonValue cards;          // number of each card, by id
    };
    struct CardInfo {
        int relation = 0; // added to the number of each card
        int add = 0;
        std::vector<CardTarget> target;
        std::map<std::string, int64_t> cards; // how many are in force on the player's order, by id
    };
    struct UseCardInfo { // an order has played a card
        int id = 0;
        std::string from, fname, fshort_name;
        std::string to, tname, tshort_name;
    };
    struct LandReport {
        int id = 0;
        std::string name, short_name; // the winner
    };
    struct LandReportInfo {
        std::vector<LandReport> reports;
    };
    struct LandBalance { // a land that is decided before the war ends
        int id = 0;
        int type = 0;
        std::string name, short_name;
    };
    struct UnionList { // an order that can be chosen as a rival or an ally
        std::string id, name, short_name;
        int num = 0, state = 0;
    };

    Property<int> agree{this, "agree"}; // 1: the player can still applaud
    Property<int> alive{this, "alive"};
    Property<int> open{this, "open"}; // 0: relations can be chosen
    Property<int> open_time{this, "open_time"};
    Property<int> step{this, "step"}; // 0: the war has not begun
    Property<std::vector<Held>> held{this, "held"};
    Property<std::vector<TopPlayer>> top{this, "top"};
    Property<std::vector<relationInfo>> relation{this, "relation"};
    Property<int> myrank{this, "myrank"};
    Property<int> remain{this, "remain"}; // seconds until the end, at the time of the answer
    int endTime = 0;                      // the same as a point in time
    Property<int> zone{this, "zone"};     // 1: fights orders of other servers
    Property<int> open_day{this, "open_day"};
    Property<int> add{this, "add"};
    std::vector<OccupyInfo> occupyList;
    LandInfo landInfo; // id 0: the player is on no land
    CardInfo cardInfo;
    LandReportInfo reportInfo;

    void enter(Json data); // takes the answer to "UnionWar.enter"
    void initLandInfo(Json data);

    bool isOwn(const std::string& order) const; // order: a name

    bool isAlly(const std::string& order) const;

    // Colour markup for the name of an order: gold for the player's own, red for rivals, green for allies.
    std::string inkOf(const std::string& order) const;

    // What stands on the badge of an order whose name alone was told; if that is not known, the name itself.
    std::string badgeOf(const std::string& order) const;

    // Finds the row of a land in a list. Returns an empty row if there is none.
    template <class Row> static Row ofLand(const std::vector<Row>& rows, int land) {
        auto found = std::ranges::find(rows, land, &Row::id);
        return found == rows.end() ? Row() : *found;
    }

    // The land on which the player is.
    Gem* mineAt(int pos);           // null: there is no such mine
    void updateLandInfo(Json data); // updates only what was dug
    Gem initOccupy(Json data);      // replaces the record of a mine; returns it even if there is no such mine
    void initCard(int id);          // the order has a new card
};
BOOST_DESCRIBE_STRUCT(LandWarData::OccupyInfo, (), (id, owner, owner_short))
BOOST_DESCRIBE_STRUCT(LandWarData::Held, (), (id, uname, uname_short))
BOOST_DESCRIBE_STRUCT(LandWarData::TopPlayer, (), (uid, rank, role_name, quality, mod))
BOOST_DESCRIBE_STRUCT(LandWarData::relationInfo, (), (pos, id, name, alive))
BOOST_DESCRIBE_STRUCT(LandWarData::Gem, (),
    (id, pos, quality, total, gem, hp, hp_max, time, owner, rmod, rname, rquality, union_id, uname, score, fly))
BOOST_DESCRIBE_STRUCT(LandWarData::CardLog, (), (id, name, type, num))
BOOST_DESCRIBE_STRUCT(LandWarData::LandInfo, (),
    (id, card_id, card_used, card_expire, first, first_gem, first_score, my, my_rank, my_gem, my_score, fire_cd, speed,
        limit, gems, card_logs))
BOOST_DESCRIBE_STRUCT(LandWarData::KillInfo, (), (id, pos, role_name, score, hp, gem))
BOOST_DESCRIBE_STRUCT(LandWarData::FireInfo, (), (score, hurt, held, win, fire_cd))
BOOST_DESCRIBE_STRUCT(LandWarData::PersonRankInfo, (), (uid, rank, role_name, quality, mod, score, union_name))
BOOST_DESCRIBE_STRUCT(LandWarData::KnightRankInfo, (), (id, rank, name, short_name, score, score_percent, gem))
BOOST_DESCRIBE_STRUCT(LandWarData::LandTopInfo, (), (name, short_name, rank, percent))
BOOST_DESCRIBE_STRUCT(LandWarData::LandListInfo, (), (id, owner, owner_short, rank, percent, held, top))
BOOST_DESCRIBE_STRUCT(LandWarData::CardTarget, (), (id, name, short_name, league, buff, debuff, cards))
BOOST_DESCRIBE_STRUCT(LandWarData::CardInfo, (), (relation, add, target, cards))
BOOST_DESCRIBE_STRUCT(LandWarData::UseCardInfo, (), (id, from, fname, fshort_name, to, tname, tshort_name))
BOOST_DESCRIBE_STRUCT(LandWarData::LandReport, (), (id, name, short_name))
BOOST_DESCRIBE_STRUCT(LandWarData::LandReportInfo, (), (reports))
BOOST_DESCRIBE_STRUCT(LandWarData::LandBalance, (), (id, type, name, short_name))
BOOST_DESCRIBE_STRUCT(LandWarData::UnionList, (), (id, name, short_name, num, state))
