// Summoning: what is free and what the draws have brought so far, in the pool for tickets (1) and that for diamonds
// (2).
#pragma once
#include "core/models/BaseData.h"

class CallData : public BaseData {
public:
    Property<int> freenum_1{this, "freenum_1"}, freenum_2{this, "freenum_2"}; // free draws
    Property<int> ensure_1{this, "ensure_1"}, ensure_2{this, "ensure_2"};
    Property<int> expire{this, "expire"}; // when the next free draw comes
    Property<int> num_1_1{this, "num_1_1"}, num_1_10{this, "num_1_10"}, num_2_1{this, "num_2_1"},
        num_2_10{this, "num_2_10"};
    // gifts: 1 waits, 2 taken
    Property<int> daily{this, "daily"}, weekend{this, "weekend"}, charge{this, "charge"}, all{this, "all"};
    Property<int> all_num{this, "all_num"};

    struct CallStartInfo { // what a draw has brought
        int type = 0;      // of the pool
        int freenum = 0, ensure = 0, expire = 0, num = 0;
        int batch = 0; // 1: ten at once
        JsonValue list;
    };

    void init() {} // a reply tells all there is
    void drawn(const CallStartInfo& info);
    void exchanged(int allNum); // heroes by all players; the gift for everybody opens at a number of them

    static int everybodyNeeds();
    static int bestQuality(int pool);                     // to be had today; 0: nobody knows
    static int qualityOn(int day, std::string_view days); // "8:5;22:6": 5 before day 8, then 6 before day 22
};
BOOST_DESCRIBE_STRUCT(CallData::CallStartInfo, (), (type, freenum, ensure, expire, num, batch, list))
