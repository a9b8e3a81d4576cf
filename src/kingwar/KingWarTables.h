// Tables for the king war and for the tournament between the orders.
#pragma once
#include "data/Table.h"
#include "pieces/PlayedCard.h"

struct kingwar_card : played_card {}; // a card that racers play on each other
BOOST_DESCRIBE_STRUCT(kingwar_card, (played_card), ())

struct kingwar_crystal_exchange { // an item of the crystal shop
    int id = 0;
    std::string res, req; // reward texts with one entry: the item, its price
};
BOOST_DESCRIBE_STRUCT(kingwar_crystal_exchange, (), (id, res, req))

struct union_tournament_reward {
    int id = 0;
    std::string name, res; // res: a reward text
};
BOOST_DESCRIBE_STRUCT(union_tournament_reward, (), (id, name, res))

struct KingWarTables {
    TableStore& in;
    Table<kingwar_card> KingwarCardList{in, "kingwar_card", "id"};
    Table<kingwar_crystal_exchange> KingwarCrystalExchangeList{in, "kingwar_crystal_exchange", "id"};
    Table<union_tournament_reward> UnionTournamentRewardList{in, "union_tournament_reward", "id"};
};
