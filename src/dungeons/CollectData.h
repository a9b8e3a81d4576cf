// The collection book: which cards the player has ever held.
#pragma once
#include "core/BaseData.h"

class CollectData : public BaseData {};
