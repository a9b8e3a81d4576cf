// The treasures that strengthen all heroes, and the stages that give them.
#pragma once
#include "core/models/BaseData.h"

class MagicData : public BaseData {};
