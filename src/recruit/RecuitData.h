// Heroes on the market, with whom the player negotiates.
#pragma once
#include "core/models/BaseData.h"

class RecuitData : public BaseData {};
