// The war of the factions over cities.
#pragma once
#include "core/BaseData.h"

class LeagueWarData : public BaseData {};
