// All running events, as the server described them.
#pragma once
#include "core/BaseData.h"

class ActivityData : public BaseData {};
