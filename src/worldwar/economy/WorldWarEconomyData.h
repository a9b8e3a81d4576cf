// The resources of the world war and what is researched.
#pragma once
#include "core/models/BaseData.h"
#include <optional>

class WorldWarEconomyData : public BaseData {
public:
    struct UpResInfo {        // what the land brings
        int num = 0, max = 0; // population
        std::string res;      // reward text: in an hour
        int res_max = 0;      // storage for each of wood, food, iron and rock
        int rune_max = 0;     // and for each of the orbs
        int prestige = 0, prestige_max = 0;
    };
    struct ScienceInfo {
        int id = 0, level = 0;
        int expire = 0; // end of a running upgrade; 0: none runs
    };
    std::optional<UpResInfo> upres;                        // empty until the server has told it
    std::optional<std::map<int, ScienceInfo>> scienceList; // likewise; by id

    void initUpResInfo(Json answer);
    void initScienceList(Json answer);
};
BOOST_DESCRIBE_STRUCT(WorldWarEconomyData::UpResInfo, (), (num, max, res, res_max, rune_max, prestige, prestige_max))
BOOST_DESCRIBE_STRUCT(WorldWarEconomyData::ScienceInfo, (), (id, level, expire))
