// Tables that only the friendship challenge and its exchange shop read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct friendship_award { // a chest, from 1 to 3
    int id = 0, win_num = 0;
    std::string award, award_first; // reward texts: award_first comes on top the first time that it is opened
};
BOOST_DESCRIBE_STRUCT(friendship_award, (), (id, win_num, award, award_first))

struct friendship_refresh { // other opponents
    int id = 0;             // for the so-manieth time
    std::string cost;       // a reward text
};
BOOST_DESCRIBE_STRUCT(friendship_refresh, (), (id, cost))

struct friendship_exchange { // an offer of the shop
    int id = 0;
    std::string target; // a reward text of one entry
    std::string source; // a reward text: what it costs, the first two entries are shown
};
BOOST_DESCRIBE_STRUCT(friendship_exchange, (), (id, target, source))

struct FriendTables {
    TableStore& in;
    Table<friendship_award> FriendshipAwardList{in, "friendship_award", "id"};
    Table<friendship_refresh> FriendshipRefreshList{in, "friendship_refresh", "id"};
    Table<friendship_exchange> FriendshipExchangeList{in, "friendship_exchange", "id"};
};
