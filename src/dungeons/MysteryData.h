// The dungeon that is played with dice on a board.
#pragma once
#include "core/models/BaseData.h"

class MysteryData : public BaseData {};
