// The tournament between the orders.
#pragma once
#include "core/models/BaseData.h"

class KnightDuelData : public BaseData {};
