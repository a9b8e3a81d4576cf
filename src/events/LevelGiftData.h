// The gifts for reaching a level.
#pragma once
#include "core/BaseData.h"

class LevelGiftData : public BaseData {};
