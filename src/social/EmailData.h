// The mails of the player and what hangs on them.
#pragma once
#include "core/models/BaseData.h"

class EmailData : public BaseData {};
