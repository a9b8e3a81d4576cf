// What the shop, the cards and the gifts of each day have told: one record for each, replaced whole by its answer.
#pragma once
#include "core/models/BaseData.h"

struct act_active;

class WelfareData : public BaseData {
public:
    struct VipCard {    // one that the player owns
        int id = 0;     // 1 for a week, 2 for a month, 3 for life
        int expire = 0; // days that are left, today included; 0: it never ends
        int gift = 0;   // 1: its gift, which comes once, waits
        int daily = 0;  // 1: today's diamonds wait
    };
    struct RechargeInfo {
        std::map<std::string, int> logs; // how often each row of pay_info was bought
        std::vector<VipCard> cards;
        VipCard* card(int id);
        int bought(int id) const;
    };
    struct ActBeta { // what was paid while the game was tried out
        int beta = 0, beta_pay = 0, beta_gold = 0;
    };
    struct ActManyGoldInfo { // diamonds for days on which one came
        int vip = 0, days = 0;
        std::map<std::string, std::string> list; // by day: "1" the free reward was claimed, "2" the other one, "3" both
        int claimed(int day) const;
    };
    struct Act7dayInfo {
        int days = 0, close = 0;         // the day that the player has reached
        std::map<std::string, int> list; // those that were claimed
    };
    struct Act2dayInfo {
        int days = 0, state = 0; // 2: claimed
    };
    struct ActCrazy7List { // a task of the newcomer week
        int id = 0, num = 0, max = 0;
        int state = 0; // as ClaimButton::State
    };
    struct ActCrazy7Info { // a day of the newcomer week
        int reg = 0;
        int day = 0; // from 1; above 7 the week is over
        int item = 0;
        int done = 0; // 2: its bargain was bought
        std::vector<ActCrazy7List> list;
        std::vector<int> item_tips, task_tips; // days with a bargain that nobody has seen; with a reward that waits
        std::map<int, ActCrazy7List> actCrazy7List; // by id
    };
    struct ActiveList { // a task of today
        int id = 0, num = 0, max = 0;
        const act_active* actInfo = nullptr;
        bool done() const { return num >= max; }
    };
    struct ActiveInfo {
        std::vector<ActiveList> list; // those whose row is known
        std::vector<int> box;         // chests that were opened
        int point = 0;
    };
    struct ActTimeLimit { // the cheap first card
        int card = 0;     // 1: bought
        int done = 0;     // 1: its bonus was claimed
        int gift = 0;     // 1: that of the card was
        int firstpay = 0; // 2: that of the first payment was
    };
    struct ActCatchupInfo { // those who started late may skip levels
        int level_hi = 0;
        int level = 0; // up to which; 0: there is no offer
    };
    struct ActUpdate { // thanks for a new version
        std::string id, title, content, res;
        int version = 0;
        int state = 0; // 0: the new version isn't here yet, 1: the reward waits, 2: it was claimed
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

    void initVipCard(Json data);
    void initActBeta(Json data);
    void initActManyGold(Json data);
    void init7DayInfo(Json data);
    void update7DayInfo(int day) { day7Info.list[std::to_string(day)] = 1; }
    bool checkGet(int day) const; // it was claimed
    void initNextInfo(Json data);
    void initActCrazy7Info(Json data);
    void initActive(Json data);
    void updateActive(int id); // this task was claimed
    void initActTimeLimit(Json data);
    void initActCatchupInfo(Json data);
    void initActUpdate(Json data);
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
