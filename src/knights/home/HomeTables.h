// Tables for the home of an order.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct union_donate { // a gift to the order: 1 and 2 are coins, 3 and 4 diamonds
    int id = 0;
    std::string req, res; // reward texts: the price; the two things that the giver receives
    int add_exp = 0;      // experience for the order
};
BOOST_DESCRIBE_STRUCT(union_donate, (), (id, req, res, add_exp))

struct union_war_shop { // an item that the shop may offer
    int id = 0;
    std::string res, req;                       // reward texts with one entry: the item, its price
    int weight = 0, start_day = 0, end_day = 0; // probability; first and last day of the server's age
    int merge_req = 0;                          // pieces needed for one whole item; 0: not a piece
};
BOOST_DESCRIBE_STRUCT(union_war_shop, (), (id, res, req, weight, start_day, end_day, merge_req))

struct union_war_shop_refresh { // price of each refresh of the shop; no further ones are possible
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
