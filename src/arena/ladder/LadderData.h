// The ladder as told by the server: the sixteen players of the group, the player's cards, cards played on the player,
// and the result of the last evening.
#pragma once
#include "core/models/BaseData.h"

struct ladder_card;

class LadderData : public BaseData {
public:
    static constexpr int places = 16;
    struct Member {
        std::string id, name;
        int level = 0;
        std::string mod;
        int quality = 0, rank = 0;
        int good = 0, bad = 0; // number of good and bad cards played on them
        int cpi = 0;
        std::string sign;
        int pc = 0;        // 1: the player has no card to look at
        std::string uname; // short name of their order; empty: none
    };
    struct Event {    // a card that was played on the player
        int done = 0; // 1: its reward was claimed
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
        int type = 0; // 1: played by the player; else on the player
        std::string name;
        int cardid = 0, time = 0;
    };
    Property<int> id{this, "id"}, gid{this, "gid"}; // division and group
    Property<std::string> playerid{this, "playerid"};
    Property<int> change{this, "change"}; // 1: the player has moved to another division and doesn't know it yet
    Property<int> rank{this, "rank"};
    Property<int> last_id{this, "last_id"}, last_gid{this, "last_gid"}, last_rank{this, "last_rank"};
    Property<int> reward{this, "reward"}; // 1: the last evening's reward was claimed
    Property<int> cd{this, "cd"};         // end of the waiting time between fights, in Unix seconds
    Property<std::vector<Event>> events{this, "events"};
    Property<std::vector<Member>> members{this, "members"}; // only occupied places
    Property<std::vector<int>> cards{this, "cards"};        // the player's cards; the first one is played next
    Property<int> cardid{this, "cardid"};

    void init(Json told);                                   // takes over an answer, without what is odd in it
    const ladder_card* nowCard() const;                     // null: the player has none
    const Member* getMember(std::string_view player) const; // null: not in this group
    const Event* getEvent(int event) const;
    bool getCanReward() const { return last_rank != 0 && reward == 0; }

    // The player's place when the ladder was last opened. It is kept between starts of the game.
    struct Look {
        int id = 0, gid = 0, rank = 0;
    };
    Look lastLook() const; // rank 0: it was another group, or there was no visit
    void look(Look now);   // stores the current place

private:
    static std::string lookKey();
};
BOOST_DESCRIBE_STRUCT(LadderData::Member, (), (id, name, level, mod, quality, rank, good, bad, cpi, sign, pc, uname))
BOOST_DESCRIBE_STRUCT(LadderData::Event, (), (done, id, from, fromName, quality, mod, cardid, time))
BOOST_DESCRIBE_STRUCT(LadderData::RankMember, (), (id, name, level, mod, cpi, hurt, quality, win))
BOOST_DESCRIBE_STRUCT(LadderData::CardHis, (), (type, name, cardid, time))
