// The heroes of the player, the formation and the lead hero.
#pragma once
#include "core/BaseData.h"

class HeroData : public BaseData {};
