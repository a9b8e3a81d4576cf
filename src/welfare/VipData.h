// What each VIP level gives and what was taken.
#pragma once
#include "core/models/BaseData.h"

class VipData : public BaseData {};
