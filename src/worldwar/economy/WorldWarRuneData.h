// The runes of the world war.
#pragma once
#include "core/BaseData.h"

class WorldWarRuneData : public BaseData {};
