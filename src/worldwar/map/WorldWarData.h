// The world war: tiles, marches, troops and resources.
#pragma once
#include "core/BaseData.h"

class WorldWarData : public BaseData {};
