// What is said and written in the world war.
#pragma once
#include "core/BaseData.h"

class WorldWarChatData : public BaseData {};
