// Gifts for reaching a level.
#pragma once
#include "core/models/BaseData.h"

class LevelGiftData : public BaseData {
public:
    Property<std::vector<JsonValue>> list{this, "list"}; // claimed gifts
};
