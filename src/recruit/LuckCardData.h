// The lucky cards as the server tells of them. Each draw costs a voucher or real money and brings a card of one of five
// levels; who draws the best may hang a wish on the tree.
#pragma once
#include "core/models/BaseData.h"

struct LuckCardWishInfo {
    int type = 0; // of its paper, 1 to 3
    std::string role_name;
    int quality = 0; // of the player
    std::string text;
    int time = 0;
};
BOOST_DESCRIBE_STRUCT(LuckCardWishInfo, (), (type, role_name, quality, text, time))

struct LuckCard {
    std::string req;            // reward text: the voucher that pays for the next draw; empty: there is none
    int id = 0;                 // of the next draw
    int pay_id = 0;             // row of pay_info that buys it; 0: there is no other draw
    std::string res, res_extra; // reward texts: what it brings at least
    int count = 0;              // how far the player is on the way of the four gifts
    std::vector<std::string> logs;
    std::vector<LuckCardWishInfo> wish; // the newest first
};
BOOST_DESCRIBE_STRUCT(LuckCard, (), (req, id, pay_id, res, res_extra, count, logs, wish))

struct LuckCardNotify { // what was drawn, and what comes next
    int type = 0;       // of the card, 1 to 3
    int level = 0;      // 1 the best, 5 the least
    int multi = 0;
    std::string desc, res; // its words; a reward text
    std::string req;       // from here on of the next draw
    int id = 0, pay_id = 0;
    std::string next_res, res_extra;
    int count = 0;
};
BOOST_DESCRIBE_STRUCT(LuckCardNotify, (), (type, level, multi, desc, res, req, id, pay_id, next_res, res_extra, count))

struct LuckCardShop {         // exploring
    int num = 0;              // times today
    std::string req_1, req_2; // reward texts: what one and what ten cost without tickets
    int reqnum = 0;           // so many bring what "ensure" names
    std::string ensure;
};
BOOST_DESCRIBE_STRUCT(LuckCardShop, (), (num, req_1, req_2, reqnum, ensure))

class LuckCardData : public BaseData {
public:
    std::shared_ptr<LuckCard> state; // null: the server has not told it yet
    void init(Json data) { state = std::make_shared<LuckCard>(json2info<LuckCard>(data)); }
};
