// Tables that only the home of an order reads.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct union_donate { // 1 and 2 cost coins, 3 and 4 diamonds
    int id = 0;
    std::string req, res; // reward texts: the price, and the two things that it brings the giver
    int add_exp = 0;      // for the order
};
BOOST_DESCRIBE_STRUCT(union_donate, (), (id, req, res, add_exp))

struct union_war_shop { // what can be on the shelves
    int id = 0;
    std::string res, req;                       // reward texts of one entry
    int weight = 0, start_day = 0, end_day = 0; // how often it comes, and since which day of the server until when
    int merge_req = 0;                          // so many are merged into one whole; 0: it is no piece
};
BOOST_DESCRIBE_STRUCT(union_war_shop, (), (id, res, req, weight, start_day, end_day, merge_req))

struct union_war_shop_refresh { // for the so-manieth time; there are no more than these
    int num = 0;
    std::string req; // a reward text
};
BOOST_DESCRIBE_STRUCT(union_war_shop_refresh, (), (num, req))

struct HomeTables {
    TableStore& in;
    Table<union_donate> UnionDonateList{in, "union_donate", "id"};
    Table<union_war_shop> UnionWarShopList{in, "union_war_shop", "id"};
    Table<union_war_shop_refresh> UnionWarShopRefreshList{in, "union_war_shop_refresh", "num"};
};
