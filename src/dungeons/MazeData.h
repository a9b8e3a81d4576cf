// The mazes under fog: what is uncovered and what waits there.
#pragma once
#include "core/models/BaseData.h"

class MazeData : public BaseData {};
