// What the player carries: items, materials and hero cards.
#pragma once
#include "core/BaseData.h"

class BagData : public BaseData {};
