// All running events, as the server described them.
#pragma once
#include "core/models/BaseData.h"

class ActivityData : public BaseData {
public:
    struct WonderBox { // a goal and its award
        std::string id, desc, res;
        int num = 0, max = 0; // so far; needed
        int done = 0;         // 1: taken
        int order = 0;
    };
    struct WonderList { // one of the splendid events
        std::string id;
        int start_time = 0, end_time = 0, close_time = 0;
        std::string short_, title, desc;
        std::string icon; // its picture
        int daily = 0;
        int order = 0; // of its tab
        int state = 0; // above 0: an award waits
        std::vector<WonderBox> box;
    };
    struct WonderInfo {
        std::vector<WonderList> wonderList;
    };
    WonderInfo wonderInfo;

    struct RankInfo { // one of the rankings
        std::string id;
        int enable = 0;
        std::string title, title_short, desc;
        int order = 0; // of its tab
        int rank = 0;  // of the player; 0: none
        int state = 0; // 1: an award waits, 2: it was taken
    };
    struct ActBoxInfo { // what a band of ranks brings
        int start = 0, end = 0;
        std::string res;
        std::string first; // who stands there
    };
    struct Act { // of all rankings
        int start_time = 0, end_time = 0;
        std::map<std::string, std::vector<ActBoxInfo>> box; // by ranking
    };
    struct ActRankInfo {
        Act act;
        std::map<std::string, RankInfo> ranks; // by id
    };
    ActRankInfo actRank;

    struct MealInfo {
        std::vector<int> getList; // eaten today: rows of act_meal
        int online = 0;           // minutes, as the server counted them
        double told = 0;          // when it did, by this device
    };
    MealInfo mealInfo;

    struct TargetList { // one of the first days
        int id = 0, num = 0, max = 0;
    };
    struct TargetInfo {
        std::vector<TargetList> getList;
        int end_time = 0;
    };
    TargetInfo targetInfo;

    struct FirstPayInfo {
        int state = 0; // 1: the award waits, 2: it was taken
    };
    FirstPayInfo firstInfo;

    struct ActCat {
        int level = 0, exp = 0;
        int num = 0;  // knocks of today
        int crit = 0; // the last one brought so many times as much
    };
    ActCat actCat; // level 0: the server has not told yet

    // Red dots
    Property<int> wonderTip{this, "wonderTip"}, firstTip{this, "firstTip"}, mealTip{this, "mealTip"};
    std::map<std::string, int, std::less<>> wonderTipList; // of each splendid event, by its id

    void initRankInfo(Json data);
    void initMeal(Json data);
    bool checkMealGet(int id) const { return std::ranges::find(mealInfo.getList, id) != mealInfo.getList.end(); }
    int minutesOnline() const; // by now
    void initTarget(Json data);
    void updateTarget(const TargetList& info, int oldId); // without an id the chain has ended
    void initFirstInfo(Json data);
    void initActCat(Json data);
    void initWonder(Json data);
    void updateWonder(std::string_view actId, std::string_view boxId, int num, int max);
};
BOOST_DESCRIBE_STRUCT(ActivityData::WonderBox, (), (id, desc, res, num, max, done, order))
BOOST_DESCRIBE_STRUCT(ActivityData::WonderList, (),
    (id, start_time, end_time, close_time, short_, title, desc, icon, daily, order, state, box))
BOOST_DESCRIBE_STRUCT(ActivityData::RankInfo, (), (id, enable, title, title_short, desc, order, rank, state))
BOOST_DESCRIBE_STRUCT(ActivityData::ActBoxInfo, (), (start, end, res, first))
BOOST_DESCRIBE_STRUCT(ActivityData::Act, (), (start_time, end_time, box))
BOOST_DESCRIBE_STRUCT(ActivityData::ActRankInfo, (), (act, ranks))
BOOST_DESCRIBE_STRUCT(ActivityData::TargetList, (), (id, num, max))
BOOST_DESCRIBE_STRUCT(ActivityData::FirstPayInfo, (), (state))
BOOST_DESCRIBE_STRUCT(ActivityData::ActCat, (), (level, exp, num, crit))
