// The ladder: the rank of the player and the opponents in reach.
#pragma once
#include "core/models/BaseData.h"

class LadderData : public BaseData {};
