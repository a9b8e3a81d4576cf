// The idle adventure: where the heroes are and what they meet.
#pragma once
#include "core/BaseData.h"

class AdventureData : public BaseData {};
