// The arena: the opponents on offer, chances left and the awards.
#pragma once
#include "core/models/BaseData.h"

class ArenaData : public BaseData {};
