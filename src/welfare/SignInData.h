// The days of this month on which the player signed in.
#pragma once
#include "core/models/BaseData.h"

class SignInData : public BaseData {};
