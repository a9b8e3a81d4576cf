// The king war between the servers: brackets, electors and the race for emperor.
#pragma once
#include "core/models/BaseData.h"

class KingWarData : public BaseData {};
