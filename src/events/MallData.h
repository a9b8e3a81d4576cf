// What the shop sells for diamonds.
#pragma once
#include "core/BaseData.h"

class MallData : public BaseData {};
