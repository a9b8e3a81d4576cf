// The friendship challenge: the opponents of the day and the awards.
#pragma once
#include "core/models/BaseData.h"

class FirendFightData : public BaseData {};
