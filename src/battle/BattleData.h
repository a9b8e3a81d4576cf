// The fight report that is being played.
#pragma once
#include "core/BaseData.h"

class BattleData : public BaseData {};
