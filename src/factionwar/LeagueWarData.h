// The war of the factions over cities.
#pragma once
#include "core/models/BaseData.h"

class LeagueWarData : public BaseData {};
