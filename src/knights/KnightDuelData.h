// The tournament between the orders.
#pragma once
#include "core/BaseData.h"

class KnightDuelData : public BaseData {};
