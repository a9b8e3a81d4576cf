// Merging and composing of equipment, hero cards and gems.
#pragma once
#include "core/models/BaseData.h"

class MergyData : public BaseData {
public:
    Property<int> equipTip{this, "equipTip"}, heroTip{this, "heroTip"}; // red dots: there is something to merge
};
