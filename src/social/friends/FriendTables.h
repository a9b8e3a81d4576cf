// Design tables for the friendship challenge and its exchange shop.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct friendship_award { // a chest; id from 1 to 3
    int id = 0, win_num = 0;
    std::string award, award_first; // reward texts; award_first is added when the chest is opened for the first time
};
BOOST_DESCRIBE_STRUCT(friendship_award, (), (id, win_num, award, award_first))

struct friendship_refresh { // the price of new opponents
    int id = 0;             // 1 for the first refresh since new opponents came by themselves, 2 for the second …
    std::string cost;       // reward text
};
BOOST_DESCRIBE_STRUCT(friendship_refresh, (), (id, cost))

struct friendship_exchange { // an offer of the shop
    int id = 0;
    std::string target; // reward text with one entry: what the player gets
    std::string source; // reward text: the price. The first two entries are shown
};
BOOST_DESCRIBE_STRUCT(friendship_exchange, (), (id, target, source))

struct FriendTables {
    TableStore& in;
    Table<friendship_award> FriendshipAwardList{in, "friendship_award", "id"};
    Table<friendship_refresh> FriendshipRefreshList{in, "friendship_refresh", "id"};
    Table<friendship_exchange> FriendshipExchangeList{in, "friendship_exchange", "id"};
};
