// What the shop sells for diamonds.
#pragma once
#include "core/models/BaseData.h"

class MallData : public BaseData {};
