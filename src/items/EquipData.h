// What the five teams of heroes wear, and the mastery of the weapon types.
#pragma once
#include "core/BaseData.h"

class EquipData : public BaseData {};
