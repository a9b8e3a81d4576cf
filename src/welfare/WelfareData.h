// Data of the shop, the cards and the daily gifts: one struct for each feature, replaced whole by each reply.
#pragma once
#include "core/models/BaseData.h"

struct act_active;

class WelfareData : public BaseData {
public:
    struct VipCard {    // a card that the player owns
        int id = 0;     // 1 for a week, 2 for a month, 3 for life
        int expire = 0; // days left, including today; 0: never expires
        int gift = 0;   // 1: the one-time gift of the card can be claimed
        int daily = 0;  // 1: today's diamonds can be claimed
    };
    struct RechargeInfo {
        std::map<std::string, int> logs; // by id in pay_info: how often it was bought
        std::vector<VipCard> cards;
        VipCard* card(int id);
        int bought(int id) const;
    };
    struct ActBeta { // what the player paid during the beta test
        int beta = 0, beta_pay = 0, beta_gold = 0;
    };
    struct ActManyGoldInfo { // diamonds for each day on which the player logs in
        int vip = 0, days = 0;
        // By day: "1" the free reward was claimed, "2" the card owners' reward, "3" both.
        std::map<std::string, std::string> list;
        int claimed(int day) const;
    };
    struct Act7dayInfo {
        int days = 0, close = 0;         // days: how many days the player has reached
        std::map<std::string, int> list; // claimed days
        bool runs() const { return days > 0 && !close && list.size() < 7; }
    };
    struct Act2dayInfo {
        int days = 0, state = 0; // state 2: claimed
    };
    struct ActCrazy7List { // a task of a new player's first week
        int id = 0, num = 0, max = 0;
        int state = 0; // a ClaimButton::State
    };
    struct ActCrazy7Info { // a day of the first week
        int reg = 0;
        int day = 0; // from 1; above 7 the week is over
        int item = 0;
        int done = 0; // 2: the special offer was bought
        std::vector<ActCrazy7List> list;
        // item_tips: days with an offer that the player hasn't seen. task_tips: days with a reward to claim.
        std::vector<int> item_tips, task_tips;
    };
    struct ActiveList { // a task of today
        int id = 0, num = 0, max = 0;
        const act_active* actInfo = nullptr;
        bool done() const { return num >= max; }
    };
    struct ActiveInfo {
        std::vector<ActiveList> list; // without tasks that are missing in the design tables
        std::vector<int> box;         // opened chests
        int point = 0;
    };
    struct ActTimeLimit { // the first card at a low price
        int card = 0;     // 1: the card was bought
        int done = 0;     // 1: the bonus was claimed
        int gift = 0;     // 1: the card's gift was claimed
        int firstpay = 0; // 2: the gift for the first payment was claimed
    };
    struct ActCatchupInfo { // a level jump offered to players who started late
        int level_hi = 0;
        int level = 0; // the level that it leads to; 0: there is no offer
    };
    struct ActUpdate { // a reward for installing a new version
        std::string id, title, content, res;
        int version = 0;
        int state = 0; // 0: the new version isn't installed yet, 1: the reward can be claimed, 2: it was claimed
    };

    RechargeInfo rechargeInfo;
    ActBeta actBeta;
    ActManyGoldInfo actManyGoldInfo;
    Act7dayInfo day7Info;
    Act2dayInfo nextInfo;
    ActCrazy7Info actCrazy7Info;
    ActiveInfo activeInfo;
    ActTimeLimit actTimeLimit;
    ActCatchupInfo actCatchupInfo;
    ActUpdate actUpdate;

    void update7DayInfo(int day) { day7Info.list[std::to_string(day)] = 1; }
    bool checkGet(int day) const; // true if the day's reward was claimed
    void initActive(Json data);
    void updateActive(int id); // marks the task as claimed
};
BOOST_DESCRIBE_STRUCT(WelfareData::VipCard, (), (id, expire, gift, daily))
BOOST_DESCRIBE_STRUCT(WelfareData::RechargeInfo, (), (logs, cards))
BOOST_DESCRIBE_STRUCT(WelfareData::ActBeta, (), (beta, beta_pay, beta_gold))
BOOST_DESCRIBE_STRUCT(WelfareData::ActManyGoldInfo, (), (vip, days, list))
BOOST_DESCRIBE_STRUCT(WelfareData::Act7dayInfo, (), (days, close, list))
BOOST_DESCRIBE_STRUCT(WelfareData::Act2dayInfo, (), (days, state))
BOOST_DESCRIBE_STRUCT(WelfareData::ActCrazy7List, (), (id, num, max, state))
BOOST_DESCRIBE_STRUCT(WelfareData::ActCrazy7Info, (), (reg, day, item, done, list, item_tips, task_tips))
BOOST_DESCRIBE_STRUCT(WelfareData::ActiveList, (), (id, num, max))
BOOST_DESCRIBE_STRUCT(WelfareData::ActiveInfo, (), (list, box, point))
BOOST_DESCRIBE_STRUCT(WelfareData::ActTimeLimit, (), (card, done, gift, firstpay))
BOOST_DESCRIBE_STRUCT(WelfareData::ActCatchupInfo, (), (level_hi, level))
BOOST_DESCRIBE_STRUCT(WelfareData::ActUpdate, (), (id, title, content, res, version, state))
