// All running events, as the server sends them.
#pragma once
#include "core/models/BaseData.h"

class ActivityData : public BaseData {
public:
    struct WonderBox { // a goal and its reward
        std::string id, desc, res;
        int num = 0, max = 0; // progress, and how much is needed
        int done = 0;         // 1: the reward was claimed
        int order = 0;
        bool operator==(const WonderBox&) const = default;
    };
    struct WonderList { // a splendid event
        std::string id;
        int start_time = 0, end_time = 0, close_time = 0;
        std::string short_, title, desc;
        std::string icon; // name of the picture
        int daily = 0;
        int order = 0; // order of the tabs
        int state = 0; // above 0: a reward can be claimed
        std::vector<WonderBox> box;
    };
    struct WonderInfo {
        std::vector<WonderList> wonderList;
    };
    WonderInfo wonderInfo;

    struct RankInfo { // a ranking
        std::string id;
        int enable = 0;
        std::string title, title_short, desc;
        int order = 0; // order of the tabs
        int rank = 0;  // the player's rank; 0: none
        int state = 0; // 1: a reward can be claimed, 2: it was claimed
    };
    struct ActBoxInfo { // the reward for the ranks from start to end
        int start = 0, end = 0;
        std::string res;
        std::string first; // name of the player with the first of these ranks
    };
    struct Act { // common to all rankings
        int start_time = 0, end_time = 0;
        std::map<std::string, std::vector<ActBoxInfo>> box; // by ranking id
    };
    struct ActRankInfo {
        Act act;
        std::map<std::string, RankInfo> ranks; // by id
    };
    ActRankInfo actRank;

    struct MealInfo {
        std::vector<int> getList; // meals eaten today: ids in act_meal
        int online = 0;           // minutes online, as counted by the server
        int told = 0;             // when the server sent "online"
    };
    MealInfo mealInfo;

    struct TargetList { // a target of the first days
        int id = 0, num = 0, max = 0;
    };
    struct TargetInfo {
        std::vector<TargetList> list;
        int end_time = 0;
    };
    TargetInfo targetInfo;

    struct FirstPayInfo {
        int state = 0; // 1: the reward can be claimed, 2: it was claimed
    };
    FirstPayInfo firstInfo;

    struct ActCat {
        int level = 0, exp = 0;
        int num = 0;  // knocks today
        int crit = 0; // the last knock brought this many times the usual coins
    };
    ActCat actCat; // level 0: not known yet

    // Red dots.
    Property<int> wonderTip{this, "wonderTip"}, firstTip{this, "firstTip"}, mealTip{this, "mealTip"};
    std::map<std::string, int, std::less<>> wonderTipList; // by id of the splendid event

    void initRankInfo(Json data);
    void initMeal(Json data);
    bool checkMealGet(int id) const { return std::ranges::find(mealInfo.getList, id) != mealInfo.getList.end(); }
    int minutesOnline() const; // minutes online until now
    // Replaces the target oldId; an info without an id means that no target follows.
    void updateTarget(const TargetList& info, int oldId);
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
BOOST_DESCRIBE_STRUCT(ActivityData::TargetInfo, (), (list, end_time))
BOOST_DESCRIBE_STRUCT(ActivityData::FirstPayInfo, (), (state))
BOOST_DESCRIBE_STRUCT(ActivityData::ActCat, (), (level, exp, num, crit))
