// The king war between the servers: brackets, electors and the race for emperor.
#pragma once
#include "core/BaseData.h"

class KingWarData : public BaseData {};
