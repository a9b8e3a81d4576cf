// What newcomers and everybody get by the day.
#pragma once
#include "core/models/BaseData.h"

class WelfareData : public BaseData {
public:
    struct ActCatchupInfo { // those who started late may skip levels
        int level_hi = 0;
        int level = 0; // up to which; 0: there is no offer
    };
    ActCatchupInfo actCatchupInfo;
    void initActCatchupInfo(Json data) { actCatchupInfo = json2info<ActCatchupInfo>(data); }
};
BOOST_DESCRIBE_STRUCT(WelfareData::ActCatchupInfo, (), (level_hi, level))
