// Summoning: the free draws, the draws so far and the gifts. Pool 1 is for tickets, pool 2 for diamonds.
#pragma once
#include "core/models/BaseData.h"

class CallData : public BaseData {
public:
    Property<int> freenum_1{this, "freenum_1"}, freenum_2{this, "freenum_2"}; // free draws left
    Property<int> ensure_1{this, "ensure_1"}, ensure_2{this, "ensure_2"};
    Property<int> expire{this, "expire"}; // time of the next free draw
    Property<int> num_1_1{this, "num_1_1"}, num_1_10{this, "num_1_10"}, num_2_1{this, "num_2_1"},
        num_2_10{this, "num_2_10"};
    // Gifts: 1 can be claimed, 2 was claimed.
    Property<int> daily{this, "daily"}, weekend{this, "weekend"}, charge{this, "charge"}, all{this, "all"};
    Property<int> all_num{this, "all_num"};

    struct CallStartInfo { // the result of a draw
        int type = 0;      // pool
        int freenum = 0, ensure = 0, expire = 0, num = 0;
        int batch = 0; // 1: ten draws at once
        JsonValue list;
    };

    void init() {} // empty, as the replies fill the properties
    void drawn(const CallStartInfo& info);
    void exchanged(int allNum); // allNum: heroes bought by all players, which opens the gift "all"

    static int everybodyNeeds();
    static int bestQuality(int pool);                     // the best quality that the pool has today; 0: unknown
    static int qualityOn(int day, std::string_view days); // days "8:5;22:6" means: 5 before day 8, then 6 before day 22
};
BOOST_DESCRIBE_STRUCT(CallData::CallStartInfo, (), (type, freenum, ensure, expire, num, batch, list))
