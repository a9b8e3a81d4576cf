// The resources of the world war and what is researched.
#pragma once
#include "core/models/BaseData.h"
#include <optional>

class WorldWarEconomyData : public BaseData {
public:
    struct Resources {
        int prestige = 0;
    };
    std::optional<Resources> upres; // empty until the server has told them
};
BOOST_DESCRIBE_STRUCT(WorldWarEconomyData::Resources, (), (prestige))
