// Merging and composing of equipment, hero cards and gems.
#pragma once
#include "core/BaseData.h"

class MergyData : public BaseData {};
