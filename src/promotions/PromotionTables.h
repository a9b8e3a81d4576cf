// Tables that only the offers read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// Something that the goblin merchant may have with him.
struct act_goblin_shop {
    int id = 0;
    std::string res;  // reward text with one entry: what it is
    std::string desc; // what he says of it
    std::string req;  // reward text with one entry: the full price
    int index = 0, weight = 0;
    int is_recommend = 0;           // 1: everybody wants it
    int discount = 100;             // percent of the full price that are paid
    int start_day = 0, end_day = 0; // of the server, between which he has it
};
BOOST_DESCRIBE_STRUCT(act_goblin_shop, (),
    (id, res, desc, req, index, weight, is_recommend, discount, start_day, end_day))

// What it costs that he brings others, for the first time and each further one.
struct act_goblin_shop_refresh {
    int num = 0;
    std::string req; // reward text
};
BOOST_DESCRIBE_STRUCT(act_goblin_shop_refresh, (), (num, req))

// What a version of the game has brought; the highest number is the newest.
struct release_logs {
    int id = 0;
    std::string release_time; // a date, as it is read
    int svn = 0;
    std::string contents; // with \n for line breaks
    std::string version;
    std::string res; // reward text, for having read it; may be empty
};
BOOST_DESCRIBE_STRUCT(release_logs, (), (id, release_time, svn, contents, version, res))

// A hero's card that is collected day by day.
struct card_collect_list {
    int id = 0;
    std::string name;
    int type = 0; // its rewards are the rows type * 8 - 7 to type * 8 of card_collect_reward
    int order = 0, time_type = 0;
    std::string start_day;
    std::string end_day; // 1000 or more: it never ends
    std::string card;
    std::string desc_1, desc_2, desc; // what it is, who the hero is, what wearing it brings
    std::string icon, model, image;
    int star = 0, effect_rate = 0;
};
BOOST_DESCRIBE_STRUCT(card_collect_list, (),
    (id, name, type, order, time_type, start_day, end_day, card, desc_1, desc_2, desc, icon, model, image, star,
        effect_rate))

struct card_collect_reward {
    int id = 0;
    int day = 0; // 0: of every day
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
