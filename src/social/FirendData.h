// Friends, requests of friendship and blessings.
#pragma once
#include "core/BaseData.h"

class FirendData : public BaseData {};
