// The ladder as the server tells of it: the sixteen players of the group, the cards in hand and those that were played
// on the player, and what the last evening has brought.
#pragma once
#include "arena/ArenaData.h"

struct ladder_card;

class LadderData : public BaseData {
public:
    static constexpr int places = 16;
    struct Member {
        std::string id, name;
        int level = 0;
        std::string mod;
        int quality = 0, rank = 0;
        int good = 0, bad = 0; // cards that lie on them
        int cpi = 0;
        std::string sign;
        int pc = 0;        // 1: their card cannot be looked at
        std::string uname; // short name of their order; empty: they are in none
    };
    struct Event {    // a card that was played on the player
        int done = 0; // 1: what it brings was claimed
        int id = 0;
        std::string from, fromName;
        int quality = 0;
        std::string mod;
        int cardid = 0, time = 0;
    };
    struct RankMember {
        std::string id, name;
        int level = 0;
        std::string mod;
        int cpi = 0, hurt = 0, quality = 0, win = 0;
    };
    struct CardHis {
        int type = 0; // 1: played by the player
        std::string name;
        int cardid = 0, time = 0;
    };
    Property<int> id{this, "id"}, gid{this, "gid"}; // division and group
    Property<std::string> playerid{this, "playerid"};
    Property<int> change{this, "change"}; // 1: the last evening has moved the player to another division, untold yet
    Property<int> rank{this, "rank"};
    Property<int> last_id{this, "last_id"}, last_gid{this, "last_gid"}, last_rank{this, "last_rank"};
    Property<int> reward{this, "reward"}; // 1: that of the last evening was claimed
    Property<int> cd{this, "cd"};         // until then the player is tired, in Unix seconds
    Property<std::vector<JsonValue>> events{this, "events"}, members{this, "members"};
    Property<std::vector<int>> cards{this, "cards"}; // in hand; the first is played next
    Property<int> cardid{this, "cardid"};

    int nowCardId = 0, cardRest = 0;
    const ladder_card* nowCardInfo = nullptr;
    std::vector<Member> membersList; // one for each place that somebody holds
    std::vector<Event> eventsList;
    std::vector<const ladder_card*> cardList;
    std::vector<RankMember> rankList;
    std::vector<ArenaData::ReplayList> logList;
    std::vector<CardHis> cardHisList;

    void init();         // after each answer to "Ladder.getinfo"
    void initCardInfo(); // after one that only tells of cards
    bool checkCard(int debuff) const;
    const Member* getMember(std::string_view player) const; // null: they are not in this group
    const Event* getEvent(int event) const;
    bool getCanReward() const { return last_rank != 0 && reward == 0; }
    void initRankData(Json list);
    void initLogs(Json list);
    void initCardLogs(Json list);

    // Where the player stood when the ladder was last looked at, also before the last start.
    struct Look {
        int id = 0, gid = 0, rank = 0;
    };
    Look lastLook() const; // rank 0: it was another group, or there was none
    void look(Look now);   // notes what is seen now

private:
    static std::string lookKey();
};
BOOST_DESCRIBE_STRUCT(LadderData::Member, (), (id, name, level, mod, quality, rank, good, bad, cpi, sign, pc, uname))
BOOST_DESCRIBE_STRUCT(LadderData::Event, (), (done, id, from, fromName, quality, mod, cardid, time))
BOOST_DESCRIBE_STRUCT(LadderData::RankMember, (), (id, name, level, mod, cpi, hurt, quality, win))
BOOST_DESCRIBE_STRUCT(LadderData::CardHis, (), (type, name, cardid, time))
