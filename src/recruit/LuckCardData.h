// The state of the lucky cards on the server. Each draw costs a voucher or real money and brings a card of one of five
// levels. A player who draws the best level may hang a wish on the tree.
#pragma once
#include "core/models/BaseData.h"

struct LuckCardWishInfo {
    int type = 0; // colour of the paper, 1 to 3
    std::string role_name;
    int quality = 0; // the player's quality, which colours the name
    std::string text;
    int time = 0;
};
BOOST_DESCRIBE_STRUCT(LuckCardWishInfo, (), (type, role_name, quality, text, time))

struct LuckCard {
    std::string req;            // reward text: the voucher for the next draw; empty: it can't be paid with a voucher
    int id = 0;                 // number of the next draw
    int pay_id = 0;             // row of pay_info that buys the next draw; 0: no draws are left
    std::string res, res_extra; // reward texts: the least that the next draw brings
    int count = 0;              // progress towards the four gifts
    std::vector<std::string> logs;
    std::vector<LuckCardWishInfo> wish; // newest first
};
BOOST_DESCRIBE_STRUCT(LuckCard, (), (req, id, pay_id, res, res_extra, count, logs, wish))

struct LuckCardNotify { // a card that was drawn, and the next draw
    int type = 0;       // type of the card, 1 to 3
    int level = 0;      // from 1 (best) to 5
    int multi = 0;
    std::string desc, res; // desc: the text on the card. res: reward text
    std::string req;       // from here on about the next draw, as in LuckCard
    int id = 0, pay_id = 0;
    std::string next_res, res_extra;
    int count = 0;
};
BOOST_DESCRIBE_STRUCT(LuckCardNotify, (), (type, level, multi, desc, res, req, id, pay_id, next_res, res_extra, count))

struct LuckCardShop {         // prices of exploring
    int num = 0;              // explorations today
    std::string req_1, req_2; // reward texts: the price of one and of ten explorations without tickets
    int reqnum = 0;           // after this many explorations the reward in "ensure" is certain
    std::string ensure;
};
BOOST_DESCRIBE_STRUCT(LuckCardShop, (), (num, req_1, req_2, reqnum, ensure))

class LuckCardData : public BaseData {
public:
    std::shared_ptr<LuckCard> state; // null until the server has sent it
};
