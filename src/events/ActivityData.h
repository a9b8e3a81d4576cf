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
        int enable = 0;
        std::string title, title_short, desc;
        int order = 0; // of its tab
        int rank = 0;  // of the player; 0: none
        int state = 0; // 1: an award waits, 2: it was taken
    };
    struct ActRankInfo {
        std::map<std::string, RankInfo> ranks; // by id
    };
    ActRankInfo actRank;

    // Red dots
    Property<int> wonderTip{this, "wonderTip"}, firstTip{this, "firstTip"}, mealTip{this, "mealTip"};
    std::map<std::string, int, std::less<>> wonderTipList; // of each splendid event, by its id

    void initRankInfo(Json data) { actRank = json2info<ActRankInfo>(data); }
    void initWonder(Json data);
    void updateWonder(std::string_view actId, std::string_view boxId, int num, int max);
};
BOOST_DESCRIBE_STRUCT(ActivityData::WonderBox, (), (id, desc, res, num, max, done, order))
BOOST_DESCRIBE_STRUCT(ActivityData::WonderList, (),
    (id, start_time, end_time, close_time, short_, title, desc, icon, daily, order, state, box))
BOOST_DESCRIBE_STRUCT(ActivityData::RankInfo, (), (enable, title, title_short, desc, order, rank, state))
BOOST_DESCRIBE_STRUCT(ActivityData::ActRankInfo, (), (ranks))
