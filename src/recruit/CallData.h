// Summoning: what is free and what the draws have brought so far, in the pool for coins (1) and that for diamonds (2).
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

    void init() {} // a reply tells all there is
};
