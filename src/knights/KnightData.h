// The order of knights that the player belongs to, and its members.
#pragma once
#include "core/models/BaseData.h"

class KnightData : public BaseData {};
