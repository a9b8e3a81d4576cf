// Design tables for the special offers.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// An item that the goblin merchant can sell.
struct act_goblin_shop {
    int id = 0;
    std::string res;  // reward text with one entry: the item
    std::string desc; // what the merchant says about it
    std::string req;  // reward text with one entry: the full price
    int index = 0, weight = 0;
    int is_recommend = 0;           // 1: marked as recommended
    int discount = 100;             // the price to pay, in percent of the full price
    int start_day = 0, end_day = 0; // days since the opening of the server on which he sells it
};
BOOST_DESCRIBE_STRUCT(act_goblin_shop, (),
    (id, res, desc, req, index, weight, is_recommend, discount, start_day, end_day))

// The price of new items at the goblin merchant, by the number of the refresh.
struct act_goblin_shop_refresh {
    int num = 0;
    std::string req; // reward text
};
BOOST_DESCRIBE_STRUCT(act_goblin_shop_refresh, (), (num, req))

// News of a version of the game; the highest id is the newest version.
struct release_logs {
    int id = 0;
    std::string release_time; // a date for display
    int svn = 0;
    std::string contents; // contains \n for line breaks
    std::string version;
    std::string res; // reward text for reading the news; may be empty
};
BOOST_DESCRIBE_STRUCT(release_logs, (), (id, release_time, svn, contents, version, res))

// A hero card that is collected in daily pieces.
struct card_collect_list {
    int id = 0;
    std::string name;
    int type = 0; // its rewards are the rows type * 8 - 7 to type * 8 of card_collect_reward
    int order = 0, time_type = 0;
    std::string start_day;
    std::string end_day; // 1000 or more: no end
    std::string card;
    // desc_1: about the card. desc_2: what the hero says. desc: the effect of wearing it.
    std::string desc_1, desc_2, desc;
    std::string icon, model, image;
    int star = 0, effect_rate = 0;
};
BOOST_DESCRIBE_STRUCT(card_collect_list, (),
    (id, name, type, order, time_type, start_day, end_day, card, desc_1, desc_2, desc, icon, model, image, star,
        effect_rate))

struct card_collect_reward {
    int id = 0;
    int day = 0; // 0: the gift for every day
    int type = 0;
    std::string res; // reward text
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(card_collect_reward, (), (id, day, type, res, desc))

struct PromotionTables {
    TableStore& in;
    Table<act_goblin_shop> ActGoblinShopList{in, "act_goblin_shop", "id"};
    Table<act_goblin_shop_refresh> ActGoblinShopRefreshList{in, "act_goblin_shop_refresh", "num"};
    Table<release_logs> ReleaseLogsList{in, "release_logs", "id"};
    Table<card_collect_list> CardCollectListList{in, "card_collect_list", "id"};
    Table<card_collect_reward> CardCollectRewardList{in, "card_collect_reward", "id"};
};
