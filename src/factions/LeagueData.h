// The faction of the player: its level, court, goddesses and boss.
#pragma once
#include "core/models/BaseData.h"

class LeagueData : public BaseData {};
