// Resources and sciences of the player in the world war.
#pragma once
#include "core/models/BaseData.h"
#include <optional>

class WorldWarEconomyData : public BaseData {
public:
    struct UpResInfo {        // income of the player's land
        int num = 0, max = 0; // population
        std::string res;      // reward text: income in an hour
        int res_max = 0;      // room for each of wood, food, iron and rock
        int rune_max = 0;     // room for each of the orbs
        int prestige = 0, prestige_max = 0;
    };
    struct ScienceInfo {
        int id = 0, level = 0;
        int expire = 0; // end of the running research; 0: none
    };
    std::optional<UpResInfo> upres;                        // empty until the server has told it
    std::optional<std::map<int, ScienceInfo>> scienceList; // by id; empty until the server has told it

    void initScienceList(Json answer);
};
BOOST_DESCRIBE_STRUCT(WorldWarEconomyData::UpResInfo, (), (num, max, res, res_max, rune_max, prestige, prestige_max))
BOOST_DESCRIBE_STRUCT(WorldWarEconomyData::ScienceInfo, (), (id, level, expire))
