// Offers that stand for a while.
#pragma once
#include "core/models/BaseData.h"

class PromotionData : public BaseData {
public:
    struct ActGoldHeroInfo { // an award for having a hero
        int index = 0;
        std::string name, title;
        int heroid = 0;
        std::string desc, res;
        int state = 0; // 1: it waits, 2: taken
    };
    struct ActGoldenHero {
        int end_time = 0;
        std::vector<ActGoldHeroInfo> actGoldHeroInfoList;
    };
    ActGoldenHero actGoldHero;
    void initActGoldHero(Json data) {
        actGoldHero = {data["end_time"].number(), json2info<std::vector<ActGoldHeroInfo>>(data["list"])};
    }
};
BOOST_DESCRIBE_STRUCT(PromotionData::ActGoldHeroInfo, (), (index, name, title, heroid, desc, res, state))
