// The war of the orders over lands and their mines.
#pragma once
#include "core/models/BaseData.h"

class LandWarData : public BaseData {};
