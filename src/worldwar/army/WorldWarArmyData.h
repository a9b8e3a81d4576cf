// The armies of the world war, what they can start from, and the reports of their fights.
#pragma once
#include "core/models/BaseData.h"

class WorldWarArmyData : public BaseData {};
