// The war of the factions over cities.
#pragma once
#include "core/models/BaseData.h"

class LeagueWarData : public BaseData {
public:
    Property<std::string> glory_res{this, "glory_res"}; // a reward text: what the player's grade of glory brings a day
};
